/*
 * Announces the clearing date only when both the points to be cleared and the time are above zero;
 * otherwise, or without a summary, it gives a general hint.
 */
import type { SignSummary } from '@/api/wallet/wallet'
import { formatDate } from '@/utils/dates'
import { toNumber } from '@/utils/values'

export function expiryNotice({ clear_integral, clear_time }: Partial<SignSummary> = {}): string {
  const isDue = toNumber(clear_integral) > 0 && toNumber(clear_time) > 0
  return isDue ? `您的积分将于${formatDate(clear_time)}清零` : '积分数值的高低会直接影响您的会员等级'
}
