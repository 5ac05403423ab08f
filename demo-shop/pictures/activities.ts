import {
  backdrop,
  box,
  disc,
  faint,
  FOREST,
  ORANGE,
  picture,
  shape,
  sparkle,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from './svg'

/** Each title with its picture's width; they are 32 high. */
const TITLES: Record<string, [words: string, width: number]> = {
  seckill: ['限时秒杀', 140],
  bargain: ['天天砍价', 140],
  combination: ['邻里拼团', 140],
  presale: ['时令预售', 140],
  pointsMall: ['积分兑好礼', 176],
  ranking: ['排行榜', 102],
}

const title = (words: string, width: number, fill: string) =>
  picture(
    width,
    32,
    `<g transform="skewX(-8)">${text(width / 2 + 2, 15, 32, fill, words, { weight: 900 })}</g>`,
  )

const header = (fill: string) =>
  picture(
    710,
    96,
    backdrop(fill),
    faint(0.1, disc(600, 110, 110, WHITE), disc(470, -20, 60, WHITE)),
    faint(0.6, sparkle(560, 28, 18, WHITE)),
  )

/** What the activity blocks are designed with: titles in white and in colour, header grounds, a goods frame. */
export const activityPictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(TITLES).flatMap(([name, [words, width]]) => [
      [`${name}-white`, title(words, width, WHITE)],
      [name, title(words, width, ORANGE)],
    ]),
  ),
  'header-orange': header(SUNSET),
  'header-green': header(FOREST),
  frame: picture(
    240,
    240,
    box(0, 232, 240, 8, ORANGE),
    shape('M0 200H104q14 0 20 14l10 26H0Z', SUNSET),
    text(58, 220, 22, WHITE, '今日爆款'),
  ),
}
