import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import type { MemberCardInfo, MemberCardType } from '@/api/wallet/membership'
import { heldTier } from '@/features/membership/lastPurchase'
import { compareMoney, isPositive } from '@/utils/money'
import { toNumber } from '@/utils/values'

/** Undefined when the shop sells no tier. */
type Card = MemberCardType | undefined

/** The tiers on sale, in the order shown, with what holds where the server says nothing. */
const cardDisplayMap = new Map([
  [
    'eatery',
    {
      name: '美食体验馆 · 免费体验官',
      short: '体验官',
      unit: '永久',
      giftIntegral: 100,
      giftVoucher: 100,
      giftAmount: 100,
    },
  ],
  [
    'partner',
    {
      name: '团队合伙人 · VIP',
      short: '合伙人',
      unit: '永久',
      giftIntegral: 1000,
      giftVoucher: 1000,
      giftAmount: 1000,
    },
  ],
])

export function cardDisplay(card: Card) {
  const tier = cardDisplayMap.get(card?.type ?? '')
  return {
    ...{ short: card?.title || '会员', unit: '期', giftIntegral: 0, giftVoucher: 0, giftAmount: 0 },
    ...tier,
    name: card?.title || tier?.name || '会员',
  }
}

export const payPrice = (card: Card): number =>
  toNumber(isPositive(card?.pre_price) ? card?.pre_price : card?.price)

/** What is on sale, and where the viewer stands in it. */
export function membershipOf(info: MemberCardInfo | undefined) {
  const viewer = recordOrNull(recordOrNull(info?.is_get_free)?.user_info) ?? {}
  const cards = recordsOf(info?.member_type)
  const paidCards = [...cardDisplayMap.keys()].flatMap((tier) => cards.filter(({ type }) => type === tier))
  const tier = heldTier(info)
  const isMember = tier !== undefined
  const myCard = cardOfTier(paidCards, tier)
  const upgradeCards = isMember
    ? paidCards.filter((card) => compareMoney(payPrice(card), payPrice(myCard)) > 0)
    : []
  const uid = toNumber(viewer.uid)
  return {
    paidCards,
    isMember,
    myCard,
    upgradeCard: upgradeCards[0],
    memberNo: uid ? String(uid).padStart(6, '0') : '',
  }
}

/** The first card of a tier, or else the first of all. */
export const cardOfTier = (cards: MemberCardType[], tier: string | undefined): Card =>
  cards.find(({ type }) => type === tier) ?? cards[0]

/** A text such as "0.00" switches a gift off; the number 0 only says that none was set. */
const ownOr = (own: Money | undefined, fallback: number) => toNumber(own || fallback)

export function giftItems(card: MemberCardType, isMember: boolean) {
  const { giftAmount, giftVoucher, giftIntegral } = cardDisplay(card)
  return [
    {
      label: '现场礼品',
      amount: ownOr(card.gift_amount, giftAmount),
      unit: '元',
      icon: '/static/images/vip_gift/gift_box_v2.png',
      note: isMember ? '已生成核销单，凭核销码到门店领取' : '到店领取，开通后自动生成核销单，凭核销码领取',
    },
    {
      label: '商城购物红包',
      amount: ownOr(card.voucher_amount, giftVoucher),
      unit: '元',
      icon: '/static/images/vip_gift/gift_redpacket_v2.png',
      note: '下单可直接抵扣，1 元抵 1 元，不可提现、不找零',
    },
    {
      label: '商城积分',
      amount: ownOr(card.integral_amount, giftIntegral),
      unit: '',
      icon: '/static/images/vip_gift/gift_points_v2.png',
      note: '可在积分商城兑换商品',
    },
  ].filter(({ amount }) => amount > 0)
}
