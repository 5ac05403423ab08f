/*
 * Draws four storefront pictures as SVG text, one for each row of a small table that holds a sign,
 * an awning paint, a sky colour and the goods on show. The rows are numbered and handed to one
 * drawing function, so the result is a record keyed "1" to "4". Later layers cover earlier ones,
 * so the order of the calls sets the depth of the scene.
 */
import { subject, type GoodsName } from './goods'
import {
  backdrop,
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  faint,
  GREEN,
  line,
  numbered,
  ORANGE,
  picture,
  repeat,
  shape,
  text,
  WHITE,
} from './svg'

/**
 * The sky goes through `fade` and must be a six-digit hex colour; the awning is used directly as a
 * fill.
 */
type Front = [sign: string, awning: string, sky: string, goods: GoodsName[]]

const FRONTS: Front[] = [
  ['禾岚生鲜', '#2C9C72', '#C9E8F8', ['apple', 'orange', 'broccoli']],
  ['禾岚优选', ORANGE, '#FFE2BC', ['watermelon', 'banana', 'grape']],
  ['禾岚市集', '#3C86C6', '#CDEEDC', ['pumpkin', 'tomato', 'corn']],
  ['禾岚小店', '#E9A227', '#E4DAF7', ['bread', 'milk', 'strawberry']],
]

function storeFront([sign, awning, sky, goods]: Front): string {
  return picture(
    600,
    600,
    backdrop(fade(sky, '#FFFDF6')),
    faint(0.8, box(40, 52, 130, 36, WHITE, 18), box(430, 34, 110, 32, WHITE, 16)),
    disc(30, 400, 84, '#9AD07A'),
    disc(574, 380, 92, '#7CC35A'),
    box(0, 510, 600, 90, '#E8DFD0'),
    box(76, 170, 448, 346, '#FFF6E4'),
    box(62, 116, 476, 104, GREEN, 14),
    text(300, 168, 60, CREAM, sign),
    box(100, 270, 270, 170, fade('#A9D6E5', '#E3F4F7'), 8),
    box(394, 270, 106, 246, '#9A6530', 6),
    box(406, 282, 82, 150, fade('#A9D6E5', '#E3F4F7'), 4),
    faint(0.6, line('M140 370l50-50M172 376l34-34M424 400l44-44', WHITE, 7)),
    disc(412, 452, 6, CREAM),
    repeat(8, (stripe) =>
      shape(`M${60 + stripe * 60} 220h60v48a30 26 0 0 1-60 0Z`, stripe % 2 ? WHITE : awning),
    ),
    ...goods.map((name, place) => {
      // Crates start at 88, 188 and 288 and are 94 wide, so the third ends at 382, just short of
      // the door at 394. A fourth would cover the door.
      const x = 88 + place * 100
      return (
        subject(name, x + 47, 432, 112) +
        box(x, 464, 94, 66, '#D9A05C', 6) +
        line(`M${x + 8} 486h78m-78 22h78`, '#B97A40', 3)
      )
    }),
  )
}

export const storeFronts = drawEach(numbered(FRONTS), storeFront)
