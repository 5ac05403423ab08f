/*
 * Draws the wallet's pictures: card covers, the piggy bank, the check-in scene and its buttons,
 * and piles of coins. The coin is a reusable piece of markup, also used by the coupon pictures,
 * while pig and sunrise are finished pictures that only need a name. Shapes are painted in the
 * order given, and several drawings rely on that to hide one part behind another.
 */
import {
  backdrop,
  box,
  CREAM,
  disc,
  fade,
  faint,
  glyph,
  GOLD,
  GREEN,
  leaf,
  line,
  moved,
  picture,
  repeat,
  shape,
  sparkle,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from '../svg'

const PALE_GOLD = fade('#FFFBEA', '#FFE6A6')
const PINK = fade('#FFD2C2', '#FF9E8A')

/**
 * The darker disc lies a tenth of the radius lower and shows as the coin's edge, so the drawing
 * reaches 1.1 radii below y. With radius 36 the edge sticks out 3.6 units and the glyph gets size
 * 37.8.
 */
export const coin = (x: number, y: number, radius: number, sign: string) =>
  disc(x, y + radius * 0.1, radius, '#C9821A') +
  disc(x, y, radius, GOLD) +
  faint(0.3, disc(x, y, radius * 0.76, WHITE)) +
  glyph(sign, x, y, radius * 1.05, '#D98A14')

/**
 * The coin comes first so that the body covers its foot: the coin ends at about y = 60 and the
 * body begins at y = 52, which makes it look half dropped in. The slot is drawn after the body.
 * The ellipse is plain SVG markup with the gradient as its fill.
 */
const pig = picture(
  200,
  180,
  coin(104, 34, 24, 'money-cny-circle-line'),
  box(62, 140, 26, 34, '#F08A76', 10),
  box(122, 140, 26, 34, '#F08A76', 10),
  line('M176 104q20-2 16-18', '#FFB7A3', 7),
  `<ellipse cx="104" cy="108" rx="76" ry="56" fill="${PINK}"/>`,
  shape('M50 74Q44 50 52 42Q72 44 80 62Z', '#F79682'),
  box(10, 94, 34, 38, '#F79682', 14),
  disc(22, 113, 3.5, '#B95846'),
  disc(60, 96, 5.5, '#5A2E24'),
  faint(0.5, disc(72, 118, 10, '#F7786A')),
  line('M90 66q16-4 34 2', '#B95846', 6),
  text(126, 114, 44, WHITE, '¥'),
)

/**
 * Twelve rays turned by 30 degrees each close the full circle, so the count and the step must
 * change together. A ray is 180 wide at a length of 700, about 15 degrees, so ray and gap are
 * nearly equal. The rays meet at (375, 300), the centre of the pale disc.
 */
const sunrise = picture(
  750,
  800,
  backdrop(fade(GREEN, '#2C9C72')),
  faint(
    0.05,
    repeat(12, (ray) => moved(375, 300, shape('M0 0L-90-700H90Z', WHITE), 1, ray * 30)),
  ),
  faint(0.08, disc(375, 300, 210, WHITE)),
  faint(0.5, leaf(70, 420, 60, -40), leaf(70, 420, 44, -120), leaf(650, 560, 52, -60)),
  sparkle(150, 310, 30, CREAM),
  sparkle(96, 560, 20, CREAM),
  sparkle(680, 450, 22, CREAM),
)

/**
 * Both card covers share this drawing and differ only in the fill.
 */
const cardCover = (fill: string) =>
  picture(
    710,
    400,
    backdrop(fill),
    faint(0.08, disc(640, 40, 220, WHITE), disc(60, 440, 170, WHITE)),
    faint(0.12, leaf(520, 400, 260, -62, WHITE), leaf(520, 400, 190, -18, WHITE)),
  )

/**
 * Kept apart from walletPictures because the routes serve it from the attachments folder. The size
 * in the picture's name matches the one drawn, so they should change together.
 */
export const walletAttachments: Pictures = {
  '2026/09/23/ai_hero_recharge_750x360': picture(
    750,
    360,
    backdrop(fade(GREEN, '#2C9C72')),
    faint(0.07, disc(600, 120, 190, WHITE), disc(600, 120, 130, WHITE)),
    coin(600, 124, 72, 'flashlight-fill'),
    sparkle(492, 84, 28, CREAM),
    sparkle(694, 200, 20, CREAM),
  ),
}

/** The pictures of the wallet's pages. */
export const walletPictures: Pictures = {
  card_cover_image: cardCover(fade('#2C9C72', GREEN)),
  'users/card-harvest': cardCover(SUNSET),
  'offline-result': picture(
    320,
    240,
    disc(160, 124, 104, '#E6F4EC'),
    disc(160, 124, 72, fade('#2C9C72', GREEN)),
    line('M128 126l22 22 44-46', WHITE, 12),
    coin(250, 182, 28, 'money-cny-circle-line'),
    sparkle(58, 66, 28, '#F2B84B'),
    sparkle(270, 50, 18, '#F2B84B'),
  ),
  balance_species: picture(
    200,
    180,
    coin(52, 122, 36, 'star-fill'),
    coin(126, 88, 62, 'star-fill'),
    sparkle(36, 48, 28, CREAM),
    sparkle(186, 158, 18, CREAM),
  ),
  'users/hand': picture(
    96,
    96,
    faint(0.45, disc(30, 20, 18, WHITE)),
    moved(
      20,
      18,
      shape(
        'M0 8a8 8 0 0 1 16 0V28l26 5q10 2 9 12l-3 18q-2 10-12 10H14q-6 0-10-6L-12 44q4-10 12 0Z',
        fade('#FFF6E6', '#FFD9AE'),
      ),
      0.95,
      -22,
    ),
  ),
  'users/pig': pig,
  'users/sign-bg': sunrise,
  'users/sign-btn-bg': picture(440, 96, box(0, 0, 440, 96, SUNSET, 48)),
  'users/sign-disabled-btn-bg': picture(440, 96, faint(0.1, box(0, 0, 440, 96, WHITE, 48))),
  'users/sign-bubble': picture(
    88,
    88,
    faint(0.25, disc(44, 44, 44, WHITE)),
    disc(44, 44, 37, PALE_GOLD),
    line('M20 34q4-12 16-16', WHITE, 4),
  ),
  'users/sign-total': picture(
    300,
    300,
    faint(0.2, disc(150, 150, 150, CREAM)),
    disc(150, 150, 132, GOLD),
    disc(150, 150, 116, PALE_GOLD),
    text(150, 84, 24, '#B0701A', '累计签到', { weight: 500 }),
    leaf(150, 240, 34, -30),
    leaf(150, 240, 34, -150),
  ),
}
