import { watch } from 'vue'
import { closeTopPopup, topPage } from '@/platform/navigation'

/** The keys scroll what has the focus, and the button that had it lies on a page now covered. */
function handFocusTo(scroller?: HTMLElement | null) {
  if (!scroller || scroller.contains(document.activeElement)) return
  scroller.tabIndex = -1
  scroller.focus({ preventScroll: true })
  // From the first press on, the browser scrolls the area that was pressed.
  scroller.addEventListener('pointerdown', () => scroller.removeAttribute('tabindex'), { once: true })
}

/** On a desktop, Escape closes the top popup and the keys scroll the top page. */
export function followKeyboard(): void {
  if (!matchMedia('(hover: hover)').matches) return
  addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && closeTopPopup())
  watch(() => topPage.value?.scroller.element.value, handFocusTo, { flush: 'post' })
}

/** Ends the typing in the focused field. On iOS a tap on a button leaves the focus where it was. */
export function leaveField(): void {
  const field = document.activeElement
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.blur()
}
