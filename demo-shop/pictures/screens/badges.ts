/*
 * Draws the small signs: white glyphs on coloured discs, glyphs standing alone, rank pennants and
 * medals, the blank avatar and a few single pictures. The first two kinds are pure tables of glyph
 * and colour, so a new sign of that sort needs only a new entry. The three metals are shared by
 * pennants and medals, and their order in the list decides the rank. Everything ends up in one
 * record whose keys are the paths the app asks for.
 */
import { subject } from '../goods'
import { roundIcon, type RoundIcon } from '../icons'
import {
  backdrop,
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  faint,
  glyph,
  GOLD,
  leaf,
  line,
  numbered,
  ORANGE,
  picture,
  shape,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from '../svg'

/**
 * Used for the outlined reply faces, the names ending in _0. Each has a filled partner in SUNSET
 * without that ending, so the two tables of names have to stay in step.
 */
const GREY = '#C4C8CC'

/** A white sign on a coloured disc. */
const ROUND_ICONS: Record<string, RoundIcon> = {
  'card/mall-points': ['gift-fill', 'amber'],
  'card/mall-shop': ['shopping-bag-3-fill', 'orange'],
  'card/mall-wholesale': ['truck-fill', 'green'],
  'home/mall05': ['star-fill', 'amber'],
  'home/sign-icon-01': ['star-fill', 'amber'],
  'home/sign-icon-02': ['vip-diamond-fill', 'orange'],
  'home/sign-icon-03': ['check-line', 'green'],
  'home/sign-icon-04': ['calendar-check-fill', 'orange'],
  newVip2: ['gift-fill', 'orange'],
  newVip3: ['star-fill', 'amber'],
  'order/alipay': ['alipay-fill', 'blue'],
  'home/changan': ['image-fill', 'blue'],
  'home/haibao': ['download-2-fill', 'orange'],
  'home/weixin': ['wechat-fill', 'green'],
  'order/prize_coupon_icon': ['coupon-3-fill', 'orange'],
  'order/prize_gift_icon': ['gift-fill', 'rose'],
  'order/prize_integral_icon': ['star-fill', 'amber'],
  'order/wx_pay': ['wechat-pay-fill', 'green'],
  'order/xianxia_pay': ['store-2-fill', 'orange'],
  'order/yue_pay': ['wallet-3-fill', 'amber'],
  'product/product_diy_spread01': ['share-forward-fill', 'orange'],
  'product/product_diy_spread02': ['image-fill', 'orange'],
  'product/product_diy_spread03': ['shopping-cart-2-fill', 'orange'],
  'product/product_diy_spread04': ['wallet-3-fill', 'orange'],
  'share/copy': ['link', 'blue'],
  'share/poster': ['image-fill', 'orange'],
  'share/weixin': ['wechat-fill', 'green'],
  'users/user-member': ['vip-crown-2-fill', 'amber'],
  'users/user-points': ['gift-fill', 'orange'],
}

/** A sign alone. */
const BARE_ICONS: Record<string, [glyph: string, fill: string]> = {
  'home/king': ['vip-crown-2-fill', GOLD],
  'home/lightning': ['flashlight-fill', GOLD],
  'home/presale': ['flashlight-fill', GOLD],
  'home/vip_leval': ['vip-diamond-fill', GOLD],
  'product/product_diy_spread_arrow': ['arrow-right-double-line', '#F8B496'],
  'product/product_diy_spread_Integral': ['red-packet-fill', SUNSET],
  'product/product_reply_icon1': ['emotion-laugh-fill', SUNSET],
  'product/product_reply_icon1_0': ['emotion-laugh-line', GREY],
  'product/product_reply_icon2': ['emotion-normal-fill', SUNSET],
  'product/product_reply_icon2_0': ['emotion-normal-line', GREY],
  'product/product_reply_icon3': ['emotion-unhappy-fill', SUNSET],
  'product/product_reply_icon3_0': ['emotion-unhappy-line', GREY],
  shandian: ['flashlight-fill', GOLD],
}

/** Gold, silver and bronze. */
const METALS = [fade('#FFD45C', '#E8940F'), fade('#C9D4E2', '#8496B0'), fade('#F0B084', '#BE6E3A')]

/** The screen writes the place on it. */
const pennant = (metal: string) => picture(56, 64, shape('M6 0H50q6 0 6 6V50L28 64L0 50V6q0-6 6-6Z', metal))

/**
 * The ribbon is painted first so that the disc hides its upper part, then a faint lighter disc,
 * and the digit last. Unlike the pennant, the medal carries its place in the drawing, so metal and
 * number travel together as a pair.
 */
const medal = ([metal, place]: [string, number]) =>
  picture(
    72,
    72,
    shape('M18 44L10 70l14-4 8 6 4-20 4 20 8-6 14 4-8-26Z', ORANGE),
    disc(36, 31, 29, metal),
    faint(0.25, disc(36, 31, 22, WHITE)),
    text(36, 31, 34, WHITE, String(place), { weight: 900 }),
  )

/**
 * One picture under three names, f, home/f and home/def_avatar, so a change here shows in all of
 * them. The shoulders are a curve whose top lies at y = 106, while the head ends at y = 94; the
 * gap of 12 units keeps the two apart although they share a colour.
 */
const nobody = picture(
  160,
  160,
  backdrop('#E4F1E9'),
  disc(80, 64, 30, '#A5CDB7'),
  shape('M22 160C22 88 138 88 138 160Z', '#A5CDB7'),
)

/**
 * The pennants' keys are built by hand because the digit stands inside the name: index 0 gives
 * home/rank1_icon. The medals' digit comes at the end, so numbered can make those keys from a
 * prefix. There the list is first mapped to pairs of metal and place, since medal receives nothing
 * but the entry itself. Names must stay unique across the groups, because a later group silently
 * replaces an earlier one.
 */
export const badges: Pictures = {
  ...drawEach(ROUND_ICONS, roundIcon),
  ...drawEach(BARE_ICONS, ([name, fill]) => picture(72, 72, glyph(name, 36, 36, 72, fill))),
  ...Object.fromEntries(METALS.map((metal, index) => [`home/rank${index + 1}_icon`, pennant(metal)])),
  ...drawEach(
    numbered(
      METALS.map((metal, index): [string, number] => [metal, index + 1]),
      'product/rank_icon',
    ),
    medal,
  ),
  f: nobody,
  'home/f': nobody,
  'home/def_avatar': nobody,
  'home/recommend_zs': picture(48, 40, leaf(22, 36, 34, -58, '#2C9C72'), leaf(22, 36, 24, -132)),
  'home/stop': picture(
    136,
    136,
    faint(0.45, disc(68, 68, 68, '#000000')),
    glyph('play-fill', 70, 68, 76, WHITE),
  ),
  'invoice-top': picture(
    160,
    160,
    box(26, 14, 100, 128, WHITE, 12),
    line('M46 46h60M46 72h60M46 98h30', '#CFE6D9', 9),
    disc(118, 118, 32, GOLD),
    text(118, 118, 38, WHITE, '¥'),
  ),
  newVip1: picture(200, 48, text(100, 24, 44, WHITE, '新人专享', { weight: 900 })),
  poster_loading: picture(
    360,
    360,
    box(0, 0, 360, 360, WHITE, 32),
    disc(180, 146, 104, CREAM),
    subject('gift-box', 180, 144, 170),
    text(180, 298, 28, '#666666', '海报生成中…', { weight: 400 }),
  ),
}
