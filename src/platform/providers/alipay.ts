import { awaitAnswer } from './awaitAnswer'
import { plugin } from './plugin'
import type { ProviderReport } from './types'

/** Any other status is no success, the undecided 8000 and 6004 among them. */
const OUTCOMES: Record<string, ProviderReport['outcome']> = { 9000: 'success', 6001: 'cancel' }

export async function payWithAlipay(order: unknown): Promise<ProviderReport> {
  if (!order || typeof order !== 'string') return { outcome: 'fail' }
  const pay = () => plugin.payWithAlipay({ order })
  // Alipay's own screen inside our app always answers, and the user may leave it to read an SMS.
  const answer = await ((await plugin.getStatus()).alipayLeavesApp ? awaitAnswer(pay) : pay())
  return { outcome: OUTCOMES[answer?.resultStatus ?? ''] ?? 'fail' }
}
