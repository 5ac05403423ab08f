/*
 * Draws the distribution pages' signs and card ground, and separately the agent badges and
 * invitation posters that the routes serve from the uploads folder. Lists passed through numbered
 * get their names from a prefix and their position, while TILES names its pictures outright.
 */
import { roundIcon, type RoundIcon } from '../icons'
import { stillLife } from '../promotions'
import {
  backdrop,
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
  moved,
  numbered,
  ORANGE,
  picture,
  shape,
  sparkle,
  text,
  WHITE,
  type Pictures,
} from '../svg'

/**
 * The order is part of the names: moving an entry gives its sign to another userVip number.
 */
const PRIVILEGES = ['discount-percent-fill', 'medal-fill', 'line-chart-fill', 'customer-service-2-fill']

const TILES: Record<string, RoundIcon> = {
  spread_dd: ['file-list-3-fill', 'orange'],
  spread_td: ['team-fill', 'green'],
  spread_ph: ['trophy-fill', 'amber'],
  spread_yj: ['wallet-3-fill', 'blue'],
  spread_tgr: ['bar-chart-2-fill', 'rose'],
  spread_yq: ['user-add-fill', 'orange'],
  spread_dj: ['vip-diamond-fill', 'amber'],
  spread_sm: ['book-open-fill', 'green'],
}

export const distributionPictures: Pictures = {
  ...drawEach(numbered(PRIVILEGES, 'userVip'), (icon) =>
    picture(96, 96, disc(48, 48, 48, fade('#FFF6E0', '#F9E2B2')), glyph(icon, 48, 48, 52, '#B9822C')),
  ),
  ...drawEach(TILES, roundIcon),
  spread_bg: picture(
    710,
    350,
    backdrop(FOREST),
    faint(0.08, disc(690, 0, 190, WHITE), leaf(560, 360, 220, -56, WHITE), leaf(560, 360, 150, -130, WHITE)),
  ),
}

const MEDALS: [icon: string, fill: string][] = [
  ['seedling-fill', fade('#6FD3A0', '#2C9C72')],
  ['plant-fill', fade('#F6CB6B', '#C98A1B')],
  ['vip-crown-2-fill', fade('#FF9A56', '#E0562B')],
]

/**
 * Centred on the origin so that scaling keeps it in place. The gold copy at 1.08 reaches 75.6
 * units up from the centre and the coloured one at 0.92 reaches 64.4, which leaves a rim of 11.2
 * at the points. Gold must be painted first.
 */
const HEXAGON = 'M0-70L61-35V35L0 70L-61 35V-35Z'

/**
 * Position decides the poster's number. The goods type is borrowed from stillLife, so an
 * unsuitable list fails to compile.
 */
const POSTERS: [headline: string, promise: string, ground: string, goods: Parameters<typeof stillLife>[0]][] =
  [
    ['田间到餐桌', '当日采摘 · 新鲜直达', fade('#23875F', GREEN), ['broccoli', 'corn', 'tomato']],
    ['一起吃点好的', '产地直采 · 自然熟透', fade('#FF8F4A', ORANGE), ['grape', 'orange', 'strawberry']],
    ['好礼送心意', '臻选礼盒 · 体面到家', fade('#DB4332', '#A11E1C'), ['honey', 'tea', 'gift-box']],
  ]

/** The agent levels' badges, and the backgrounds of the invitation posters with room for the card at the foot. */
export const distributionUploads: Pictures = {
  ...drawEach(numbered(MEDALS, 'agent/level'), ([icon, fill]) =>
    picture(
      160,
      160,
      moved(80, 80, shape(HEXAGON, GOLD), 1.08),
      moved(80, 80, shape(HEXAGON, fill), 0.92),
      glyph(icon, 80, 80, 68, WHITE),
      sparkle(142, 22, 26, GOLD),
    ),
  ),
  ...drawEach(numbered(POSTERS, 'spread/poster'), ([headline, promise, ground, goods]) =>
    picture(
      600,
      930,
      backdrop(ground),
      faint(0.08, disc(20, 40, 170, WHITE)),
      text(300, 112, 76, CREAM, headline, { weight: 900 }),
      text(300, 196, 28, CREAM, promise, { weight: 400 }),
      moved(300, 478, stillLife(goods), 1.2),
    ),
  ),
}
