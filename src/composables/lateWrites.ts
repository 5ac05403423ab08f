import { shallowRef, watch } from 'vue'
import { usePage, type Page } from '@/platform/navigation'

const latest = shallowRef<{ knownTo?: Page }>({})

/** Says that what other pages have loaded may be outdated. `knownTo` has seen to itself. */
export function announceLateWrite(knownTo?: Page): void {
  latest.value = { knownTo }
}

/** For the end of a write that its page may not have waited for: the pages now open hear of it. */
export function announceIfLeft(page: Page | undefined): void {
  if (page && !page.isOnTop) announceLateWrite()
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
