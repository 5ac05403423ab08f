/*
 * Lists page cases for salons, sign-ups, write-off codes and the lottery: an address, a text to
 * look for and, where needed, an account or an action. Addresses are mostly fixed strings, but two
 * rows use a function that changes the demo shop first and returns the address afterwards. The
 * export then merges a default account into the rows.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { grantDraw, LOTTERIES } from '#demo/marketing/lottery/state'
import { SALONS } from '#demo/marketing/salon/events'
import { SIGNUPS, signups } from '#demo/marketing/salon/state'
import { ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const CODES = `${ROUTES.mySignups}?view=code`

const rows: PageCase[] = [
  { name: 'events-salons', url: ROUTES.salons, shows: '西湖龙井品鉴会' },
  { name: 'events-offline', url: ROUTES.offlineEvents, shows: '已报名 8 人' },
  { name: 'events-details', url: `${ROUTES.salon}?id=${SALONS.seafood}`, shows: '余位 12 / 20' },
  { name: 'events-details-missing', url: ROUTES.salon, shows: '活动不存在或已下架' },
  { name: 'events-signup', url: `${ROUTES.salonSignup}?id=${SALONS.seafood}`, shows: '银卡会员' },
  { name: 'events-signups', url: ROUTES.mySignups, shows: '林朵朵' },
  { name: 'events-code', url: CODES, shows: '本码可核销 1 人次' },
  { name: 'events-code-used', url: `${CODES}&sign=${SIGNUPS.writtenOff}`, shows: '已申请开票' },
  {
    name: 'events-code-progress',
    url(shop) {
      // `splice` cuts the list in place from index 3, so at most the first three sign-ups remain
      // for the code view. Working on a copy would leave the shop as it was.
      signups(shop).splice(3)
      return CODES
    },
    shows: '待支付 · ￥136.00',
  },
  { name: 'events-code-none', url: CODES, as: 'newcomer', shows: '暂无可用核销码，报名成功后生成' },
  { name: 'events-wheel', url: ROUTES.wheel, shows: '你获得 3次 抽奖机会' },
  { name: 'events-wheel-rules', url: ROUTES.wheel, act: tapping('抽奖规则'), shows: '奖品不可折现' },
  { name: 'events-wheel-draws', url: ROUTES.wheel, act: tapping('抽奖记录'), shows: '获奖时间' },
  { name: 'events-prizes', url: ROUTES.prizes, shows: '曲奇一盒' },
  { name: 'events-prizes-claim', url: ROUTES.prizes, act: tapping('去领取'), shows: '商城配送' },
  {
    name: 'events-review-lottery',
    url(shop) {
      // The draw is granted to the shopper's uid, the same account the export signs in by default;
      // for another account the remaining chance would not be this one.
      grantDraw(shop, ACCOUNTS.shopper.uid, LOTTERIES.review)
      return `${ROUTES.reviewLottery}?type=4&order_id=${ORDERS.done}`
    },
    shows: '剩余 1 次机会',
  },
]

/**
 * The default stands before the spread, so a row's own `as` wins: `events-code-none` stays
 * `newcomer`.
 */
export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
