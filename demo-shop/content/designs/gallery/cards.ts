/*
 * Collects entry cards, goods lists, tabbed lists and free layouts for the gallery, most of them
 * once per style. Four functions build a group each, deriving settings from the style number where
 * there is one, and `cardGallery` joins the groups in a fixed order.
 */
import type { DiyBlock } from '@/api/content/diy'
import { GOODS } from '../../../catalogue/goods/seed'
import type { Shop } from '../../../core/shop'
import { entryCard, followBar, signInCard } from '../entryCards'
import { couponLayout, goodsLayout, greetingLayout } from '../freeLayouts'
import { tabbedGoods } from '../goodsBlocks'
import { block, checks, choice, color, image, num, select } from '../settings'

/**
 * Tone and colour belong together: tone 1 stands for a block's own colours. `tabbedLists` borrows
 * only the colour, as its tone follows the style.
 */
const ORANGE = { toneConfig: choice(1), bntBgColor: color('#FF9A56', '#F05828') }

/** The six styles, each with a department of its own. */
export const goodsLists = (): DiyBlock[] =>
  [2, 2, 3, 4, 1, 5].map((count, style) =>
    block('goodList', {
      styleConfig: choice(style),
      typeConfig: select(3),
      classList: { classVal: [[2, 3, 4, 5, 6, 1][style]] },
      numberConfig: num(count),
      checkboxInfo: checks(0, 1, 2, 3, 4),
      ...(style === 4 && { ...ORANGE, goodsPriceColor: color('#F05828') }),
    }),
  )

/**
 * Styles 1 and 3 get tone 1 and button style 1, the others 0. `decorateColor` is passed to all
 * five, whatever their tone.
 */
export const tabbedLists = (shop: Shop): DiyBlock[] =>
  [0, 1, 2, 3, 4].map((style) =>
    tabbedGoods(
      shop,
      {
        styleConfig: choice(style),
        slideConfig: choice(1),
        toneConfig: choice(style % 2),
        decorateColor: ORANGE.bntBgColor,
        bntStyleConfig: choice(style % 2),
        checkboxInfo: checks(0, 2),
      },
      2,
    ),
  )

/** All but the sign-in cards, the picture and the follow bar are drawn only by the home page. */
export const entryCards = (shop: Shop): DiyBlock[] => [
  signInCard(0),
  signInCard(1, { ...ORANGE, labelBgColor: color('#FFE9D6'), labelTxtColor: color('#F05828') }),
  block('hotspot', {
    picStyle: {
      ...image(shop, '/uploads/banners/seafood.png'),
      list: [
        {
          number: 1,
          starX: 355,
          starY: 0,
          areaWidth: 355,
          areaHeight: 320,
          link: `/pages/goods_details/index?id=${GOODS.salmon}`,
        },
      ],
    },
  }),
  followBar(shop),
  entryCard('trainZone', '跟着主厨，学做一桌好菜', '/pages/train/index'),
  entryCard('liveZone', '每晚八点，带你逛产地', ''),
  entryCard('shopApply', '把禾岚开到你家楼下', '/pages/merchant/shop_apply/index', {
    imgConfig: image(shop, '/uploads/stores/1.png'),
  }),
  block('memberCard'),
]

export const freeLayouts = (shop: Shop): DiyBlock[] => [greetingLayout(shop), couponLayout(), goodsLayout()]

/**
 * Each function is called with the shop; `goodsLists` takes no parameter and ignores it. The
 * groups add up to 8 + 6 + 5 + 3 = 22 blocks.
 */
export const cardGallery = (shop: Shop): DiyBlock[] =>
  [entryCards, goodsLists, tabbedLists, freeLayouts].flatMap((blocks) => blocks(shop))
