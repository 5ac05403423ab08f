/*
 * Draws the pictures for the store, supplier and promoter application pages, plus two samples of
 * uploaded files. Tables hold what differs between pictures of one kind, and drawEach runs a
 * shared layout over each table, keeping the table's keys as picture names. One-off pictures are
 * written out in full beside them. The results leave in two sets because the routes mount them in
 * different folders: applicationPictures among the static images, attachments among the uploads.
 */
import { stillLife } from '../promotions'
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
  GREEN,
  leaf,
  line,
  moved,
  ORANGE,
  picture,
  repeat,
  shadow,
  sparkle,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from '../svg'

/**
 * Taken from stillLife's own parameter, so a list of goods it doesn't accept fails to compile in
 * the table below.
 */
type Goods = Parameters<typeof stillLife>[0]

const MEADOW = fade(GREEN, '#2C9C72')
const DAWN = '#FFB574'

const HEADERS: Record<string, [headline: string, promise: string, ground: string, goods: Goods]> = {
  'store/apply_header': ['门店入驻', '把好味道开到家门口', MEADOW, ['milk', 'bread', 'gift-box']],
  'supplier/apply_header': ['供应商入驻', '让好食材走出产地', MEADOW, ['corn', 'rice', 'pumpkin']],
  promoter_apply: [
    '成为分销员',
    '分享好物，轻松赚佣金',
    fade(ORANGE, '#FF9A56'),
    ['honey', 'gift-card', 'strawberry'],
  ],
}

/**
 * The words start at x = 48 and the goods are centred on x = 560, with nothing to wrap or shrink
 * the text. A headline of five characters at size 62 takes about 310 units and ends near 358; a
 * much longer one would run under the goods.
 */
const headers = drawEach(HEADERS, ([headline, promise, ground, goods]) =>
  picture(
    750,
    420,
    backdrop(ground),
    text(48, 196, 62, WHITE, headline, { anchor: 'start', weight: 900 }),
    text(48, 266, 27, CREAM, promise, { anchor: 'start', weight: 400 }),
    moved(560, 232, stillLife(goods), 0.78),
  ),
)

const VERDICTS: Record<string, [icon: string, colour: string]> = {
  'supplier/verify_ing_icon': ['time-fill', '#FF9A2E'],
  'supplier/verify_ok_icon': ['checkbox-circle-fill', '#2C9C72'],
  'supplier/verify_fail_icon': ['close-circle-fill', '#EE5A4B'],
}

/**
 * Later shapes cover earlier ones. The white disc straddles the lower right corner of the sheet
 * and has to come after it but before the sign, or the sheet's lines would show around the sign.
 */
const verdicts = drawEach(VERDICTS, ([icon, colour]) =>
  picture(
    240,
    200,
    faint(0.1, disc(120, 100, 96, colour)),
    shadow(120, 172, 70),
    box(64, 30, 108, 140, fade('#A5DDBE', '#5FB98C'), 14),
    box(74, 42, 88, 118, WHITE, 8),
    box(96, 22, 44, 22, '#4FA67C', 8),
    line('M90 72h56M90 94h56M90 116h28', '#D5EDDF', 8),
    disc(166, 140, 34, WHITE),
    glyph(icon, 166, 140, 72, colour),
  ),
)

/**
 * The numbers are written out because 4 and 5 belong to the larger pictures in landing, which
 * leaves a gap that a plain running count would fill.
 */
const BENEFITS = {
  'promoter/promoter_group1': 'line-chart-fill',
  'promoter/promoter_group2': 'wallet-3-fill',
  'promoter/promoter_group3': 'seedling-fill',
  'promoter/promoter_group6': 'money-cny-circle-fill',
}

const landing: Pictures = {
  ...drawEach(BENEFITS, (icon) =>
    picture(96, 96, disc(48, 48, 48, fade('#FFF3E6', '#FFE2C8')), glyph(icon, 48, 48, 52, ORANGE)),
  ),
  'promoter/promoter_group5': picture(
    750,
    520,
    backdrop(fade(ORANGE, DAWN)),
    text(375, 84, 68, WHITE, '分享美味 赚取佣金', { weight: 900 }),
    moved(375, 262, stillLife(['honey', 'gift-card', 'gift-box']), 0.8),
  ),
  'promoter/promoter_group4': picture(
    750,
    1000,
    backdrop('#F8F8F8'),
    box(0, 0, 750, 300, fade(DAWN, '#F8F8F8')),
  ),
  'promoter/promoter_card': picture(
    710,
    270,
    backdrop(fade('#FFF9F0', WHITE)),
    text(24, 48, 30, '#282828', '分销员专享权益', { anchor: 'start' }),
  ),
  'promoter/promoter_color1': picture(710, 104, backdrop(fade('#FFF0E0', WHITE))),
  'promoter/promoter_text': picture(
    300,
    48,
    text(150, 24, 32, ORANGE, '人气好物推荐'),
    sparkle(24, 24, 26, GOLD),
    sparkle(276, 24, 26, GOLD),
  ),
  'promoter/promoter_button': picture(710, 88, backdrop(SUNSET)),
}

export const applicationPictures: Pictures = { ...headers, ...verdicts, ...landing }

/** Files that the shop's owner or an applicant has uploaded. */
export const attachments: Pictures = {
  '2026/09/23/sp_apply_banner': picture(
    710,
    280,
    backdrop(MEADOW),
    faint(0.08, leaf(330, 290, 220, -60, WHITE)),
    moved(590, 134, stillLife(['tea', 'honey', 'gift-box']), 0.56),
  ),
  'samples/licence': picture(
    420,
    300,
    backdrop('#FFFBEF'),
    line('M16 16H404V284H16Z', '#E9C77B', 6),
    text(210, 76, 42, '#B9822C', '营业执照'),
    repeat(4, (row) => line(`M70 ${140 + row * 32}h${row < 2 ? 280 : 160}`, '#EBDDCB', 10)),
    faint(0.75, disc(320, 226, 36, '#E0483A'), glyph('star-fill', 320, 226, 36, WHITE)),
  ),
}
