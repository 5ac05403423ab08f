const LONGEST_WAIT_MS = 1000
const LONGEST_WAIT_AFTER_PAINT_MS = 50

/** Runs work that can wait, once the browser has nothing else to do. Safari cannot tell, and runs it soon. */
export function whenIdle(work: () => unknown, timeout = LONGEST_WAIT_MS): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(work, { timeout })
  else setTimeout(work)
}

/** Runs work once the next frame is painted, and after the replies that have arrived meanwhile. */
export function afterPaint(work: () => unknown): void {
  requestAnimationFrame(() => whenIdle(work, LONGEST_WAIT_AFTER_PAINT_MS))
}
