import { payMembership, payOrder, payRecharge, type CashierKind } from '@/api/trade/payment'
import { ORDER_LIST } from '@/features/order/orderPages'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { orderPayment, type PayChoice } from './payChoice'

export const PAY_RESULT = '/pages/trade/order_pay_status/index'
const RECHARGE = '/pages/mine/user_payment/index'
const MEMBERSHIP = '/pages/member/vip_paid/index'

interface Kind {
  /** Where the back button leads from the only page. */
  backUrl: PageUrl
  pay(uni: string, choice: PayChoice): ReturnType<typeof payOrder>
  /** Where a payment ends, however it went. */
  target(result: { order_id: string; msg: string; totalPrice: PayChoice['amount'] }): PageUrl
}

const KINDS: Record<CashierKind, Kind> = {
  order: {
    backUrl: ORDER_LIST,
    pay: (uni, choice) =>
      payOrder({ uni, ...orderPayment(choice), quitUrl: pageUrl(PAY_RESULT, { order_id: uni }) }),
    target: ({ order_id, msg, totalPrice }) => pageUrl(PAY_RESULT, { order_id, msg, type: 3, totalPrice }),
  },
  recharge: {
    backUrl: RECHARGE,
    pay: (uni, { paytype }) => payRecharge({ uni, paytype, quitUrl: RECHARGE }),
    target: () => '/pages/ai/wallet',
  },
  vip: {
    backUrl: MEMBERSHIP,
    pay: (uni, { paytype }) => payMembership({ uni, paytype, quitUrl: MEMBERSHIP }),
    target: () => MEMBERSHIP,
  },
}

export const kindOf = (fromType: string) => Object.entries(KINDS).find(([name]) => name === fromType)?.[1]
