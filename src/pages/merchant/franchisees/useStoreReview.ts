/*
 * Loads one application for its review page and leads on to the form for editing it. The
 * application comes from the link or, failing that, from a look-up during the load. The load, the
 * choice of error text and `edit` all go by that one variable.
 */
import { recordOf, recordsOf } from '@/api/client/reply'
import { getStoreApplyDetail, getStoreApplyRecord } from '@/api/partners/applications'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { relaunch, usePage } from '@/platform/navigation'
import { toastFailure, useTipAndLeave } from '@/services/tips'
import { FORM, leaveProgress, queryOf, type ApplicationQuery } from './storePages'

/** The review of the application that the link names, or else of the user's latest. */
export function useStoreReview() {
  const page = usePage()
  const query = usePageQuery()
  const tipAndLeave = useTipAndLeave()

  // For any other scene this is `false`, which adds nothing when it is spread below.
  const scene = query.text('scene') === 'level' && { scene: 'level', level: query.number('level') }
  let application: ApplicationQuery | undefined = query.number('id')
    ? { id: query.number('id'), ...scene }
    : undefined

  async function findLatest() {
    const [latest] = recordsOf((await getStoreApplyRecord()).data)
    return latest?.id ? queryOf(latest) : undefined
  }

  async function load() {
    // Assigned only while unset: a reload asks for the same application again, while a look-up
    // that failed or found none is repeated.
    application ??= await findLatest()
    if (!application) return null
    return recordOf(await getStoreApplyDetail(application.id))
  }

  const review = useResource(load, {
    onLoaded(found) {
      if (!found)
        void tipAndLeave({ title: '暂无申请记录', delay: 900 }, () => page.isOnTop && leaveProgress())
    },
    // While `application` is unset, it was the look-up that failed, so a fixed text is passed in
    // place of the rejection.
    onError: (rejection) => toastFailure(application ? rejection : '获取申请记录失败', '获取申请信息失败'),
  })

  return { review, edit: () => relaunch(FORM, application) }
}
