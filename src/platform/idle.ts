const LONGEST_WAIT_MS = 1000

/** Runs work that can wait, once the browser has nothing else to do. Safari cannot tell, and runs it soon. */
export function whenIdle(work: () => unknown): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(work, { timeout: LONGEST_WAIT_MS })
  else setTimeout(work)
}
