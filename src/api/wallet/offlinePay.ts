import { READS, request } from '@/api/client/request'
import type { Flag, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { PayResult } from '@/api/trade/payment'

export type OfflinePayType = 'weixin' | 'yue'

export interface OfflinePaySettings {
  offline_pay_status: Flag | Numeric
  /** Each method is open at 1. */
  pay_weixin_open: Numeric
  yue_pay_status: Numeric
  site_name?: string
  /** The user's balance. */
  now_money?: Money
}

export interface OfflineOrder {
  pay_type: OfflinePayType
  /** The amount typed, and what the user pays for it. */
  money: Money
  price: Money
}

export const getOfflinePaySettings = () => request.get<OrEmpty<OfflinePaySettings>>('order/offline/pay/type')

/** The member price of an amount. */
export const checkOfflinePrice = (pay_price: number) =>
  request.post<OrEmpty<{ pay_price?: Money }>>('order/offline/check/price', { pay_price }, READS)

export const createOfflineOrder = (order: OfflineOrder) =>
  request.post<PayResult | null>('order/offline/create', { type: 3, from: 'weixinh5', store_id: 0, ...order })
