import { shallowRef, type InjectionKey } from 'vue'

/** How near the end, in px, counts as having reached the bottom. */
const BOTTOM_DISTANCE = 160

/** A scrolling element and those who follow it. Bind `element` and call `handleScroll` from it. */
export function createScroller() {
  const element = shallowRef<HTMLElement>()
  const scrollListeners = new Set<(top: number) => void>()
  const bottomListeners = new Set<() => void>()
  // The bottom is reported once for each arrival, and again when the content has grown since.
  let reportedHeight = 0

  function handleScroll() {
    if (!element.value) return
    const { scrollTop, scrollHeight, clientHeight } = element.value
    scrollListeners.forEach((listener) => listener(scrollTop))

    if (scrollTop <= 0 || scrollHeight - scrollTop - clientHeight > BOTTOM_DISTANCE) reportedHeight = 0
    else if (Math.abs(scrollHeight - reportedHeight) > BOTTOM_DISTANCE) {
      reportedHeight = scrollHeight
      bottomListeners.forEach((listener) => listener())
    }
  }

  function scrollTo(top: number, { smooth = false } = {}) {
    element.value?.scrollTo({ top, behavior: smooth ? 'smooth' : 'auto' })
  }

  /** How far an element inside lies from the top of the content, in px. */
  function offsetOf(child: Element): number {
    if (!element.value) return 0
    return (
      child.getBoundingClientRect().top - element.value.getBoundingClientRect().top + element.value.scrollTop
    )
  }

  return { element, scrollListeners, bottomListeners, handleScroll, scrollTo, offsetOf }
}

type Scroller = ReturnType<typeof createScroller>

export const SCROLLER: InjectionKey<Scroller> = Symbol('scroller')
