/*
 * Shows the promotional and member blocks in each of their styles, one after another. The helpers
 * derive their settings from a style number, and `activityGallery` runs the numbers through them
 * and joins the results into one flat list. Defaults come from the shared builders, such as
 * `framedHeader` and `couponBlock`; what is set here is spread after them and wins.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../../core/shop'
import {
  ACTIVITY_NAMES,
  activityBlock,
  activityPicture,
  couponBlock,
  EMBER,
  framedHeader,
  GLOW,
  rankingBlock,
} from '../activityBlocks'
import { block, checks, choice, color, image, num, select } from '../settings'

/** Every other style is shown in colours of its own. */
const toneOf = (style: number) => ({ toneConfig: choice(style % 2) })

/** Each goods style, under each of the four headers in turn. */
const framedActivities = (shop: Shop) =>
  ACTIVITY_NAMES.flatMap((name) =>
    [2, 2, 3, 6].map((count, style) =>
      activityBlock(shop, name, {
        ...toneOf(style),
        goodStyleConfig: choice(style),
        numberConfig: num(count),
        styleConfig: choice(style % 2),
        titleConfig: choice(style < 2 ? 1 : 0),
        titleColor: color(style % 2 ? '#fff' : '#282828'),
      }),
    ),
  )

/**
 * The order of the spreads matters, because `styleConfig`, `titleConfig` and `imgBgConfig` from
 * `framedHeader` are replaced below. Style 1 gets tone 1 and `styleConfig` 0; styles 0 and 2 get
 * the reverse. `imgConfig` keeps the `-white` picture, and `imgConfig2` adds the one without that
 * ending.
 */
const pointsMall = (shop: Shop, style: number) =>
  block('pointsMall', {
    ...framedHeader(shop, 'pointsMall', '积分兑好礼'),
    ...toneOf(style),
    numberConfig: num(6),
    goodStyleConfig: choice(style),
    styleConfig: choice(style === 1 ? 0 : 1),
    titleConfig: choice(0),
    imgConfig2: activityPicture(shop, 'pointsMall'),
    imgBgConfig: activityPicture(shop, 'header-green'),
    moduleColor: color('#10543C', '#10543C'),
    moduleColor2: color('#fff', '#fff'),
    priceBgColor: color(GLOW, EMBER),
    goodsPriceColor: color('#fff'),
    goodsPriceColor2: color(EMBER),
    goodsUnitPriceColor: color('#fff'),
    goodsUnitPriceColor2: color('#666'),
    goodsNameColor: color('#282828'),
    goodsNameColor2: color('#fff'),
  })

/**
 * Style 0 ticks five entries and any other style three, so 4 and 5 appear in the first card only.
 */
const userCard = (shop: Shop, style: number) =>
  block('userInfor', {
    ...toneOf(style),
    styleConfig: choice(style),
    checkboxInfo: style ? checks(0, 1, 2) : checks(0, 1, 2, 4, 5),
    logoConfig: image(shop),
    userColor: color('#282828'),
    numColor: color('#282828'),
    titleColor: color('#999'),
    progressNumColor: color('#999'),
    progressBgColor: color('#FFE9DC'),
    progressColor: color(GLOW, EMBER),
  })

/**
 * One number drives the tones of the block, its coupons and its goods together with the style.
 * Called with 0 and 1 they are all 0 or all 1, so the two blocks show the default and the changed
 * colours without mixing them.
 */
const newcomerOffer = (style: number) =>
  block('newVip', {
    ...toneOf(style),
    toneCouponConfig: choice(style),
    toneGoodsConfig: choice(style),
    styleConfig: choice(style),
    checkboxInfo: checks(0, 1, 2),
    moduleColor: color(GLOW, EMBER),
    integralTxtColor: color(EMBER),
    bntColor: color(GLOW, EMBER),
    couponMoneyColor: color(EMBER),
    couponBgColor2: color('#FFF1E8'),
    bntBgColor: color(EMBER, GLOW),
    spacingConfig2: num(6),
  })

/**
 * Style 0 selects 1 and asks for one article, style 1 selects 2 and asks for two, style 2 selects
 * 3 and asks for two again. Only style 1 gets `nameConfig` 1.
 */
const articleList = (style: number) =>
  block('articleList', {
    selectConfig: select(style + 1),
    numConfig: num(style ? 2 : 1),
    styleConfig: choice(style),
    bgColor: color('#fff', '#fff'),
    nameColor: color('#282828'),
    nameConfig: choice(style % 2),
    checkboxList: checks(0, 1, 2),
    statisticColor: color('#999'),
    timeColor: color('#999'),
    browseColor: color('#999'),
    likeColor: color(EMBER),
  })

/**
 * `link` has to sit beside the image's own fields, hence the spread inside `logoConfig`.
 */
const serviceButton = (shop: Shop) =>
  block('customerService', {
    logoConfig: { ...image(shop, '/uploads/icons/customer-service-2-fill.png'), link: '' },
    buttonConfig: choice(1),
    topConfig: num(75),
    locationConfig: choice(1),
  })

/**
 * Yields 34 blocks, 16 of them framed activities. In the rankings the tone rises with the style
 * while `titleConfig` falls from 1 to 0, so the two blocks differ in both. `newcomerOffer` and
 * `articleList` can be handed to `map` directly because they take the style alone; the helpers
 * that need the shop are wrapped in an arrow function.
 */
export const activityGallery = (shop: Shop): DiyBlock[] => [
  ...framedActivities(shop),
  ...[0, 1, 2].map((style) => pointsMall(shop, style)),
  ...[0, 1].map((style) => rankingBlock(shop, style, { ...toneOf(style), titleConfig: choice(1 - style) })),
  ...[0, 1].map((style) => userCard(shop, style)),
  ...[0, 1, 2, 3, 4].map((style) => couponBlock(style, toneOf(style))),
  ...[0, 1].map(newcomerOffer),
  ...[0, 1, 2].map(articleList),
  serviceButton(shop),
]
