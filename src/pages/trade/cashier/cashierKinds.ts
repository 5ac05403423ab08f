import { getAiWallet } from '@/api/ai'
import { recordOf } from '@/api/client/reply'
import { getOrderDetail } from '@/api/trade/order'
import { payMembership, payOrder, payRecharge, type CashierKind } from '@/api/trade/payment'
import { isPurchaseKnown, mayBePaid, notePayment } from '@/features/membership/lastPurchase'
import { ORDER_LIST } from '@/features/order/orderPages'
import { pageUrl, type PageUrl } from '@/platform/navigation'
import { isOn } from '@/utils/values'
import { orderPayment, type PayChoice } from './payChoice'

const PAY_RESULT = '/pages/trade/order_pay_status/index'
const RECHARGE = '/pages/mine/user_payment/index'
const MEMBERSHIP = '/pages/member/vip_paid/index'

interface Kind {
  /** Where the back button leads from the only page. */
  backUrl: PageUrl
  pay(uni: string, choice: PayChoice): ReturnType<typeof payOrder>
  /** Where a payment ends, however it went. */
  target(result: { order_id: string; msg?: string; totalPrice?: PayChoice['amount'] }): PageUrl
  /** Whether the server knows that it is paid. */
  isPaid?(uni: string): Promise<boolean>
  /** Where it can't say so: what changes when the money has come. */
  funds?(): Promise<string>
  /** Keeps in mind that it may be paid, until the returned function is called. */
  notePayment?(uni: string): () => void
  /** Whether that was noted, and the app has ended since. */
  mayBePaid?(uni: string): boolean
}

const KINDS: Record<CashierKind, Kind> = {
  order: {
    backUrl: ORDER_LIST,
    pay: (uni, choice) =>
      payOrder({ uni, ...orderPayment(choice), quitUrl: pageUrl(PAY_RESULT, { order_id: uni }) }),
    target: ({ order_id, msg, totalPrice }) => pageUrl(PAY_RESULT, { order_id, msg, type: 3, totalPrice }),
    isPaid: (uni) =>
      getOrderDetail(uni)
        .then(recordOf)
        .then(({ paid }) => isOn(paid)),
  },
  recharge: {
    backUrl: RECHARGE,
    pay: (uni, { paytype }) => payRecharge({ uni, paytype, quitUrl: RECHARGE }),
    target: () => '/pages/ai/wallet',
    funds: async () => JSON.stringify((await getAiWallet()).data),
  },
  vip: {
    backUrl: MEMBERSHIP,
    pay: (uni, { paytype }) => payMembership({ uni, paytype, quitUrl: MEMBERSHIP }),
    target: () => MEMBERSHIP,
    isPaid: isPurchaseKnown,
    notePayment,
    mayBePaid,
  },
}

export const kindOf = (fromType: string) => Object.entries(KINDS).find(([name]) => name === fromType)?.[1]
