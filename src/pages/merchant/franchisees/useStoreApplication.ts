import { computed, reactive, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import {
  applyForLevel,
  applyForStore,
  getStoreApplyDetail,
  getStoreApplyRecord,
} from '@/api/partners/applications'
import { applicationChecks } from '@/features/application/form'
import { filedId, REVIEW } from '@/features/application/review'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { showLoading } from '@/platform/feedback'
import { goBack, onPageReturn, pageStack, replacePage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { toastFailure, useTipAndLeave } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { isComplete, levelApplication, materialsOf, placeOf, storeApplication } from './storeForm'
import { PROGRESS, RECORDS } from './storePages'

/** What level materials begin with: the user's store application, or else their latest of any kind. */
async function earlierMaterials() {
  const records = recordsOf((await getStoreApplyRecord()).data)
  const record = records.find(({ apply_scene }) => (apply_scene || 'store') === 'store') ?? records[0]
  return record ? recordOf(await getStoreApplyDetail(record.id)) : null
}

const leaveLevelScene = () =>
  pageStack.value.length > 1 ? goBack() : replacePage('/pages/distribution/center/index')

/** The form that applies for a store or, in the level scene, for a higher level. */
export function useStoreApplication() {
  const page = usePage()
  const query = usePageQuery()
  const tipAndLeave = useTipAndLeave()
  const id = query.number('id')
  const isLevelScene = query.text('scene') === 'level'

  const form = reactive(materialsOf({}))
  const place = reactive(placeOf({}))
  const isSelect = ref(false)
  const isSelectStar = computed(() => isComplete(form, place))

  const earlier = useResource(() => (id ? getStoreApplyDetail(id).then(recordOf) : earlierMaterials()), {
    immediate: Boolean(id) || isLevelScene,
    silent: !id,
    onLoaded(application) {
      if (!application) return
      Object.assign(form, materialsOf(application))
      Object.assign(place, placeOf(application))
    },
  })

  const reason = computed(() =>
    id && toNumber(earlier.data?.status) === REVIEW.rejected ? earlier.data?.fail_msg : '',
  )

  async function fileStore() {
    const { msg, data } = await applyForStore(id, storeApplication(form, place)).finally(
      showLoading('提交中', { mask: true }),
    )
    const filed = filedId(data)
    return {
      message: msg || '提交成功',
      leave: () => (filed ? replacePage(PROGRESS, { id: filed }) : replacePage(RECORDS)),
    }
  }

  async function fileLevel() {
    const target = { level_id: query.number('level'), apply_id: id }
    const { msg } = await applyForLevel(levelApplication(form, place, target))
    return { message: msg || '已提交，等待审核', leave: leaveLevelScene }
  }

  // A filed form must not be sent twice: if another page covered it meanwhile, it goes once it shows again.
  let leave: (() => unknown) | undefined
  onPageReturn(() => leave?.())

  const submit = useAction(
    async () => {
      const checks = applicationChecks(isSelectStar.value, isSelect.value)
      if (!passes(...checks, [place.addressInfo.length >= 3, '请选择门店所在地区'])) return
      const filed = await (isLevelScene ? fileLevel() : fileStore())
      leave = filed.leave
      await tipAndLeave(filed.message, () => page.isOnTop && filed.leave())
    },
    { onError: (rejection) => toastFailure(rejection, '提交失败，请重试') },
  )

  return { isLevelScene, reason, form, place, isSelect, isSelectStar, submit }
}
