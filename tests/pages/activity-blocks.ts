/*
 * Page cases for the activity blocks of a designed page. Each address function publishes a
 * cut-down gallery into the shop it is given and returns the link to that design, so the design is
 * in place before the page opens.
 */
import { activityGallery } from '#demo/content/designs/gallery/activities'
import { DESIGN } from '#demo/content/designs/ids'
import { publishDesign } from '#demo/content/designs/state'
import type { Shop } from '#demo/core/shop'
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/** The gallery with only the blocks of these names. */
const galleryOf =
  (...names: string[]) =>
  (shop: Shop) => {
    // Blocks stay in gallery order whatever the order of the names, and a name that matches
    // nothing is dropped silently.
    const blocks = activityGallery(shop).filter(({ name }) => names.includes(name))
    // The cases share one design id, so each publication has to go into the shop of its own case.
    publishDesign(shop, DESIGN.gallery, blocks)
    return `${ROUTES.special}?id=${DESIGN.gallery}`
  }

export default [
  { name: 'offers-flash-sale', url: galleryOf('seckill'), shows: '距离结束' },
  { name: 'offers-bargain', url: galleryOf('bargain'), shows: '人正在参与' },
  { name: 'offers-group-buy', url: galleryOf('combination'), shows: '1286人拼团成功' },
  { name: 'offers-presale', url: galleryOf('presale'), shows: '进行中' },
  { name: 'offers-points-and-ranking', url: galleryOf('pointsMall', 'ranking'), shows: '800积分+0.00元' },
  { name: 'offers-coupons', as: 'shopper', url: galleryOf('coupon', 'newVip'), shows: '已领取' },
  { name: 'offers-articles', as: 'shopper', url: galleryOf('articleList'), shows: '凌晨四点的丹东' },
  {
    name: 'offers-user-card',
    as: 'distributor',
    url: galleryOf('userInfor', 'customerService'),
    shows: '5600/8000',
  },
] satisfies PageCase[]
