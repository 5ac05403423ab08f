/*
 * Draws the illustrations for empty lists and failed loads. Each one pairs a figure with a small
 * face and a glyph on a round badge, and a single layout adds the soft ground, shadow, leaves and
 * sparkles around them. Because the figures share a base line and a centre, they can be exchanged
 * without touching that layout. A new illustration usually takes one entry in EMPTIES, and a new
 * figure one entry in FIGURES.
 */
import {
  box,
  disc,
  drawEach,
  fade,
  faint,
  glyph,
  GREEN,
  leaf,
  line,
  moved,
  picture,
  shadow,
  shape,
  sparkle,
  SUNSET,
  WHITE,
} from '../svg'

const MINT = fade('#A5DDBE', '#5FB98C')
const PALE = '#D5EDDF'

/**
 * Coordinates inside are relative to the point between the eyes. The cheeks reach 40 units to each
 * side (33 plus a radius of 7), so a figure needs about 80 units of clear width there. A figure
 * has to add its face after its body, or the body would cover it.
 */
const face = (x: number, y: number) =>
  moved(
    x,
    y,
    disc(-20, 0, 4.5, GREEN) +
      disc(20, 0, 4.5, GREEN) +
      line('M-7 10q7 6 14 0', GREEN, 3) +
      faint(0.6, disc(-33, 11, 7, '#FFB199'), disc(33, 11, 7, '#FFB199')),
  )

/** The figures stand on y = 290, around x = 220. */
const FIGURES = {
  carton:
    shape('M140 170l28-34h104l28 34Z', '#4FA67C') +
    box(140, 168, 160, 122, MINT, 10) +
    shape('M140 168l-30 34h86l20-34ZM300 168l30 34h-86l-20-34Z', '#C6EAD5') +
    face(220, 238) +
    leaf(220, 150, 46, -60) +
    leaf(220, 150, 34, -140, '#9AD07A'),
  basket:
    line('M166 180C166 84 274 84 274 180', '#4FA67C', 10) +
    shape('M132 184H308L290 276q-3 14-18 14H168q-15 0-18-14Z', MINT) +
    box(120, 168, 200, 26, '#C6EAD5', 13) +
    face(220, 234),
  sheet:
    box(146, 90, 148, 200, MINT, 16) +
    box(158, 106, 124, 172, WHITE, 8) +
    box(190, 78, 60, 28, '#4FA67C', 10) +
    line('M178 138h84M178 162h84M178 186h48', PALE, 9) +
    face(220, 230),
  ticket:
    shape(
      'M128 160H312q14 0 14 14v32a19 19 0 0 0 0 38v32q0 14-14 14H128q-14 0-14-14v-32a19 19 0 0 0 0-38v-32q0-14 14-14Z',
      MINT,
    ) +
    line('M276 176v10m0 12v10m0 12v10m0 12v10m0 12v10', WHITE, 4) +
    face(200, 220),
  bubble:
    shape('M166 116H274q40 0 40 40v62q0 40-40 40H214l-42 32v-32h-6q-40 0-40-40v-62q0-40 40-40Z', MINT) +
    face(220, 182),
  pin:
    shape('M220 290C180 250 144 214 144 168a76 76 0 0 1 152 0C296 214 260 250 220 290Z', MINT) +
    disc(220, 168, 52, WHITE) +
    face(220, 164),
  lens:
    line('M258 232l46 48', '#4FA67C', 22) +
    disc(208, 176, 78, MINT) +
    disc(208, 176, 60, WHITE) +
    face(208, 174),
  heart:
    shape('M220 288C90 210 120 112 178 116q28 2 42 30q14-28 42-30C320 112 350 210 220 288Z', MINT) +
    face(220, 194),
  van:
    box(116, 154, 144, 116, MINT, 14) +
    shape('M264 188h34l30 40v32q0 10-10 10h-54Z', '#4FA67C') +
    shape('M276 200h16l20 28h-36Z', WHITE) +
    disc(160, 272, 19, GREEN) +
    disc(288, 272, 19, GREEN) +
    disc(160, 272, 7, WHITE) +
    disc(288, 272, 7, WHITE) +
    face(188, 204),
  cloud: shape('M160 270a50 50 0 0 1-6-99a68 68 0 0 1 132-2a51 51 0 0 1-4 101Z', MINT) + face(220, 204),
}

/**
 * The figure is checked against the keys of FIGURES, so a misspelt one fails to compile. The glyph
 * is any string and gets no such check here.
 */
type Empty = [figure: keyof typeof FIGURES, glyph: string]

/**
 * Several entries share a figure and differ only in their glyph: noInvoice, noNews and noOrder all
 * use the sheet.
 */
const EMPTIES: Record<string, Empty> = {
  'empty-box': ['carton', 'more-fill'],
  'error-network': ['cloud', 'wifi-off-line'],
  'no-thing': ['basket', 'more-fill'],
  noActivity: ['carton', 'gift-fill'],
  noAddress: ['pin', 'home-5-fill'],
  noCollection: ['heart', 'star-fill'],
  noCoupon: ['ticket', 'percent-line'],
  noExpress: ['van', 'time-fill'],
  noInvoice: ['sheet', 'money-cny-circle-fill'],
  noMessage: ['bubble', 'more-fill'],
  noNews: ['sheet', 'megaphone-fill'],
  noOrder: ['sheet', 'shopping-bag-3-fill'],
  noRefund: ['carton', 'arrow-go-back-line'],
  noSearch: ['lens', 'question-mark'],
}

/**
 * The shadow's centre, y = 294, lies just below the base line at 290, so the figure seems to rest
 * on it. The figure comes after the leaves and hides what it overlaps. The badge follows the
 * figure because it can lie over its edge, as it does at the upper right corner of the bubble.
 */
export const empties = drawEach(EMPTIES, ([figure, mark]) =>
  picture(
    440,
    360,
    faint(
      0.5,
      disc(220, 184, 140, '#E0F2E7'),
      box(40, 110, 84, 22, PALE, 11),
      box(330, 196, 76, 20, PALE, 10),
    ),
    faint(0.6, shadow(220, 294, 140)),
    leaf(104, 294, 46, -120, '#B5DFA0'),
    leaf(104, 294, 34, -170, '#CDE9BC'),
    leaf(340, 294, 40, -50, '#B5DFA0'),
    FIGURES[figure],
    disc(322, 104, 30, SUNSET),
    glyph(mark, 322, 104, 34, WHITE),
    sparkle(126, 74, 22, '#FBD27A'),
    sparkle(372, 156, 14, '#FBD27A'),
  ),
)
