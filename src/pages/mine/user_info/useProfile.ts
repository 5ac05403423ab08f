import { reactive } from 'vue'
import { editUserInfo, getUserInfo, type UserEdit } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import { fieldProblem, filledFields } from '@/features/profile-fields/profileFields'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { Tips, toastFailure } from '@/services/tips'
import { pickAndUploadImages } from '@/services/upload'

/** The user's record and the form over it. Nothing is stored before `save`, a new avatar included. */
export function useProfile() {
  const form = reactive<Required<UserEdit>>({ nickname: '', avatar: '', extend_info: [] })

  const userInfo = useResource(() => getUserInfo().then(recordOf), {
    silent: true,
    onLoaded(user) {
      form.nickname = String(user.nickname ?? '')
      form.avatar = user.avatar ?? ''
      form.extend_info = filledFields(user)
    },
  })

  async function changeAvatar() {
    const [address] = await pickAndUploadImages()
    if (address) form.avatar = address
  }

  const save = useAction(
    async () => {
      const problem = form.nickname ? form.extend_info.map(fieldProblem).find(Boolean) : '用户姓名不能为空'
      if (problem) return Tips(problem)
      Tips({ title: (await editUserInfo(form)).msg, icon: 'success' })
    },
    { onError: (rejection) => toastFailure(rejection, '保存失败，您并没有修改') },
  )

  return { userInfo, form, changeAvatar, save }
}
