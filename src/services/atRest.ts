import { hasReadsInFlight } from '@/api/client/request'
import { whenIdle } from '@/platform/idle'

const LONGEST_WAIT_MS = 2000
const LOOK_AGAIN_MS = 50

/**
 * Runs work that nobody sees yet, once the server has answered and its replies are drawn. The browser's own
 * idle time is too early: it begins as soon as the requests are out, and the replies would then have to wait.
 */
export function whenAtRest(work: () => unknown): void {
  const deadline = performance.now() + LONGEST_WAIT_MS
  function look() {
    if (hasReadsInFlight() && performance.now() < deadline) setTimeout(() => whenIdle(look), LOOK_AGAIN_MS)
    else work()
  }
  whenIdle(look)
}
