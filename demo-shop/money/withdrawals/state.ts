import type { ExtractType, Payee } from '@/api/wallet/withdrawal'
import { ACCOUNTS } from '../../account/users/state'
import { DAY, now } from '../../core/clock'
import { defineState } from '../../core/shop'

export interface Withdrawal {
  id: number
  uid: number
  type: ExtractType
  amount: string
  fee: string
  /** 0 under review, -1 refused, 1 approved; 2 once a WeChat transfer has been accepted. */
  status: number
  fail_msg?: string
  time: number
}

/** The owner's settings. Tests change them in place. */
export const withdrawalTerms = defineState(() => ({
  extractBank: ['中国工商银行', '中国建设银行', '中国农业银行', '招商银行', '杭州银行'],
  minPrice: '10.00',
  withdraw_fee: '0.6',
  extract_wechat_type: 0,
}))

/** What each user entered last time. */
export const payees = defineState(() => new Map<number, Partial<Payee>>())

/** The number of the distributor's WeChat transfer that waits to be accepted. */
export const WAITING_TRANSFER = 3

/** Newest first. */
export const withdrawals = defineState((): Withdrawal[] => {
  const { uid } = ACCOUNTS.distributor
  const at = (daysAgo: number) => now() - daysAgo * DAY
  return [
    { id: WAITING_TRANSFER, uid, type: 'weixin', amount: '50.00', fee: '0.30', status: 1, time: at(40) },
    {
      ...{ id: 2, uid, type: 'alipay', amount: '80.00', fee: '0.48', status: -1, time: at(43) },
      fail_msg: '收款码与账号不一致',
    },
    { id: 1, uid, type: 'bank', amount: '200.00', fee: '1.20', status: 1, time: at(52) },
  ]
})
