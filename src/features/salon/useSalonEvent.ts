import { recordOrNull } from '@/api/client/reply'
import { getSalonInfo, type SalonEvent } from '@/api/marketing/salon'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'
import { toastLoadFailure } from './salonEvents'

/** The event that the page's link names. Its `data` is null when the server has none. */
export function useSalonEvent(onLoaded?: (event: SalonEvent) => unknown) {
  const id = usePageQuery().number('id')
  if (!id) void Tips('缺少活动参数')

  async function load() {
    const event = id ? recordOrNull((await getSalonInfo(id)).data) : null
    return event?.id ? event : null
  }

  const info = useResource(load, {
    onError: toastLoadFailure,
    onLoaded: (event) => event && onLoaded?.(event),
  })
  return { id, info }
}
