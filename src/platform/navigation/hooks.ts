import { hasInjectionContext, inject, onMounted, onScopeDispose, watch } from 'vue'
import { Page, PAGE, type ShareCard } from './page'
import { HOME } from './routes'
import { SCROLLER } from './scroller'

/** Stands in where a component lives outside every page: always shown, never scrolled. */
export const NO_PAGE = new Page({ path: '', title: '', load: () => Promise.reject() }, HOME)
NO_PAGE.shown.value = true

/**
 * The page that the calling component lies in. A page's load is its setup, ready is `onMounted`
 * and unload is `onScopeDispose`; the other hooks follow, and all end with their component.
 */
export const usePage = (): Page => (hasInjectionContext() ? inject(PAGE, NO_PAGE) : NO_PAGE)

function listen<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener)
  onScopeDispose(() => listeners.delete(listener))
}

function onShownChange(to: boolean, handler: () => unknown) {
  watch(usePage().shown, (shown) => shown === to && handler(), { flush: 'post' })
}

/** Runs each time the page is uncovered or the app returns to the foreground, but not at first. */
export const onPageReturn = (handler: () => unknown) => onShownChange(true, handler)

export const onPageHide = (handler: () => unknown) => onShownChange(false, handler)

/** Runs once the component is on screen, and on each return. */
export function onPageShow(handler: () => unknown): void {
  const { shown } = usePage()
  onMounted(() => shown.value && handler())
  onPageReturn(handler)
}

export const onPageScroll = (handler: (top: number) => void) =>
  listen(usePage().scroller.scrollListeners, handler)

/** Follows the nearest `ScrollArea` around the component, else its page. */
export const onReachBottom = (handler: () => void) =>
  listen(inject(SCROLLER, NO_PAGE.scroller).bottomListeners, handler)

/** On routes with pull-down refresh. The indicator turns until the handler's promise settles. */
export const onPullDown = (handler: () => unknown) => listen(usePage().pullDownHandlers, handler)

/**
 * For whatever lies under the system's status bar: while `isDark`, the clock there is white. A popup that covers the
 * bar speaks for it as long as it is open.
 */
export function useDarkTop(isDark: () => boolean): void {
  const { topLayers } = usePage()
  topLayers.push(isDark)
  onScopeDispose(() => topLayers.splice(topLayers.indexOf(isDark), 1))
}

export const onShare = (card: () => ShareCard) => listen(usePage().shareHandlers, card)
