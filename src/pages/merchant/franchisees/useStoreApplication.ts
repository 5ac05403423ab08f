/*
 * Loads, checks and files an application for a store or a higher level, depending on the scene in
 * the query. submit validates the draft and passes it to fileStore or fileLevel, which return a
 * tip and a way to leave. The loader and submit share id and sentAs: submit notes the name it
 * sends, and a later load without an id looks for a waiting record under that name. The pending
 * leave is shared with the page's return handler.
 */
import { computed, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import {
  applyForLevel,
  applyForStore,
  getStoreApplyDetail,
  getStoreApplyRecord,
  type StoreApplyDetail,
  type StoreApplyRecord,
} from '@/api/partners/applications'
import { applicationChecks } from '@/features/application/form'
import { filedId, REVIEW, waitingId } from '@/features/application/review'
import { useEditForm } from '@/composables/useEditForm'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { goBack, onPageReturn, pageStack, replacePage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { toastFailure, useTipAndLeave } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { draftOf, isComplete, levelApplication, storeApplication, type StoreDraft } from './storeForm'
import { PROGRESS, RECORDS } from './storePages'

/**
 * A record without a scene counts as a store application.
 */
const isOf = (scene: string) => (record: StoreApplyRecord) => (record.apply_scene || 'store') === scene

/** What level materials begin with: the user's store application, or else their latest of any kind. */
async function earlierMaterials(): Promise<StoreApplyDetail> {
  const records = recordsOf((await getStoreApplyRecord()).data)
  const record = records.find(isOf('store')) ?? records[0]
  return record ? recordOf(await getStoreApplyDetail(record.id)) : {}
}

/**
 * When the page was opened directly there is nothing to go back to, so it is replaced instead.
 */
const leaveLevelScene = () =>
  pageStack.value.length > 1 ? goBack() : replacePage('/pages/distribution/center/index')

/** The form that applies for a store or, in the level scene, for a higher level. */
export function useStoreApplication() {
  const page = usePage()
  const query = usePageQuery()
  const tipAndLeave = useTipAndLeave()
  // 0 stands for an application that has not been filed. The loader may fill it in later, and both
  // filing functions read it at the time of sending.
  let id = query.number('id')
  const isLevelScene = query.text('scene') === 'level'
  const scene = isLevelScene ? 'level' : 'store'
  const isSelect = ref(false)
  const reason = ref('')
  let sentAs = ''

  const draft = useEditForm(async () => {
    // A submit without an answer may have filed the application, which the next one must then change.
    if (!id && sentAs)
      id = waitingId(recordsOf((await getStoreApplyRecord()).data).filter(isOf(scene)), sentAs)
    // Earlier materials only prefill the form, so failing to get them gives an empty form and not
    // a failed load.
    if (!id) return draftOf(isLevelScene ? await earlierMaterials().catch(() => ({})) : {})
    const application = recordOf(await getStoreApplyDetail(id))
    // Any status other than rejected clears the reason, so a reload does not keep an old one.
    reason.value = toNumber(application.status) === REVIEW.rejected ? (application.fail_msg ?? '') : ''
    return draftOf(application)
  })
  // A draft that has not loaded counts as incomplete.
  const isSelectStar = computed(() => draft.data !== undefined && isComplete(draft.data))

  async function fileStore(entries: StoreDraft) {
    const { msg, data } = await applyForStore(id, storeApplication(entries))
    const filed = filedId(data)
    return {
      tip: { title: msg || '提交成功', delay: 800 },
      // Without an id in the answer the progress page could not be addressed, so the list of
      // records opens.
      leave: () => (filed ? replacePage(PROGRESS, { id: filed }) : replacePage(RECORDS)),
    }
  }

  async function fileLevel(entries: StoreDraft) {
    const target = { level_id: query.number('level'), apply_id: id }
    const { msg } = await applyForLevel(levelApplication(entries, target))
    return { tip: { title: msg || '已提交，等待审核', delay: 1200 }, leave: leaveLevelScene }
  }

  // A filed form must not be sent twice: if another page covered it meanwhile, it goes once it shows again.
  let leave: (() => unknown) | undefined
  onPageReturn(() => leave?.())

  const submit = useWrite(
    async (entries: StoreDraft) => {
      const checks = applicationChecks(isSelectStar.value, isSelect.value)
      // Stricter than isComplete: an address located only as 广东省 gives one region, which completes
      // the draft but is stopped here.
      if (!passes(...checks, [entries.place.addressInfo.length >= 3, '请选择门店所在地区'])) return
      // Noted before the request, because after a lost answer it is the only trace by which the
      // loader can find the application.
      sentAs = entries.form.system_name
      const filed = await (isLevelScene ? fileLevel : fileStore)(entries)
      // Set before the tip is awaited, so that a return to the page during the delay can already
      // leave it. If the page is covered when the delay ends, the return handler does the leaving.
      leave = filed.leave
      await tipAndLeave(filed.tip, () => page.isOnTop && filed.leave())
    },
    {
      record: `application/${scene}`,
      loading: '提交中',
      needs: draft,
      onError: (rejection) => toastFailure(rejection, '提交失败，请重试'),
    },
  )

  return { isLevelScene, reason, draft, isSelect, isSelectStar, submit }
}
