/*
 * Draws backgrounds and large scenes: plain panels that leave room for the screen's own text, and
 * finished pictures such as the map, the ranking header and the login ground. The panels come from
 * a table of sizes and fills through one shared layout. Pieces used more than once are kept as
 * constants, some as bare markup to be placed inside a picture and one as a complete picture.
 * Within a picture the arguments are painted in order, so grounds come first and text or goods
 * last.
 */
import { standing } from '../goods'
import { stillLife } from '../promotions'
import {
  backdrop,
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  faint,
  FOREST,
  glyph,
  GOLD,
  GREEN,
  leaf,
  line,
  moved,
  ORANGE,
  picture,
  repeat,
  shape,
  sparkle,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from '../svg'

const NIGHT = fade('#45413C', '#1F1D1B')
const CHAMPAGNE = fade('#FCEBC8', '#EFCB8E')

/** Quiet grounds for the screen's own text. */
const PANELS: Record<string, [width: number, height: number, fill: string, radius?: number]> = {
  'activity/new_coupon_bg1': [560, 120, fade('#FFFDF6', CREAM), 24],
  'activity/new_coupon_bg3': [620, 180, SUNSET, 32],
  'activity/new_coupon_bg4': [620, 800, fade('#FFF6E0', '#FFC98E'), 36],
  'card/card_new4_bg': [690, 400, FOREST],
  'home/posterbackgd': [750, 1300, WHITE],
  'invoice-title': [360, 72, fade('#FFF3E6', '#FFE2C8'), 36],
  'product/offer_background': [750, 140, SUNSET],
  'product/pink_background': [750, 180, FOREST],
  'product/presell_background': [750, 180, fade('#B9853A', '#8A5A1E')],
  'product/seckill_background': [750, 180, SUNSET],
  'title-bag': [360, 72, SUNSET, 36],
  'users/bg_zs': [690, 110, CHAMPAGNE, 24],
  'users/black_user_bg': [690, 160, NIGHT, 24],
  'users/template4_bg': [750, 480, fade('#CFEBDB', '#F8F8F8')],
  'users/user_header_bg': [750, 480, fade('#FBE6C4', '#F8F8F8')],
  'users/user_svip_bg': [690, 200, CHAMPAGNE, 24],
}

/**
 * Both leaves are placed by the panel's proportions and sized by its height alone, so a wide, low
 * panel gets small ones. At 690 by 110 they grow from (565.8, 99) with sizes 77 and 49.5. They are
 * white, so they vanish on a white panel. A missing radius is handed to box as undefined.
 */
const panels = drawEach(PANELS, ([width, height, fill, radius]) =>
  picture(
    width,
    height,
    box(0, 0, width, height, fill, radius),
    faint(
      0.1,
      leaf(width * 0.82, height * 0.9, height * 0.7, -56, WHITE),
      leaf(width * 0.82, height * 0.9, height * 0.45, -130, WHITE),
    ),
  ),
)

/**
 * Bare markup for a 240 by 160 area, not a picture, so that delivery_map can lay a route over it
 * while order/order_map_bg uses it alone. The white roads come last in order to cross the river
 * and the blocks.
 */
const streets =
  backdrop('#EEF3EA') +
  box(16, 14, 62, 44, '#D3EBC6', 8) +
  box(170, 104, 70, 50, '#D3EBC6', 8) +
  line('M0 132Q70 104 110 160', '#C2E2F5', 16) +
  line('M0 74L240 88M96 0l22 160M186 0l-30 160M100 34h140', WHITE, 9)

/**
 * Only the left half of the wreath, drawn at negative x around an origin in the middle. The
 * ranking header adds a copy flipped by scale(-1 1), which matches up only while the axis stays at
 * x = 0. Leaf 0 sits at (-176, 50) and leaf 2, near the widest point, at about (-197.7, 10).
 */
const laurel = repeat(5, (index) =>
  leaf(-176 - Math.sin(index * 0.7) * 22, 50 - index * 20, 32, -170 + index * 22, GOLD),
)

/**
 * Ten holes 24 apart, from y = 12 to y = 228, leave 12 units at either end, so strips stacked
 * vertically keep an even spacing. The strip is symmetrical, which lets one picture serve both the
 * left and the right border.
 */
const perforation = picture(
  24,
  240,
  repeat(10, (hole) => disc(12, 12 + hole * 24, 5, '#EBDDCB')),
)

export const backdrops: Pictures = {
  ...panels,
  'activity/new_coupon_bg2': picture(
    520,
    150,
    shape(
      'M16 0H158a12 12 0 0 0 24 0H504q16 0 16 16V134q0 16-16 16H182a12 12 0 0 0-24 0H16Q0 150 0 134V16Q0 0 16 0Z',
      WHITE,
    ),
  ),
  delivery_map: picture(
    240,
    160,
    streets,
    line('M44 77l63 3 66 4 6-42', '#2C9C72', 6),
    disc(44, 77, 8, GREEN),
    glyph('map-pin-2-fill', 180, 30, 44, ORANGE),
  ),
  extension: picture(
    750,
    680,
    backdrop(fade(ORANGE, '#FFB574')),
    text(375, 104, 80, WHITE, '邀好友 赚佣金', { weight: 900 }),
    text(375, 184, 30, CREAM, '好味道一起分享，好友下单你得奖励', { weight: 400 }),
    moved(375, 420, stillLife(['strawberry', 'gift-card', 'gift-box']), 1.1),
  ),
  'home/line': picture(
    750,
    6,
    backdrop(WHITE),
    repeat(16, (dash) => shape(`M${dash * 48 + 4} 0h32l-4 6h-32Z`, dash % 2 ? '#5FB98C' : '#F79470')),
  ),
  'invoice-border-left': perforation,
  'invoice-border-right': perforation,
  'order/order_map_bg': picture(240, 160, streets),
  'product/rank_header': picture(
    750,
    460,
    backdrop(fade(GREEN, '#23875F')),
    faint(0.06, disc(375, 200, 290, WHITE), disc(375, 200, 200, WHITE)),
    moved(375, 200, `${laurel}<g transform="scale(-1 1)">${laurel}</g>`, 1.15),
    glyph('vip-crown-2-fill', 375, 116, 52, GOLD),
    text(375, 194, 70, CREAM, '商品排行榜', { weight: 900 }),
    text(375, 264, 26, CREAM, '大家都在买的好味道', { weight: 400 }),
    sparkle(90, 110, 24, CREAM),
    sparkle(670, 280, 20, CREAM),
  ),
  'share-info': picture(
    750,
    1334,
    faint(0.75, backdrop('#000000')),
    line('M470 250Q640 230 668 60m-36 32l36-32 24 42', WHITE, 7),
    text(375, 330, 42, WHITE, '点击右上角，分享给好友'),
    standing('gift-box', 375, 560, 300),
  ),
  'users/login-bg': picture(
    750,
    1624,
    backdrop(WHITE),
    box(0, 0, 750, 760, fade('#DDF1E5', WHITE)),
    faint(0.55, disc(680, 250, 210, '#CBE9D7'), disc(680, 250, 150, WHITE)),
    faint(0.45, leaf(690, 190, 80, -60), leaf(690, 190, 56, -136)),
    standing('broccoli', 640, 326, 190),
    standing('orange', 535, 364, 130),
    standing('tomato', 645, 380, 110),
  ),
}
