import { shallowReactive, watch } from 'vue'
import type { Page } from './page'
import { topPage } from './stack'
import { isQuestionOpen } from './systemBack'

/** How long a cover may keep the user on the page, in ms. */
export const LONGEST_HOLD = 10_000

/** When something has moved on the screen, a finger that aimed at its old place lands within so many ms. */
const STRAY_TAPS = 400

/**
 * Covers a page while a write runs: nothing on it can be tapped or typed into, and `title` shows. The user
 * can't leave either, but after `LONGEST_HOLD` the way back opens. Ends with the returned function.
 */
export function coverPage(page: Page | undefined, title: string): () => void {
  if (!page) return () => {}
  const cover = shallowReactive({ title, isHolding: true })
  let timer: ReturnType<typeof setTimeout> | undefined
  // A dialog that the write begins with lies above the cover, and the time to answer it doesn't count.
  const unwatch = watch(
    isQuestionOpen,
    (isOpen) => {
      clearTimeout(timer)
      if (!isOpen) timer = setTimeout(() => (cover.isHolding = false), LONGEST_HOLD)
    },
    { immediate: true, flush: 'sync' },
  )
  page.covers.add(cover)
  return () => {
    unwatch()
    clearTimeout(timer)
    page.covers.delete(cover)
  }
}

/**
 * For a write that makes the rows of its page move: the taps that were on their way pass by. The user may leave
 * meanwhile, and a page that is not covered is another one.
 */
export function dodgeTaps(): void {
  const page = topPage.value
  if (!page?.covers.size) return
  const cover = { title: '', isHolding: false }
  page.covers.add(cover)
  setTimeout(() => page.covers.delete(cover), STRAY_TAPS)
}
