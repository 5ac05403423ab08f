/*
 * Loads the user's record into a form of nickname, avatar and extra fields, and sends the form
 * back once it passes its checks. The loader also puts the whole record into `user`, so the page
 * and the form draw on the same reply. changeAvatar uploads a picture but writes only its address
 * into the entries, which reach the server through save.
 */
import { ref } from 'vue'
import { editUserInfo, getUserInfo, type UserEdit, type UserInfo } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import { fieldProblem, filledFields } from '@/features/profile-fields/profileFields'
import { useEditForm } from '@/composables/useEditForm'
import { useWrite } from '@/composables/useWrite'
import { Tips, toastFailure } from '@/services/tips'
import { pickAndUploadImages } from '@/services/upload'

/** The user's record and the form over it. Nothing is stored before `save`, a new avatar included. */
export function useProfile() {
  const user = ref<Partial<UserInfo>>({})

  const form = useEditForm(
    async (): Promise<Required<UserEdit>> => {
      user.value = recordOf(await getUserInfo())
      const { nickname, avatar } = user.value
      return {
        nickname: String(nickname ?? ''),
        avatar: avatar ?? '',
        extend_info: filledFields(user.value),
      }
    },
    { silent: true },
  )

  async function changeAvatar(entries: UserEdit) {
    const [address] = await pickAndUploadImages()
    // When no address comes back, the present avatar stays.
    if (address) entries.avatar = address
  }

  const save = useWrite(
    async (entries: Required<UserEdit>) => {
      // The nickname is checked first. After it, find(Boolean) passes over fields with an empty
      // result and takes the first real message, or undefined when there is none.
      const problem = entries.nickname
        ? entries.extend_info.map(fieldProblem).find(Boolean)
        : '用户姓名不能为空'
      if (problem) return Tips(problem)
      Tips({ title: (await editUserInfo(entries)).msg, icon: 'success' })
    },
    {
      loading: '保存中',
      needs: form,
      onError: (rejection) => toastFailure(rejection, '保存失败，您并没有修改'),
    },
  )

  return { user, form, changeAvatar, save }
}
