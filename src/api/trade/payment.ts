import type { CartItem } from './cart'
import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

/** "yue" is the balance. */
export type PayChannel = 'weixin' | 'alipay' | 'offline' | 'yue'

/** What the cashier is paying for. */
export type CashierKind = 'order' | 'recharge' | 'vip'

export interface PayChannelStatus {
  pay_type: PayChannel
  status: Flag | Numeric
  is_default?: Flag
}

export interface CashierInfo {
  /** The user's balance. */
  now_money: Money
  pay_price: Money
  /** The deadline, in Unix seconds. */
  invalid_time: Numeric
  /** Orders only. */
  cart_info?: Pick<CartItem, 'id' | 'product_id' | 'cart_num'>[]
  /** Memberships only: 1 when the balance may pay. */
  yue_pay_status?: Numeric
}

/** One part of a payment that is split between the balance and another method. */
export interface PayPart {
  pay_type: string
  pay_price: Money
}

export interface PayRequest {
  /** The number of the order, the recharge or the membership. */
  uni: string
  paytype: PayChannel | 'combination' | 'integral' | ''
  /** The whole balance, then the rest. The cashier sends it with every order, even when the rest is negative. */
  combine_pay?: PayPart[]
  /** The page to which a web payment returns. */
  quitUrl?: string
  from?: string
}

export type PayStatus =
  | 'SUCCESS'
  | 'ORDER_EXIST'
  | 'EXTEND_ORDER'
  | 'PAY_ERROR'
  | 'PAY_DEFICIENCY'
  | 'WECHAT_PAY'
  | 'ALIPAY_PAY'
  | 'WECHAT_H5_PAY'

/** The `data` of a pay call. A failed payment also arrives as a successful call: read `status`. */
export interface PayResult {
  status: PayStatus
  result?: {
    order_id?: string
    /** The provider's order data: a record for WeChat, a signed text for Alipay. Hand it on untouched. */
    jsConfig?: string | Record<string, unknown>
  }
}

export interface OrderRewards {
  coupons?: { coupon_price: Money; use_min_price: Money }[]
  gift?: { store_name: string }[]
  integral?: Numeric
}

export const getPayChannels = () => request.get<PayChannelStatus[]>('pay/status', { login_type: 'app' })

export const getCashierInfo = (orderId: Id, kind: string) =>
  request.get<CashierInfo>(path`order/cashier/${orderId}/${kind}`)

export const payOrder = (data: PayRequest) => request.post<PayResult>('order/pay', data)

export const payRecharge = (data: PayRequest) => request.post<PayResult>('recharge/pay', data)

export const payMembership = (data: PayRequest) => request.post<PayResult>('user/member/card/pay', data)

/** What a paid order has earned. */
export const getOrderRewards = (orderId: Id) =>
  request.post<OrEmpty<OrderRewards>>(path`order/prize/${orderId}`)
