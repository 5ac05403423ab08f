/*
 * Sells and activates the paid tiers and lists what a member has and spends. Two ways lead to
 * `grantTier`: a purchase leaves an unpaid top-up that carries the grant as a callback, while a
 * card from a store grants at once. Both must pass `assertStepUp` first, so neither can sell a
 * tier that the user already has or has passed.
 */
import type { createMemberCard, getMemberCoupons } from '@/api/wallet/memberCentre'
import type { drawMemberCard, getMemberCardInfo } from '@/api/wallet/membership'
import type { ConsumptionRecord, getMoneyList } from '@/api/wallet/wallet'
import { userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { dayText, MINUTE, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { issueRecord } from '../../marketing/coupons/records'
import { coupons } from '../../marketing/coupons/state'
import { topUps } from '../../trade/payment/topUps'
import { entriesOf } from '../ledgers/state'
import { assertStepUp, CARD_CODES, grantTier, TIERS, usedCodes } from './state'
import { CLAUSE, memberRights } from './texts'

/** By the kind of a balance entry. */
const BILL_TYPES: Record<string, Pick<ConsumptionRecord, 'type' | 'type_name'>> = {
  order: { type: 1, type_name: '商城消费' },
  membership: { type: 7, type_name: '付费会员' },
  offline: { type: 8, type_name: '到店付款' },
}

export const membershipRoutes = [
  get<typeof getMemberCardInfo>('user/member/card/index', ({ shop, visitor }) => {
    // A guest and a user without a tier both end as '', which makes `held` 0; 'eatery' or
    // 'partner' makes it 1.
    const vip_type = (visitor && userById(shop, visitor).vip_type) || ''
    const held = Number(vip_type !== '')
    return {
      member_type: Object.values(TIERS),
      member_rights: memberRights(shop),
      member_explain: CLAUSE,
      is_get_free: {
        user_info: visitor ? { uid: visitor, vip_type, is_ever_level: held, is_money_level: held } : [],
      },
    }
  }),

  post<typeof createMemberCard>('user/member/card/create', (call) => {
    const { shop, uid } = call
    const tier =
      Object.values(TIERS).find(({ id }) => id === call.number('member_type')) ?? refuse('请选择会员卡')
    assertStepUp(shop, uid, tier)
    // Counts top-ups of whatever kind: an empty list gives HY260000000101, one with two entries
    // HY260000000103. It must be read before the push, and the numbers stay distinct as long as
    // the list doesn't shrink.
    const number = `HY${260_000_000_101 + topUps(shop).length}`
    topUps(shop).push({
      ...{ number, uid, kind: 'vip', amount: tier.pre_price, paid: false },
      deadline: now() + 30 * MINUTE,
      // Nothing is granted yet: the closure keeps the shop, user and tier until the top-up's
      // `grant` is called.
      grant: () => grantTier(shop, uid, tier),
    })
    return { order_id: number }
  }),

  post<typeof drawMemberCard>('user/member/card/draw', (call) => {
    const { shop, uid } = call
    const card = Object.values(CARD_CODES).find(({ code }) => code === call.text('member_card_code'))
    // An unknown number and a wrong password get the same answer, so the reply doesn't tell which
    // of the two failed.
    if (!card || card.password !== call.text('member_card_pwd')) refuse('卡号或卡密有误')
    if (usedCodes(shop).has(card.code)) refuse('该会员卡已被激活')
    // Has to come before the code is marked as used, or a holder who is refused here would lose
    // the card for nothing.
    assertStepUp(shop, uid, card.tier)
    usedCodes(shop).add(card.code)
    grantTier(shop, uid, card.tier)
    call.msg = '会员卡已激活'
  }),

  get<typeof getMemberCoupons>('user/member/coupons/list', (call) =>
    call
      .page(coupons(call.shop).issues.filter((issue) => issue.category === 2))
      .map((issue) => ({ ...issueRecord(call.shop, call.uid, issue), is_claimed: 0, quantity_count: 1 })),
  ),

  get<typeof getMoneyList<ConsumptionRecord>>('v2/user/money_list/9', (call) => {
    // Keeps outgoing entries only, with both ends of the time range included; without a `stop` the
    // range is open. A kind that BILL_TYPES lacks becomes type 0.
    const records = entriesOf(call.shop, call.uid, 'balance')
      .filter(({ pm, time }) => !pm && time >= call.number('start') && time <= call.number('stop', Infinity))
      .map(({ kind, mark, number, time }) => ({
        ...(BILL_TYPES[kind] ?? { type: 0, type_name: '其他' }),
        ...{ title: mark, price: number, day: dayText(time) },
      }))
    return { list: call.page(records) }
  }),
]
