import { onPageReturn } from '@/platform/navigation'
import { formatDate } from '@/utils/dates'

/** Runs when the page, left open overnight, shows again on another day. What it holds as today's is yesterday's. */
export function onNewDay(handler: () => unknown): void {
  let day = formatDate(new Date())
  onPageReturn(() => {
    const today = formatDate(new Date())
    if (today !== day) handler()
    day = today
  })
}
