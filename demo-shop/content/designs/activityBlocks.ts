/*
 * Builds the promotional blocks of a design: the framed activities, the coupons and the ranking,
 * with two ready presets of the activities. Settings are merged by spreading, so the later value
 * wins: `activityBlock` takes the header first, then the settings shared by the activities, then
 * those from `ACTIVITIES`, and the caller's `overrides` last. A change in `framedHeader` therefore
 * reaches the blocks that don't set that key again.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../core/shop'
import { block, checks, choice, color, corners, font, image, num, text, type Overrides } from './settings'

export const EMBER = '#F05828'
export const GLOW = '#FF9A56'

/**
 * Takes the file's name without its extension: `seckill-white` leads to
 * `/uploads/activities/seckill-white.png`.
 */
export const activityPicture = (shop: Shop, name: string) => image(shop, `/uploads/activities/${name}.png`)

/** A bold title on a pale wash, ready to be switched to pictures by `styleConfig` and `titleConfig`. */
export const framedHeader = (shop: Shop, name: string, title: string, wash = '#FFEFE4') => ({
  styleConfig: choice(0),
  headerBgColor: color(wash, '#fff'),
  imgBgConfig: activityPicture(shop, 'header-orange'),
  titleConfig: choice(1),
  titleTxtConfig: text(title),
  titleText: font(0),
  titleColor: color('#282828'),
  titleNumber: num(16),
  imgConfig: activityPicture(shop, `${name}-white`),
  imgColorConfig: activityPicture(shop, name),
  rightBntConfig: text('更多'),
  headerBntColor: color('#fff'),
  headerBntColor2: color('#999'),
  bntNumber: num(12),
})

/**
 * A key serves as the block's name and as its picture's name, so `seckill` needs both
 * `seckill.png` and `seckill-white.png`. `settings` may repeat a shared key to replace it:
 * presale's `checks(0, 2)` takes the place of `checks(0, 1, 2, 3)` in `activityBlock`.
 */
const ACTIVITIES = {
  seckill: {
    title: '限时秒杀',
    settings: {
      seckillConfig: choice(0),
      seckillPriceColor: color(EMBER),
      seckillPriceColor2: color('#fff'),
      progressColor: color(GLOW, EMBER),
      numberBgColor: color('#fff', '#fff'),
      numberColor: color(EMBER),
      numberBgColor2: color(EMBER, '#FF7A3D'),
      numberColor2: color('#fff'),
    },
  },
  bargain: {
    title: '天天砍价',
    settings: {
      tipTxtConfig: text('邀好友，砍到五折'),
      bargainConfig: choice(0),
      bargainPriceColor: color(EMBER),
      joinNumColor: color(EMBER),
      joinBgColor: color('#FFE9DC', '#FFF6F0'),
      joinNumColor2: color(EMBER),
    },
  },
  combination: {
    title: '邻里拼团',
    settings: { pinkConfig: choice(0), pinkPriceColor: color(EMBER), labelColor: color(EMBER) },
  },
  presale: {
    title: '时令预售',
    settings: {
      tipTxtConfig: text('先订先得，熟了就发'),
      presaleConfig: choice(0),
      checkboxInfo: checks(0, 2),
      presalePriceColor: color(EMBER),
    },
  },
}

type ActivityName = keyof typeof ACTIVITIES
/**
 * `Object.keys` is typed as `string[]`, hence the cast. The order is that of the entries above,
 * and the gallery shows the activities in it.
 */
export const ACTIVITY_NAMES = Object.keys(ACTIVITIES) as ActivityName[]

/** One of the four framed activity blocks, by default a list of three goods in the theme's colours. */
export const activityBlock = (shop: Shop, name: ActivityName, overrides: Overrides = {}): DiyBlock =>
  block(name, {
    ...framedHeader(shop, name, ACTIVITIES[name].title),
    numberConfig: num(3),
    goodStyleConfig: choice(0),
    tipsColor: color('#fff'),
    tipsColor2: color('#666'),
    dividerColor: color('#ddd'),
    goodsName: choice(1),
    goodsNameColor: color('#282828'),
    checkboxInfo: checks(0, 1, 2, 3),
    goodsPriceColor: color('#999'),
    goodsBntColor: color(EMBER, GLOW),
    goodsBntTxtColor: color('#fff'),
    ...ACTIVITIES[name].settings,
    ...overrides,
  })

/**
 * Needs no shop, since it carries no picture. `overrides` come last and could replace even the
 * chosen `style`.
 */
export const couponBlock = (style: number, overrides: Overrides = {}): DiyBlock =>
  block('coupon', {
    numberConfig: num(6),
    styleConfig: choice(style),
    moduleColor: color(GLOW, EMBER),
    moduleColor2: color('#fff'),
    spacingConfig: num(8),
    couponBgColor: color(EMBER),
    couponMoneyColor: color(EMBER),
    bntBgColor: color(GLOW, EMBER),
    ...overrides,
  })

/**
 * The header has to be spread first, because three of its keys are replaced here: `styleConfig`,
 * `headerBntColor` and `imgConfig`. Without the last one the block would ask for
 * `ranking-white.png`; now `imgConfig` and `imgColorConfig` both lead to `ranking.png`.
 */
export const rankingBlock = (shop: Shop, style: number, overrides: Overrides = {}): DiyBlock =>
  block('ranking', {
    ...framedHeader(shop, 'ranking', '大家都在买'),
    styleConfig: choice(style),
    imgConfig: activityPicture(shop, 'ranking'),
    headerBntColor: color('#999'),
    filletBg: corners(10),
    listBgColor: color('#FFEFE0', '#FFFAF4'),
    classColor: color('#A5471B'),
    goodsPriceColor: color(EMBER),
    ...overrides,
  })

/** The front page's flash sale, which is warm in every theme. */
export const flashSaleStrip = (shop: Shop) =>
  activityBlock(shop, 'seckill', {
    goodStyleConfig: choice(3),
    numberConfig: num(6),
    toneConfig: choice(1),
    titleConfig: choice(0),
    rightBntConfig: text(''),
  })

/**
 * `activityBlock` passes no `wash` on to `framedHeader`, so the green ground has to come in
 * through `headerBgColor`. The empty text is needed too: without that key the `更多` from
 * `framedHeader` would return.
 */
export const groupBuyRow = (shop: Shop) =>
  activityBlock(shop, 'combination', {
    goodStyleConfig: choice(2),
    toneConfig: choice(1),
    headerBgColor: color('#E6F5EC', '#fff'),
    rightBntConfig: text(''),
  })
