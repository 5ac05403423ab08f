/*
 * Serves the data behind a design's cards: the sign-in week, the channel, goods and coupons. The
 * goods and coupon routes filter by the ids in the call, take one page, and build records for that
 * page only.
 */
import type * as api from '@/api/content/diyCards'
import { listItem } from '../../catalogue/goods/records'
import { listedProducts } from '../../catalogue/goods/state'
import { get } from '../../core/routes'
import { issueRecord } from '../../marketing/coupons/records'
import { openIssues } from '../../marketing/coupons/state'
import { SIGN_REWARD, signWeek, STREAK_BONUS } from '../../money/daily-sign/state'
import { qrPicture } from '../../pictures/inline'

/**
 * An empty `asked` means no filter, so everything passes. Otherwise one common id is enough: asked
 * for [2, 3], a product in [3, 11] passes.
 */
const isAmong = (asked: number[], ids: number[]) => !asked.length || ids.some((id) => asked.includes(id))

/** What the entry cards and the free layouts of a design ask for. */
export const cardRoutes = [
  get<typeof api.getSignSummary>('diy/sign', (call) => ({
    sign_give_point: SIGN_REWARD.points,
    nextContinuousSignRewardList: [STREAK_BONUS],
    signList: [signWeek(call.shop, call.visitor)],
  })),

  get<typeof api.getStoreChannel>('store/wx_channels', (call) => ({
    has: 1,
    name: '禾岚鲜生活',
    qr: qrPicture(call.shop.url('/channel')),
    notice: '',
  })),

  get<typeof api.getLayoutGoods>('diy/theme_product', (call) => {
    // Both tests have to pass: `ids` and `cate_ids` given together narrow the choice, they don't
    // add up.
    const goods = listedProducts(call.shop).filter(
      ({ id, cate_ids }) => isAmong(call.ids('ids'), [id]) && isAmong(call.ids('cate_ids'), cate_ids),
    )
    return call.page(goods).map((product) => ({ ...listItem(product) }))
  }),

  get<typeof api.getLayoutCoupons>('diy/theme_coupon', (call) => {
    const issues = openIssues(call.shop).filter(({ id }) => isAmong(call.ids('ids'), [id]))
    // `status` follows the spread, so it is 1 whatever `issueRecord` worked out for this visitor.
    return call.page(issues).map((issue) => ({ ...issueRecord(call.shop, call.visitor, issue), status: 1 }))
  }),
]
