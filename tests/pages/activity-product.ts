/*
 * Page cases for a product opened through an activity. Some addresses are fixed by a product id,
 * while others are functions, because the entry id or the running flash sale has to come from the
 * shop of the case.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import type { Picture } from '#demo/catalogue/goods/table'
import type { Shop } from '#demo/core/shop'
import { activityOf, entryId, runFlashSale } from '../support/activities'
import { tapping, type PageCase } from '../support/pages'

/**
 * Looks the entry id up when the case runs, not when this module loads, as no shop exists before
 * then.
 */
const entry = (type: number, picture: Picture) => (shop: Shop) => activityOf(type, entryId(shop, picture))

const milk = { url: (shop: Shop) => runFlashSale(shop, 'milk'), as: 'shopper' } as const

export default [
  { name: 'offer-flash-sale', ...milk, shows: '距秒杀结束还剩' },
  { name: 'offer-flash-sale-upcoming', url: entry(1, 'beef'), shows: '即将开始' },
  { name: 'offer-group-buy', url: entry(3, 'nuts'), shows: '2人团' },
  { name: 'offer-groups', url: entry(3, 'honey'), act: (app) => app.scroll(600), shows: '拼团玩法' },
  { name: 'offer-points', url: activityOf(4, GOODS.pointsHoney), shows: '已兑换' },
  { name: 'offer-presale', url: activityOf(6, GOODS.presale), shows: '预售结束后3天内发货' },
  { name: 'offer-presale-ended', url: activityOf(6, GOODS.presaleEnded), shows: '已结束' },
  { name: 'offer-newcomer', url: entry(7, 'yogurt'), shows: '到手价' },
  { name: 'offer-popup', ...milk, act: tapping('立即购买'), shows: '配送方式' },
  {
    name: 'offer-poster',
    ...milk,
    // Waits for the poster image after the tap, so the screen isn't judged while the poster is
    // still missing.
    act: (app) => app.tap('分享商品').then(() => app.page.getByAltText('商品海报').waitFor()),
    shows: '分享朋友圈',
  },
] satisfies PageCase[]
