/*
 * Draws the coupon pages' pictures and the new-customer header with its three round signs. Tickets
 * and coins are pieces of markup placed inside larger pictures; the coin is borrowed from the
 * wallet's drawings, so a change to it there shows here too. In get_coupon_bg the second ticket is
 * painted over the first.
 */
import { standing } from '../goods'
import { roundIcon } from '../icons'
import {
  backdrop,
  box,
  CREAM,
  disc,
  fade,
  faint,
  GOLD,
  leaf,
  line,
  moved,
  ORANGE,
  picture,
  shape,
  sparkle,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from '../svg'
import { coin } from './wallet'

/**
 * Returns markup 200 wide and 116 high, measured from its top left corner, so the position given
 * to moved is that of the corner and not the middle. The side notches run from y = 42 to y = 74,
 * and the dashed tear line stands at x = 144. Size 64 leaves room for little more than a single
 * character before that line.
 */
const ticket = (fill: string, ink: string, words: string) =>
  shape(
    'M14 0H186q14 0 14 14v28a16 16 0 0 0 0 32v28q0 14-14 14H14q-14 0-14-14V74a16 16 0 0 0 0-32V14Q0 0 14 0Z',
    fill,
  ) +
  faint(0.6, line('M144 16v10m0 14v10m0 16v10m0 14v10', ink, 4)) +
  text(82, 56, 64, ink, words, { weight: 900 })

/** The pictures of the coupon pages and the new-customer page. */
export const giftPictures: Pictures = {
  get_coupon_bg: picture(
    320,
    280,
    faint(0.14, disc(170, 146, 128, WHITE)),
    moved(96, 30, ticket(GOLD, WHITE, '折'), 0.9, 14),
    moved(34, 130, ticket(SUNSET, WHITE, '券'), 1.1, -14),
    coin(264, 220, 32, 'money-cny-circle-line'),
    sparkle(44, 66, 30, CREAM),
    sparkle(300, 130, 18, CREAM),
  ),
  coupon_details: picture(
    750,
    360,
    faint(0.55, backdrop(WHITE)),
    faint(0.4, disc(690, 20, 170, WHITE), disc(420, 380, 120, WHITE)),
    sparkle(430, 70, 26, WHITE),
  ),
  'newcomer/header': picture(
    750,
    560,
    backdrop(fade('#17784F', '#57BE8A')),
    faint(0.1, disc(540, 370, 210, WHITE), disc(40, 110, 110, WHITE)),
    text(44, 236, 72, CREAM, '新人见面礼', { anchor: 'start', weight: 900 }),
    box(44, 300, 312, 52, ORANGE, 26),
    text(200, 326, 26, WHITE, '好券好价 · 一次领齐', { weight: 500 }),
    standing('strawberry', 440, 420, 130),
    standing('gift-box', 570, 360, 250),
    faint(0.6, leaf(70, 450, 50, -40), leaf(70, 450, 36, -120)),
    sparkle(450, 190, 30, CREAM),
    sparkle(290, 420, 20, CREAM),
  ),
  'newcomer/integral_icon': roundIcon(['star-fill', 'amber']),
  'newcomer/money_icon': roundIcon(['wallet-3-fill', 'green']),
  'newcomer/coupon_icon': roundIcon(['coupon-3-fill', 'orange']),
}
