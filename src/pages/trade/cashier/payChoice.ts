import type { Money } from '@/api/client/types'
import type { CashierInfo, PayChannel, PayChannelStatus, PayRequest } from '@/api/trade/payment'
import { $h, compareMoney, isPositive } from '@/utils/money'
import { isOn, toNumber } from '@/utils/values'

/** What is to be paid, and how the user has chosen to pay it. Every function here returns a new one. */
export interface PayChoice {
  fromType: string
  amount: Money
  now_money: Money
  /** The balance is offered. */
  yueStatus: boolean
  /** The balance switch. */
  yuePayStatus: boolean
  payTypeList: PayChannel[]
  /** The chosen row of `payTypeList`, -1 for none. */
  active: number
  paytype: PayChannel | ''
}

const BASE_ROWS = ['weixin', 'alipay', 'offline'] as const

export const startChoice = (fromType: string): PayChoice => ({
  fromType,
  amount: 0,
  now_money: 0,
  yueStatus: true,
  yuePayStatus: true,
  payTypeList: [],
  active: -1,
  paytype: '',
})

/** Whether the balance covers the amount. */
export const payStatusType = ({ now_money, amount }: PayChoice) => compareMoney(now_money, amount) >= 0

/** The balance's share of the amount. */
export const yuePayMoney = (choice: PayChoice) => (payStatusType(choice) ? choice.amount : choice.now_money)

/** Whether both come to the same, in all and from the balance. */
export const isSameCharge = (one: PayChoice, other: PayChoice) =>
  compareMoney(one.amount, other.amount) === 0 && compareMoney(yuePayMoney(one), yuePayMoney(other)) === 0

/** What the server's switches leave for this kind of payment. */
export function readChannels(fromType: string, channels: PayChannelStatus[]) {
  const enabled = channels.filter(({ status }) => isOn(status))
  const has = (channel: PayChannel) => enabled.some(({ pay_type }) => pay_type === channel)
  const onlineOnly = fromType === 'recharge' || fromType === 'vip'
  const rows: PayChannel[] = BASE_ROWS.filter((row) => has(row) && !(onlineOnly && row === 'offline'))
  const balance = fromType !== 'recharge' && has('yue')
  return {
    rows,
    balance,
    defaultPayType: enabled.find(({ is_default }) => isOn(is_default))?.pay_type,
    noOnlineWay: onlineOnly && !rows.length && !balance,
  }
}

export type Channels = ReturnType<typeof readChannels>

const balanceAlone = (choice: PayChoice): PayChoice => ({ ...choice, active: -1, paytype: 'yue' })

/** A method replaces a balance that would do alone, and combines with one that falls short. */
export function payType(choice: PayChoice, index: number): PayChoice {
  const paytype = choice.payTypeList[index]
  if (!paytype) return choice
  const combines = !payStatusType(choice) && choice.yueStatus && choice.fromType !== 'vip'
  return { ...choice, active: index, paytype, yuePayStatus: choice.yuePayStatus && combines }
}

function afterSwitchOff(choice: PayChoice): PayChoice {
  return payType(choice, choice.active < 0 && payStatusType(choice) ? 0 : choice.active)
}

/** A tap on the balance switch. An empty balance leaves it off. */
export function yueChange(choice: PayChoice): PayChoice {
  if (choice.yuePayStatus || !isPositive(choice.now_money)) {
    return afterSwitchOff({ ...choice, yuePayStatus: false })
  }
  const switchedOn = { ...choice, yuePayStatus: true }
  return payStatusType(choice) ? balanceAlone(switchedOn) : switchedOn
}

function firstChoice(choice: PayChoice): PayChoice {
  const { fromType, yueStatus, payTypeList } = choice
  if (yueStatus && payStatusType(choice))
    return fromType === 'vip' ? payType(choice, 0) : balanceAlone(choice)
  return payType(
    choice,
    payTypeList.findIndex((row) => row !== 'yue'),
  )
}

/** Chooses anew when the cashier's data has arrived. A switch that is off stays off. */
export function payList(before: PayChoice, channels: Channels, info: CashierInfo): PayChoice {
  const { rows, balance, defaultPayType } = channels
  const isVip = before.fromType === 'vip'
  const yueStatus = balance && (!isVip || toNumber(info.yue_pay_status) === 1)
  let choice = firstChoice({
    ...before,
    amount: info.pay_price,
    now_money: info.now_money ?? 0,
    yueStatus,
    yuePayStatus: before.yuePayStatus && yueStatus && !isVip && defaultPayType === 'yue',
    payTypeList: isVip && yueStatus ? ['yue', ...rows] : rows,
    active: -1,
  })
  if (defaultPayType && (defaultPayType !== 'yue' || payStatusType(choice))) {
    choice = payType(choice, choice.payTypeList.indexOf(defaultPayType))
  }
  return before.yuePayStatus && !choice.yuePayStatus ? afterSwitchOff(choice) : choice
}

/** Leaves the method and the switch as the user had them, where the new figures allow it. */
export function keepMethod({ paytype, yuePayStatus }: PayChoice, anew: PayChoice): PayChoice {
  const row = anew.payTypeList.findIndex((method) => method === paytype)
  const kept = payType({ ...anew, yuePayStatus: false }, row)
  return yuePayStatus && kept.yueStatus ? yueChange(kept) : kept
}

/** How an order is paid. The two parts go along even when the payment is not combined. */
export function orderPayment(choice: PayChoice): Pick<PayRequest, 'paytype' | 'combine_pay'> {
  const { paytype, now_money, amount } = choice
  return {
    paytype: choice.yuePayStatus && !payStatusType(choice) ? 'combination' : paytype,
    combine_pay: [
      { pay_type: 'yue', pay_price: now_money },
      { pay_type: paytype, pay_price: $h.Sub(amount, now_money) },
    ],
  }
}
