import type { Coupon } from '@/api/marketing/coupon'
import { openPage, type PageUrl } from '@/platform/navigation'
import type { QueryInput } from '@/platform/query'
import { toNumber } from '@/utils/values'
import { discountRate, isAmountCoupon, type CouponTerms } from './couponTexts'

/** For each screen with a "去使用": where its rows keep the issue's id and a category's title. */
const CALLERS = {
  mine: { issueId: 'cid', categoryTitle: 'category_name', namesThreshold: true },
  centre: { issueId: 'id', categoryTitle: 'coupon_title', namesThreshold: false },
  details: { issueId: 'id', categoryTitle: 'coupon_title', namesThreshold: true },
  member: { issueId: 'id', categoryTitle: 'category_name', namesThreshold: false },
} as const

export type CouponCaller = keyof typeof CALLERS

/** What the goods list writes on its coupon band: "满100减10", "满200打8.5折". */
function bandText(coupon: CouponTerms): string {
  const threshold = toNumber(coupon.use_min_price)
  if (!threshold) return '无门槛'
  const saving = isAmountCoupon(coupon) ? `减${toNumber(coupon.coupon_price)}` : `打${discountRate(coupon)}折`
  return `满${threshold}${saving}`
}

/** Where a coupon is spent. A brand beats chosen goods, and these beat a category. */
export function couponUseRoute(coupon: Coupon, caller: CouponCaller): { url: PageUrl; query: QueryInput } {
  const { issueId, categoryTitle, namesThreshold } = CALLERS[caller]
  const goodsList = (filter?: QueryInput) => ({
    url: '/pages/trade/goods_list/index' as const,
    query: {
      title: '默认',
      ...filter,
      couponId: coupon[issueId],
      couponIssueType: coupon.coupon_issue_type,
      useMinPrice: namesThreshold ? bandText(coupon) : undefined,
    },
  })
  const productId = String(coupon.product_id ?? '')

  if (toNumber(coupon.brand_id)) return goodsList({ brandId: coupon.brand_id })
  if (productId.includes(',')) return goodsList({ productId })
  if (productId && productId !== '0') return { url: '/pages/goods_details/index', query: { id: productId } }
  if (!toNumber(coupon.category_id)) return goodsList()
  const level = toNumber(coupon.category_type) === 1 ? 'cid' : 'sid'
  return goodsList({ [level]: coupon.category_id, title: coupon[categoryTitle] })
}

/** "去使用": takes the shopper to the goods that the coupon covers. */
export function useCoupon(coupon: Coupon, caller: CouponCaller): void {
  const { url, query } = couponUseRoute(coupon, caller)
  openPage(url, query)
}
