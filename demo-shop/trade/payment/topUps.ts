/*
 * Holds the recharges and memberships that wait at the cashier and lets their owners pay for them.
 * Both kinds share one list and one pair of routes, built by routesOf. What differs is in each
 * entry's grant, which pay reaches through settle when the money has arrived.
 */
import type * as api from '@/api/trade/payment'
import { ACCOUNTS, userById, type User } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { MINUTE, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { book } from '../../money/ledgers/state'
import { grantTier, TIERS } from '../../money/membership/state'
import { pay } from './state'

/** A recharge or a membership that waits at the cashier. */
interface TopUp {
  number: string
  kind: 'recharge' | 'vip'
  uid: number
  amount: string
  deadline: number
  paid: boolean
  /** What the user gets for it. */
  grant(user: User): void
}

/** The numbers of the shopper's seeded ones. */
export const TOP_UPS = { recharge: 'CZ260000000101', vip: 'HY260000000101' }

/**
 * The grants close over this shop, so each shop's entries credit its own users. New recharges are
 * pushed to the same list.
 */
export const topUps = defineState((shop): TopUp[] => {
  const waiting = { uid: ACCOUNTS.shopper.uid, deadline: now() + 30 * MINUTE, paid: false }
  return [
    {
      ...{ ...waiting, number: TOP_UPS.recharge, kind: 'recharge', amount: '50.00' },
      grant: ({ uid }) =>
        book(shop, uid, 'compute', 500, { kind: 'recharge', mark: '算力充值', link: TOP_UPS.recharge }),
    },
    {
      ...{ ...waiting, number: TOP_UPS.vip, kind: 'vip', amount: '99.00' },
      grant: ({ uid }) => grantTier(shop, uid, TIERS.eatery),
    },
  ]
})

/**
 * Owner, kind and number must all match, so a membership's number is not found on the recharge
 * routes.
 */
const asked = (call: Call, kind: TopUp['kind']) =>
  topUps(call.shop).find(
    (topUp) => topUp.uid === call.uid && topUp.kind === kind && topUp.number === call.text('uni'),
  ) ?? refuse('订单不存在')

function routesOf(kind: TopUp['kind'], payPath: string) {
  return [
    get<typeof api.getCashierInfo>(`order/cashier/:uni/${kind}`, (call) => {
      const { amount, deadline } = asked(call, kind)
      const { now_money } = userById(call.shop, call.uid)
      // yue_pay_status is 1 for a membership and 0 for a recharge, in line with the check on
      // payment below.
      return { now_money, pay_price: amount, invalid_time: deadline, yue_pay_status: Number(kind === 'vip') }
    }),

    post<typeof api.payRecharge>(payPath, (call) => {
      const topUp = asked(call, kind)
      // Checked before pay, which would itself accept yue or a combination and so let a recharge
      // be bought with the balance. Offline payment of a membership is refused by pay, as no
      // awaitOffline is given.
      if (kind === 'recharge' && !['weixin', 'alipay'].includes(call.text('paytype')))
        refuse('不支持该支付方式')
      return pay(call, {
        amount: topUp.amount,
        // Only a membership can be paid from the balance.
        reason: { kind: 'membership', mark: '余额支付购买会员' },
        assertOpen: () => topUp.paid && refuse('订单已支付'),
        settle() {
          // Set together with the grant, so that assertOpen refuses a second payment, such as a
          // late confirmation of another trade for the same top-up.
          topUp.paid = true
          topUp.grant(userById(call.shop, topUp.uid))
        },
      })
    }),
  ]
}

export const topUpRoutes = [
  ...routesOf('recharge', 'recharge/pay'),
  ...routesOf('vip', 'user/member/card/pay'),
]
