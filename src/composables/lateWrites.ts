import { shallowRef, watch } from 'vue'
import { usePage, type Page } from '@/platform/navigation'

interface LateWrite {
  /** What it wrote to, as `useWrite` names it. */
  records?: string[]
  /** The page that has seen to itself. */
  knownTo?: Page
}

const latest = shallowRef<LateWrite>({})

/** Says that what other pages have loaded may be outdated. */
export function announceLateWrite(write: LateWrite = {}): void {
  latest.value = { ...write }
}

/** For the end of a write that its page may not have waited for: the pages now open hear of it. */
export function announceIfLeft(page: Page | undefined, records?: string[]): void {
  if (page && !page.isOnTop) announceLateWrite({ records })
}

/** Loads anew after a write that the page could not know of: at once if the page shows, else when it next does. */
export function onLateWrite(reload: () => unknown): void {
  const page = usePage()
  let heard = latest.value
  watch([latest, page.shown], () => {
    if (!page.shown.value || heard === latest.value) return
    heard = latest.value
    if (heard.knownTo !== page) reload()
  })
}

/** Runs the handler at once, on covered pages too, after such a write to one of the records. */
export function onLateWriteTo(records: () => string[], handler: () => unknown): void {
  const page = usePage()
  const concerns = ({ records: written = [], knownTo }: LateWrite) =>
    knownTo !== page && records().some((record) => written.includes(record))
  watch(latest, (write) => concerns(write) && handler(), { flush: 'sync' })
}
