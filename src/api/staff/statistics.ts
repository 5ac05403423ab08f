import { request } from '../request'
import type { Money, Numeric } from '../types'

export interface OrderTimeStats {
  after_price: Money
  after_number: Numeric
  after_pay_number: Numeric
  today_visits: Numeric
  growth_rate: Numeric
  increase_time: Numeric
  /** 1 for a rise. */
  increase_time_status: Numeric
}

/** `type` is the length of the period: 1, 7 or 30 days. */
export const getOrderTimeStats = (query: { type: number }) =>
  request.get<OrderTimeStats>('admin/order/time', query)
