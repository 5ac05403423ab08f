import type { MemberCardType } from '@/api/wallet/membership'
import { userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import { placeOrder, settleOrder } from '../../trade/orders/state'
import { book } from '../ledgers/state'
import { giftOrder } from './gift'

type Tier = Required<MemberCardType>

/** The cheaper one comes first. */
export const TIERS = {
  eatery: {
    ...{ id: 1, type: 'eatery', title: 'SVIP体验官', price: '199.00', pre_price: '99.00' },
    ...{ gift_amount: '68.00', voucher_amount: '30.00', integral_amount: 300 },
  },
  partner: {
    ...{ id: 2, type: 'partner', title: 'SVIP合伙人', price: '599.00', pre_price: '399.00' },
    ...{ gift_amount: '298.00', voucher_amount: '150.00', integral_amount: 5000 },
  },
} satisfies Record<string, Tier>

/** Cards that are handed out in the stores. */
export const CARD_CODES = {
  eatery: { code: 'HL20260001', password: '135790', tier: TIERS.eatery },
  partner: { code: 'HL20260002', password: '975310', tier: TIERS.partner },
}

/** The numbers of those that have been activated. */
export const usedCodes = defineState(() => new Set<string>())

/** Refuses a tier that would be no step up for the user. */
export function assertStepUp(shop: Shop, uid: number, tier: Tier): void {
  const ranks = Object.keys(TIERS)
  if (ranks.indexOf(userById(shop, uid).vip_type ?? '') >= ranks.indexOf(tier.type))
    refuse('您已是该档或更高档会员')
}

/** Makes a user a holder for good, and pays out the tier's gifts. */
export function grantTier(shop: Shop, uid: number, tier: Tier): void {
  Object.assign(userById(shop, uid), {
    ...{ vip_type: tier.type, is_money_level: 1, pay_vip_status: 1 },
    ...{ pay_vip_level_name: tier.title, pay_vip_forever: 1, pay_vip_discount: 90 },
  })
  book(shop, uid, 'points', tier.integral_amount, { kind: 'membership', mark: '开通会员赠送积分' })
  book(shop, uid, 'voucher', tier.voucher_amount, { kind: 'membership', mark: '开通会员赠送购物红包' })
  const { bill, details } = giftOrder(shop, uid)
  settleOrder(shop, placeOrder(shop, uid, bill, details).order_id, 'yue')
}
