import { randomUUID } from 'node:crypto'
import Big from 'big.js'
import type { PayChannelStatus, PayPart, PayRequest, PayResult } from '@/api/trade/payment'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { book, type Reason } from '../../money/ledgers/state'

/** The owner's switches. Tests change them in place. */
export const payChannels = defineState((): PayChannelStatus[] => [
  { pay_type: 'weixin', status: 1, is_default: 0 },
  { pay_type: 'alipay', status: 1, is_default: 0 },
  { pay_type: 'offline', status: 1, is_default: 0 },
  { pay_type: 'yue', status: 1, is_default: 1 },
])

/** Anything that the cashier pays for. */
interface Payable {
  amount: string
  /** How the balance's ledger records it; as a purchase of goods unless given. */
  reason?: Reason
  /** Refuses when it is paid already or can no longer be paid. */
  assertOpen(): void
  /** Runs once, when the money has arrived. */
  settle(payType: string, parts: PayPart[]): void
  /** Notes that the money will come offline. Without it, that method is refused. */
  awaitOffline?(): void
}

/** What each payment handed to a provider does when the provider confirms it, by trade number. */
const providerPayments = defineState(() => new Map<string, () => void>())

function handToProvider(shop: Shop, channel: 'weixin' | 'alipay', amount: string, onPaid: () => void) {
  const trade = randomUUID()
  providerPayments(shop).set(trade, onPaid)
  if (channel === 'alipay') {
    return {
      status: 'ALIPAY_PAY',
      jsConfig: `out_trade_no=${trade}&total_amount=${amount}&sign=demo`,
    } as const
  }
  const jsConfig = {
    appid: 'demo',
    partnerid: 'demo',
    prepayid: trade,
    package: 'Sign=WXPay',
    noncestr: trade.slice(0, 8),
    timestamp: now(),
    sign: 'demo',
  }
  return { status: 'WECHAT_PAY', jsConfig } as const
}

/** Plays the provider's notice that the user has paid. `orderInfo` is the `jsConfig` of the pay reply. */
export function confirmProviderPayment(shop: Shop, orderInfo: unknown): void {
  const sent = JSON.stringify(orderInfo) ?? ''
  const [trade, onPaid] =
    [...providerPayments(shop)].find(([number]) => sent.includes(number)) ?? refuse('支付单不存在')
  providerPayments(shop).delete(trade)
  onPaid()
}

export const isSwitchedOn = (shop: Shop, channel: string): boolean =>
  payChannels(shop).some((entry) => entry.pay_type === channel && entry.status)

/** The two parts of a combined payment, which must add up to the amount. */
function combinedParts(sent: PayPart[] = [], amount: string) {
  const [balance, rest] = sent
  if (balance?.pay_type !== 'yue' || !rest) refuse('组合支付参数有误')
  const [first, second] = [Big(balance.pay_price), Big(rest.pay_price)]
  if (first.lt(0) || second.lte(0) || !first.plus(second).eq(amount)) refuse('组合支付金额有误')
  return [
    { pay_type: 'yue', pay_price: first.toFixed(2) },
    { pay_type: rest.pay_type, pay_price: second.toFixed(2) },
  ] as const
}

/** Answers a `PayRequest`. The balance's part of a combined payment moves only when the rest has arrived. */
export function pay(call: Call, payable: Payable, request = call.input<PayRequest>()): PayResult {
  const { shop, uid } = call
  const { uni, paytype, combine_pay } = request
  const parts = paytype === 'combination' ? combinedParts(combine_pay, payable.amount) : undefined
  // What a points order costs in cash comes from the balance.
  const channel = paytype === 'integral' ? 'yue' : (parts?.[1].pay_type ?? paytype)
  payable.assertOpen()
  if (paytype !== 'integral' && !isSwitchedOn(shop, channel)) refuse('支付方式未开启')

  const done = (status: PayResult['status'], msg: string): PayResult => {
    call.msg = msg
    return { status, result: { order_id: uni } }
  }
  const settle = (fromBalance: string) => {
    payable.assertOpen()
    const reason = { kind: 'order', mark: '余额支付购买商品', link: String(uni), ...payable.reason }
    book(shop, uid, 'balance', Big(fromBalance).neg(), reason)
    payable.settle(paytype, parts ? [...parts] : [])
  }

  if (channel === 'yue' || Big(payable.amount).eq(0)) {
    if (Big(userById(shop, uid).now_money).lt(payable.amount)) return done('PAY_DEFICIENCY', '余额不足')
    settle(payable.amount)
    return done('SUCCESS', '支付成功')
  }
  if (channel === 'weixin' || channel === 'alipay') {
    const { status, jsConfig } = handToProvider(shop, channel, parts?.[1].pay_price ?? payable.amount, () =>
      settle(parts?.[0].pay_price ?? '0'),
    )
    return { status, result: { order_id: uni, jsConfig } }
  }
  if (!payable.awaitOffline) refuse('不支持线下支付')
  payable.awaitOffline()
  return done('SUCCESS', '订单创建成功')
}
