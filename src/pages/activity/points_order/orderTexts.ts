import type { UserOrder } from '@/api/trade/order'
import { formatDate } from '@/utils/dates'
import { isPositive } from '@/utils/money'
import { isFilled } from '@/utils/values'

/** To the minute, from a date text or from Unix seconds. */
export function orderTime(time: UserOrder['add_time'] | null): string {
  if (!isFilled(time)) return ''
  const text = String(time)
  return text.includes('-') ? text.slice(0, 16) : formatDate(parseInt(text) || 0, 'YYYY-MM-DD HH:mm') || text
}

/** "100积分+¥5.00", without a part that is zero. */
export const orderPrice = ({ pay_integral, pay_price }: Pick<UserOrder, 'pay_integral' | 'pay_price'>) =>
  [isPositive(pay_integral) && `${pay_integral}积分`, isPositive(pay_price) && `¥${pay_price}`]
    .filter(Boolean)
    .join('+')
