/** A pressed mouse that has moved further, in px, is dragging. */
const DRAG_FROM = 10

function touch(type: string, target: EventTarget, { clientX, clientY }: PointerEvent) {
  const changedTouches = [{ identifier: 0, target, clientX, clientY }]
  const touches = type === 'touchend' ? [] : changedTouches
  // Desktop browsers have no TouchEvent to construct.
  const event = new Event(type, { bubbles: true, cancelable: true })
  target.dispatchEvent(Object.assign(event, { touches, changedTouches }))
}

/** Reports a mouse drag as a touch, so that a desktop can pull a page down, swipe slides and turn wheels. */
export function treatMouseAsFinger(): void {
  let press: { target: Element; at: PointerEvent } | undefined
  let dragged = false

  const listen = <Type extends keyof WindowEventMap>(type: Type, on: (event: WindowEventMap[Type]) => void) =>
    addEventListener(type, on, { capture: true })

  listen('pointerdown', (at) => {
    const target = at.target as Element
    const mayDrag = at.pointerType === 'mouse' && at.button === 0 && !target.closest('input, textarea, video')
    press = mayDrag ? { target, at } : undefined
    dragged = false
  })

  listen('pointermove', (event) => {
    if (!press) return
    const { target, at } = press
    if (!dragged) {
      if (Math.hypot(event.clientX - at.clientX, event.clientY - at.clientY) <= DRAG_FROM) return
      dragged = true
      touch('touchstart', target, at)
    }
    getSelection()?.removeAllRanges()
    touch('touchmove', target, event)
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
