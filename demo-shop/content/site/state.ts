import type {
  BrokerageSetting,
  CategoryDesign,
  FloatingMenuSetting,
  OpenAdvert,
  ProductDesign,
} from '@/api/content/site'
import { defineState, type Shop } from '../../core/shop'

export const SITE_NAME = '禾岚食品优选'

/** What the shop's owner sets in the back office. Tests change it in place. */
interface Site {
  theme: number
  navigation: number
  /** Ready to show, but switched off until its `status` is 1. */
  advert: OpenAdvert
  floatingMenu: FloatingMenuSetting
  productDesign: ProductDesign
  categoryDesign: CategoryDesign
  productVideo: boolean
  brokerage: BrokerageSetting
}

const icon = (shop: Shop, name: string) => shop.url(`/uploads/icons/${name}.png`)

export const site = defineState<Site>((shop) => ({
  theme: 2,
  navigation: 1,
  advert: {
    status: 0,
    type: 'pic',
    value: [
      { img: shop.url('/uploads/adverts/1.png'), link: '/pages/goods_details/index?id=1' },
      { img: shop.url('/uploads/adverts/2.png'), link: '' },
    ],
    video_link: '',
    time: 5,
    interval_time: 2,
  },
  floatingMenu: {
    is_show: 1,
    index: 2,
    // Clear of 规则 on the points page, and of the checkout’s buttons. No height is clear on every screen.
    shifting: 57.5,
    main_ago_image: icon(shop, 'apps-2-line'),
    main_after_image: icon(shop, 'close-line'),
    button: [
      { img: icon(shop, 'home-5-line'), url: '/pages/index/index' },
      { img: icon(shop, 'search-line'), url: '/pages/trade/goods_search/index' },
      { img: icon(shop, 'user-3-line'), url: '/pages/user/index' },
    ],
  },
  productDesign: {
    navList: [0, 1, 2, 3, 4],
    openShare: 1,
    pictureConfig: 0,
    swiperDot: 1,
    showPrice: [0, 1],
    isOpen: [0, 1, 2],
    showSvip: 1,
    showSpread: 1,
    spreadScope: 1,
    showRank: 1,
    showService: [0, 1, 2, 3, 4],
    showReply: 1,
    replyNum: 3,
    showMatch: 1,
    matchNum: 3,
    showRecommend: 1,
    recommendNum: 12,
    menuList: [0, 1, 2, 3],
    // No tap of the app leads to its cart, so nothing is offered for it.
    showCart: 0,
  },
  categoryDesign: { level: 2, index: 0 },
  productVideo: true,
  brokerage: { brokerage_func_status: 1, store_brokerage_statu: 1, store_brokerage_price: '299.00' },
}))

/** Whether goods can be put into the cart: the details read `showCart`, and the lists `cart_button`. */
export const offersCart = (shop: Shop) => site(shop).productDesign.showCart !== 0
