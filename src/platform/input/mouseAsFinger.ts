/** A pressed mouse that has moved further, in px, is dragging. */
const DRAG_FROM = 10
/** What handles a mouse by itself; a canvas is a chart. */
const FOLLOWS_MOUSE = 'input, textarea, video, canvas'

/** False means that a listener has taken the gesture for itself. */
function touch(type: string, target: EventTarget, { clientX, clientY }: PointerEvent) {
  const changedTouches = [{ identifier: 0, target, clientX, clientY }]
  const touches = type === 'touchend' ? [] : changedTouches
  // Desktop browsers have no TouchEvent to construct.
  const event = new Event(type, { bubbles: true, cancelable: true })
  return target.dispatchEvent(Object.assign(event, { touches, changedTouches }))
}

/** The nearest box around an element that scrolls sideways. */
function stripAround(element: Element | null): Element | undefined {
  if (!element) return
  const scrolls = element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto'
  return scrolls ? element : stripAround(element.parentElement)
}

/** Makes a mouse drag do what a finger does: pull a page down, swipe slides, turn wheels and scroll strips. */
export function treatMouseAsFinger(): void {
  let press: { target: Element; at: PointerEvent; strip?: Element; left?: number } | undefined
  let dragged = false

  const listen = <Type extends keyof WindowEventMap>(type: Type, on: (event: WindowEventMap[Type]) => void) =>
    addEventListener(type, on, { capture: true })

  listen('pointerdown', (at) => {
    const target = at.target as Element
    const mayDrag = at.pointerType === 'mouse' && at.button === 0 && !target.closest(FOLLOWS_MOUSE)
    press = mayDrag ? { target, at } : undefined
    dragged = false
  })

  listen('pointermove', (event) => {
    if (!press) return
    const { target, at } = press
    const [across, down] = [event.clientX - at.clientX, event.clientY - at.clientY]
    if (!dragged) {
      if (Math.hypot(across, down) <= DRAG_FROM) return
      dragged = true
      if (Math.abs(across) > Math.abs(down)) press.strip = stripAround(target)
      press.left = press.strip?.scrollLeft
      touch('touchstart', target, at)
    }
    getSelection()?.removeAllRanges()
    const { strip, left = 0 } = press
    if (touch('touchmove', target, event)) strip?.scrollTo({ left: left - across, behavior: 'instant' })
  })

  for (const end of ['pointerup', 'pointercancel'] as const) {
    listen(end, (event) => {
      if (press && dragged) touch('touchend', press.target, event)
      press = undefined
      // After the click that the browser sends next, which is no tap.
      setTimeout(() => (dragged = false))
    })
  }
  listen('click', (event) => {
    if (!dragged) return
    event.stopPropagation()
    event.preventDefault()
  })
  // The browser would carry a picture off instead.
  listen('dragstart', (event) => press && event.preventDefault())
}
