import type { MemberDesign, MenuDesign, OrderDesign, PosterDesign } from '@/api/account/userCentre'
import { defineState } from '../../core/shop'

interface Design {
  member: MemberDesign
  order: OrderDesign
  menu: MenuDesign
  poster: PosterDesign
}

/** The user centre's design, without the menu's entries (`menu.ts`). Tests change the styles to draw the other variants. */
export const centreDesign = defineState((shop): Design => ({
  member: { style: 2, per_show_type: 0, property: [0, 1, 2, 3, 6, 9, 11] },
  order: { style: 1 },
  menu: {
    is_show: 1,
    style: 1,
    title: '我的服务',
    copyUrl: 'https://www.helan.example/',
  },
  poster: {
    is_show: 1,
    list: [
      { pic: shop.url('/uploads/posters/fruit.png'), url: '/pages/trade/goods_list/index' },
      { pic: shop.url('/uploads/posters/gift.png'), url: '/pages/trade/goods_search/index' },
      // The app drops the level centre from the menu, so a poster leads there.
      { pic: shop.url('/uploads/posters/member.png'), url: '/pages/merchant/user_vip/index' },
    ],
  },
}))
