import { computed, shallowRef } from 'vue'
import { withQuery, type QueryInput } from '../query'
import { Page, stack } from './page'
import { findRoute, HOME, type PageUrl, type RouteRecord } from './routes'

/** A second opening of the same address within so many ms is the second half of a double tap. */
const DOUBLE_TAP = 500

/** The tab pages opened so far; they stay alive while other tabs show. */
const tabs = shallowRef<readonly Page[]>([])

let mayOpen: (route: RouteRecord) => boolean = () => true

/** The open pages, bottom first. */
export const pageStack = computed(() => stack.value)
export const topPage = computed(() => stack.value[stack.value.length - 1])
export const livePages = computed(() =>
  [...new Set([...tabs.value, ...stack.value])].sort((a, b) => a.id - b.id),
)

const isTab = (route: RouteRecord) => route.tabIndex !== undefined

/** Lets the app keep routes closed, as it does until the user has consented. */
export function setNavigationGuard(guard: typeof mayOpen): void {
  mayOpen = guard
}

/** Adds query values to a page address, each encoded once. Absent values are left out. */
export const pageUrl = (url: PageUrl, query?: QueryInput) => withQuery(url, query) as PageUrl

/** An operation that tells whether it took place. One that fails leaves the stack as it was. */
const operation =
  (accepts: (route: RouteRecord) => boolean, apply: (page: Page) => void) =>
  (url: PageUrl, query?: QueryInput): boolean => {
    const route = findRoute(url)
    if (!route || !accepts(route) || !mayOpen(route)) return false
    apply(new Page(route, pageUrl(url, query)))
    return true
  }

/** Pushes a page. A tab route cannot be pushed. */
export const openPage = operation(
  (route) => !isTab(route),
  (page) => {
    const top = topPage.value
    if (top?.url === page.url && page.openedAt - top.openedAt < DOUBLE_TAP) return
    stack.value = [...stack.value, page]
  },
)

/** Swaps the top page for another. A tab route cannot take its place. */
export const replacePage = operation(
  (route) => !isTab(route),
  (page) => (stack.value = [...stack.value.slice(0, -1), page]),
)

/** Closes every page, the tabs too, and opens one. */
export const relaunch = operation(
  () => true,
  (page) => {
    tabs.value = isTab(page.route) ? [page] : []
    stack.value = [page]
  },
)

/**
 * Goes back to the nearest open page of this route, which keeps its state and takes the new address.
 * Gives nothing when there is none.
 */
export function returnTo(url: PageUrl): Page | undefined {
  const route = findRoute(url)
  const page = [...stack.value].reverse().find((open) => open.route === route)
  if (!page) return undefined
  page.url = page.returnUrl = url
  stack.value = stack.value.slice(0, stack.value.indexOf(page) + 1)
  return page
}

/** Shows a page afresh in place of the top one, or of the copy that this was opened from. */
export function reopenPage(url: PageUrl, query?: QueryInput): void {
  const open = returnTo(pageUrl(url, query))
  if (open) open.restart()
  else replacePage(url, query)
}

/** Shows a tab, as it was left if it has been open before, and closes the pages above the tabs. */
export const switchTab = operation(isTab, (page) => {
  const live = tabs.value.find((tab) => tab.route === page.route)
  if (!live) tabs.value = [...tabs.value, page]
  stack.value = [live ?? page]
})

/** Closes the tabs that are not in the stack; each is built anew on its next visit. */
export function closeHiddenTabs(): void {
  tabs.value = tabs.value.filter((tab) => stack.value.includes(tab))
}

/** Switches to a tab route and pushes any other. */
export const visitPage = (url: PageUrl, query?: QueryInput) => switchTab(url, query) || openPage(url, query)

/** Goes back so many pages, at most to the first. From the only page it goes to `fallback`. */
export function goBack(count = 1, fallback: PageUrl = HOME): void {
  if (stack.value.length > 1) stack.value = stack.value.slice(0, Math.max(1, stack.value.length - count))
  else if (!visitPage(fallback)) switchTab(HOME)
}
