/** Calls the handler once, just before the user's next tap takes effect. */
export function onNextTap(handler: () => void): void {
  addEventListener('click', handler, { capture: true, once: true })
}
