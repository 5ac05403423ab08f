import { awaitAnswer } from './awaitAnswer'
import { plugin } from './plugin'
import type { ProviderReport } from './types'

/** Any other status is a failure. */
const OUTCOMES: Record<string, ProviderReport['outcome']> = {
  9000: 'success',
  6001: 'cancel',
  // Alipay is still at work on it.
  8000: 'unknown',
  // Alipay itself has had no answer.
  6004: 'unknown',
  // Nor have we.
  '': 'unknown',
}

export async function payWithAlipay(order: unknown): Promise<ProviderReport> {
  if (!order || typeof order !== 'string') return { outcome: 'fail' }
  const pay = () => plugin.payWithAlipay({ order })
  // Alipay's own screen inside our app always answers, and the user may leave it to read an SMS.
  const answer = await ((await plugin.getStatus()).alipayLeavesApp ? awaitAnswer(pay) : pay())
  return { outcome: OUTCOMES[answer?.resultStatus ?? ''] ?? 'fail' }
}
