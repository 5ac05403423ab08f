import { ACCOUNTS } from '../../account/users/state'
import type { Product } from '../../catalogue/goods/product'
import { GOODS, mallId } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { DAY, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'

export interface CouponIssue {
  id: number
  coupon_title: string
  /** 1 an amount off, 2 a discount. */
  coupon_type: number
  /** The amount, or the percentage left to pay. */
  coupon_price: string
  use_min_price: string
  /** The scope: 0 all goods, 1 a category, 2 chosen goods, 3 a brand. */
  type: number
  /** The category, the goods or the brand of the scope. */
  targets: number[]
  /** 1 ordinary, 2 for SVIP members. */
  category: number
  /** Days of validity after receiving. */
  coupon_time: number
  /** An "open" issue can be taken anywhere, a "member" one on the members' page; the others are handed out. */
  source: 'open' | 'member' | 'newcomer' | 'gift'
  remaining: number
  /** For how many more days it can be taken. */
  daysLeft: number
}

export interface HeldCoupon {
  id: number
  uid: number
  issue: CouponIssue
  used: boolean
  /** Unix seconds. */
  addTime: number
  endTime: number
}

/** Issue ids. Held coupons count from 101, so that one is never taken for the other. */
export const COUPONS = {
  everything: 1,
  produce: 2,
  salmon: 3,
  brand: 4,
  member: 5,
  newcomer: 6,
  gift: 7,
  bigOrder: 8,
  memberDiscount: 11,
  memberSeafood: 12,
  pointsSmall: 21,
  pointsDiscount: 22,
  pointsSalmon: 23,
  pointsLarge: 24,
}

const issue = (
  id: number,
  coupon_title: string,
  value: number,
  threshold: number,
  fields: Partial<CouponIssue> = {},
): CouponIssue => ({
  id,
  coupon_title,
  coupon_type: 1,
  coupon_price: value.toFixed(2),
  use_min_price: threshold.toFixed(2),
  type: 0,
  targets: [],
  category: 1,
  coupon_time: 15,
  source: 'open',
  remaining: 500,
  daysLeft: 30,
  ...fields,
})

const seedIssues = () => [
  issue(COUPONS.everything, '全场满59减5', 5, 59),
  issue(COUPONS.produce, '新鲜果蔬满39减6', 6, 39, { type: 1, targets: [1], coupon_time: 7, daysLeft: 3 }),
  issue(COUPONS.salmon, '海鲜尝鲜券', 15, 88, { type: 2, targets: [GOODS.salmon, GOODS.shrimp] }),
  issue(COUPONS.brand, '青草坡品牌8.5折券', 85, 100, { coupon_type: 2, type: 3, targets: [3] }),
  issue(COUPONS.member, 'SVIP专享满99减20', 20, 99, { category: 2, coupon_time: 30 }),
  issue(COUPONS.newcomer, '新人无门槛券', 8, 0, { source: 'newcomer' }),
  issue(COUPONS.gift, '回购满49减10', 10, 49, { source: 'gift' }),
  issue(COUPONS.bigOrder, '囤货满299减40', 40, 299),
  issue(COUPONS.memberDiscount, '会员日全场8.8折', 88, 0, { source: 'member', category: 2, coupon_type: 2 }),
  issue(COUPONS.memberSeafood, '会员海鲜满168减25', 25, 168, {
    source: 'member',
    category: 2,
    type: 1,
    targets: [3],
  }),
  issue(COUPONS.pointsSmall, '买菜立减券', 3, 0, { source: 'gift' }),
  issue(COUPONS.pointsDiscount, '全场9折券', 90, 68, { source: 'gift', coupon_type: 2 }),
  issue(COUPONS.pointsSalmon, '三文鱼专享券', 12, 79, { source: 'gift', type: 2, targets: [GOODS.salmon] }),
  issue(COUPONS.pointsLarge, '家宴满199减30', 30, 199, { source: 'gift', coupon_time: 30, remaining: 60 }),
]

const copyOf = (issue: CouponIssue, id: number, uid: number, addTime: number): HeldCoupon => ({
  id,
  uid,
  issue,
  used: false,
  addTime,
  endTime: addTime + issue.coupon_time * DAY,
})

/** The shopper holds three coupons to use, one used and one expired. */
export const coupons = defineState(() => {
  const issues = seedIssues()
  const copies = [
    { cid: COUPONS.everything, daysAgo: 2 },
    { cid: COUPONS.produce, daysAgo: 1 },
    { cid: COUPONS.brand, daysAgo: 3 },
    { cid: COUPONS.newcomer, daysAgo: 12, used: true },
    { cid: COUPONS.gift, daysAgo: 40 },
  ]
  const held = copies.flatMap(({ cid, daysAgo, used = false }, i) =>
    issues
      .filter(({ id }) => id === cid)
      .map((issue) => ({ ...copyOf(issue, 101 + i, ACCOUNTS.shopper.uid, now() - daysAgo * DAY), used })),
  )
  return { issues, held }
})

export const issueById = (shop: Shop, id: number): CouponIssue =>
  coupons(shop).issues.find((issue) => issue.id === id) ?? refuse('优惠券不存在')

export const openIssues = (shop: Shop): CouponIssue[] =>
  coupons(shop).issues.filter((issue) => issue.source === 'open')

/** A user can take it with a tap: anywhere, or on the members' coupon page. */
export const isOffered = ({ source }: CouponIssue): boolean => source === 'open' || source === 'member'

export const heldCoupons = (shop: Shop, uid: number): HeldCoupon[] =>
  coupons(shop).held.filter((coupon) => coupon.uid === uid)

export const isUsable = (coupon: HeldCoupon): boolean => !coupon.used && coupon.endTime > now()

export const usableCoupons = (shop: Shop, uid: number): HeldCoupon[] =>
  heldCoupons(shop, uid).filter(isUsable)

export function grantCoupon(shop: Shop, uid: number, issue: CouponIssue): HeldCoupon {
  const { held } = coupons(shop)
  const coupon = copyOf(issue, 101 + held.length, uid, now())
  held.push(coupon)
  issue.remaining--
  return coupon
}

export function couponCovers({ type, targets }: CouponIssue, product: Product): boolean {
  const ids = [[], product.cate_ids, [mallId(product)], [product.brand_id]][type] ?? []
  return type === 0 || ids.some((id) => targets.includes(id))
}

/** What a coupon takes off the amount of the goods it covers, in yuan; 0 below its threshold. */
export function couponSaving(issue: CouponIssue, amount: number): number {
  if (amount < Number(issue.use_min_price)) return 0
  const value = Number(issue.coupon_price)
  return issue.coupon_type === 1 ? Math.min(value, amount) : Math.round(amount * (100 - value)) / 100
}
