/*
 * Makes five pictures of each of the goods from one drawing on disk. `GOODS` leads: its keys give
 * the type, the list of names and the files to read, and its values choose the two tints. The
 * drawings are read while the module loads, then `subject` and `standing` place them, and `views`
 * composes the pictures that end up in one record.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  backdrop,
  box,
  disc,
  fade,
  faint,
  leaf,
  moved,
  picture,
  repeat,
  shadow,
  sparkle,
  WHITE,
  type Pictures,
} from './svg'

const TINTS = {
  rose: ['#FFF1EE', '#FFD6D0'],
  apricot: ['#FFF5E6', '#FFDDB8'],
  butter: ['#FFFBE3', '#FCEBAE'],
  lime: ['#F5FBE6', '#D9EEB8'],
  mint: ['#EAF9F0', '#C4E9D4'],
  sky: ['#EAF6FD', '#C2E2F5'],
  lilac: ['#F6F0FD', '#E0D2F5'],
} as const

/** Each file of drawings/, with the background that suits it. */
const GOODS = {
  apple: 'rose',
  orange: 'butter',
  strawberry: 'rose',
  grape: 'lilac',
  kiwi: 'lime',
  peach: 'mint',
  watermelon: 'mint',
  banana: 'sky',
  tomato: 'apricot',
  broccoli: 'butter',
  carrot: 'lime',
  corn: 'mint',
  mushroom: 'apricot',
  'bok-choy': 'mint',
  pumpkin: 'butter',
  beef: 'rose',
  pork: 'mint',
  chicken: 'apricot',
  egg: 'sky',
  sausage: 'butter',
  salmon: 'sky',
  shrimp: 'mint',
  crab: 'sky',
  fish: 'sky',
  rice: 'lime',
  oil: 'mint',
  noodles: 'apricot',
  'soy-sauce': 'apricot',
  honey: 'butter',
  milk: 'sky',
  yogurt: 'lilac',
  bread: 'butter',
  cake: 'rose',
  nuts: 'apricot',
  tea: 'lime',
  juice: 'mint',
  cookies: 'lilac',
  dumplings: 'mint',
  'gift-box': 'apricot',
  'gift-card': 'butter',
  'cooking-class': 'butter',
} satisfies Record<string, keyof typeof TINTS>

export type GoodsName = keyof typeof GOODS
/**
 * `Object.keys` is typed as plain strings, hence the cast.
 */
export const GOODS_NAMES = Object.keys(GOODS) as GoodsName[]

/**
 * A name in `GOODS` without its file makes the import of this module fail. `subject` writes a
 * position and size into the first `<svg` of the text, so a drawing must not set `x`, `y`, `width`
 * or `height` there itself: a repeated attribute is not well-formed XML.
 */
const drawings = Object.fromEntries(
  GOODS_NAMES.map((name) => [
    name,
    readFileSync(join(import.meta.dirname, 'drawings', `${name}.svg`), 'utf8'),
  ]),
) as Record<GoodsName, string>

/** A drawing in a square of `size`, centred on a point. */
export const subject = (name: GoodsName, x: number, y: number, size: number, turn = 0) =>
  moved(
    x,
    y,
    drawings[name].replace('<svg', '<svg x="-100" y="-100" width="200" height="200"'),
    size / 200,
    turn,
  )

/** The same, standing on its shadow. */
export const standing = (name: GoodsName, x: number, y: number, size: number) =>
  shadow(x, y + size * 0.365, size * 0.45) + subject(name, x, y, size)

/**
 * Stripes and gaps are equally wide, and the cloth darkens where the two see-through layers cross.
 * From a top of 500 the rows start at 500, 572, 644 and 716, and the last one reaches past the
 * lower edge at 750.
 */
const gingham = (top: number, colour: string) =>
  box(0, top, 750, 750, WHITE) +
  faint(
    0.55,
    repeat(8, (column) => box(column * 100, top, 50, 750, colour)),
  ) +
  faint(
    0.55,
    repeat(4, (row) => box(0, top + row * 72, 750, 36, colour)),
  )

function views(name: GoodsName): Pictures {
  const [light, deep] = TINTS[GOODS[name]]
  const wall = backdrop(fade(light, deep))
  // The bare name is the main picture's key, and the others add a suffix to it. In `-3` the
  // drawing is 860 wide on a ground of 750, a close-up cut off at the edges, so it uses `subject`
  // and has no shadow. The main picture's shadow lies at 372 + 630 × 0.365, about 602.
  return {
    [name]: picture(
      750,
      750,
      wall,
      faint(0.5, disc(375, 360, 290, WHITE)),
      sparkle(640, 130, 46, WHITE),
      sparkle(96, 220, 28, WHITE),
      standing(name, 375, 372, 630),
    ),
    [`${name}-2`]: picture(
      750,
      750,
      wall,
      gingham(500, deep),
      faint(0.5, leaf(70, 150, 80, -40), leaf(610, 90, 64, 30)),
      standing(name, 375, 400, 570),
    ),
    [`${name}-3`]: picture(
      750,
      750,
      backdrop(deep),
      faint(0.5, disc(640, 110, 240, light), disc(60, 700, 180, light)),
      subject(name, 385, 385, 860, -8),
    ),
    [`${name}-wide`]: picture(
      750,
      420,
      wall,
      faint(0.55, disc(375, 210, 186, WHITE)),
      faint(
        0.45,
        subject(name, 80, 320, 150, -14),
        subject(name, 672, 104, 140, 14),
        leaf(70, 120, 60, -40),
        leaf(630, 320, 56, 20),
      ),
      standing(name, 375, 208, 380),
    ),
    [`${name}-icon`]: picture(160, 160, disc(80, 80, 80, fade(light, deep)), standing(name, 80, 78, 128)),
  }
}

/**
 * On equal keys the later one wins, so a name such as `apple-2` would replace the second view of
 * `apple`.
 */
export const goodsPictures: Pictures = Object.assign({}, ...GOODS_NAMES.map(views))
