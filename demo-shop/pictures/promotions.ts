/*
 * Draws every promotion in several formats from one table of words, goods and a look. `LOOKS`
 * turns the look into colours, `stillLife` heaps up the goods around the origin, and each format
 * scales and places that heap beside or below its words. The pictures are built while the module
 * loads and exported by format, under the promotion's key or, for the adverts, a numbered one.
 */
import { standing, type GoodsName } from './goods'
import {
  backdrop,
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  faint,
  GREEN,
  leaf,
  moved,
  numbered,
  ORANGE,
  picture,
  sparkle,
  text,
  WHITE,
} from './svg'

/**
 * The words on a button are white in every look, so `button` needs a colour that carries white,
 * while `ink` has to be readable on `ground`.
 */
const LOOKS = {
  green: { ground: fade('#23875F', GREEN), ink: CREAM, button: ORANGE },
  orange: { ground: fade('#FF8F4A', ORANGE), ink: WHITE, button: GREEN },
  sea: { ground: fade('#DDF2FC', '#9FD3F0'), ink: '#0F4670', button: ORANGE },
  morning: { ground: fade('#FFF7DC', '#FFDC9C'), ink: '#7A3E10', button: GREEN },
  red: { ground: fade('#DB4332', '#A11E1C'), ink: CREAM, button: GREEN },
  night: { ground: fade('#3D3A36', '#1B1A19'), ink: '#F6D78A', button: '#B9822C' },
}

interface Promotion {
  look: keyof typeof LOOKS
  /**
   * Sizes are fixed and nothing wraps, so the length matters. Five characters at 56 take 280 in
   * the banner and end at 346, just short of the still life, which starts at about 352.
   */
  headline: string
  /**
   * Two halves with " · " between them, spaces included, because `strip` splits the text there.
   */
  promise: string
  /**
   * Four characters at 24 take about 96 of the button's 176.
   */
  action: string
  /** Left, right and front. */
  goods: [GoodsName, GoodsName, GoodsName]
}

const PROMOTIONS = {
  fresh: {
    look: 'green',
    headline: '田间到餐桌',
    promise: '当日采摘 · 新鲜直达',
    action: '立即选购',
    goods: ['broccoli', 'corn', 'tomato'],
  },
  fruit: {
    look: 'morning',
    headline: '当季鲜果季',
    promise: '产地直采 · 自然熟透',
    action: '抢先尝鲜',
    goods: ['grape', 'orange', 'strawberry'],
  },
  seafood: {
    look: 'sea',
    headline: '深海鲜味到',
    promise: '全程冷链 · 锁住鲜甜',
    action: '去逛海鲜',
    goods: ['crab', 'shrimp', 'salmon'],
  },
  breakfast: {
    look: 'orange',
    headline: '元气早餐节',
    promise: '牧场鲜奶 · 每日现烤',
    action: '开启早安',
    goods: ['milk', 'yogurt', 'bread'],
  },
  gift: {
    look: 'red',
    headline: '好礼送心意',
    promise: '臻选礼盒 · 体面到家',
    action: '挑选好礼',
    goods: ['honey', 'tea', 'gift-box'],
  },
  member: {
    look: 'night',
    headline: '会员专享价',
    promise: '天天有折扣 · 月月领好券',
    action: '了解权益',
    goods: ['cake', 'gift-box', 'gift-card'],
  },
} satisfies Record<string, Promotion>

/** Three goods in a heap, some 400 wide, around the origin. */
export const stillLife = ([left, right, front]: Promotion['goods']) =>
  faint(0.14, disc(0, 0, 190, WHITE), disc(0, 0, 146, WHITE)) +
  leaf(-30, -112, 38, -50) +
  sparkle(150, -124, 26, CREAM) +
  sparkle(-168, 92, 18, CREAM) +
  standing(left, -92, -18, 195) +
  standing(right, 96, -14, 195) +
  standing(front, 0, 52, 220)

/**
 * Centred on the origin, so that a caller places and scales it by its middle. In the banner a
 * centre of 156 puts the left edge at 68, in line with the promise above it.
 */
const button = (words: string, fill: string) =>
  box(-88, -25, 176, 50, fill, 25) + text(0, 0, 24, WHITE, words)

function banner({ look, headline, promise, action, goods }: Promotion): string {
  const { ground, ink, button: fill } = LOOKS[look]
  return picture(
    750,
    340,
    backdrop(ground),
    faint(0.08, disc(20, 350, 150, WHITE)),
    moved(552, 172, stillLife(goods)),
    leaf(68, 70, 26, -36),
    text(100, 62, 22, ink, '禾岚优选', { anchor: 'start' }),
    text(66, 128, 56, ink, headline, { anchor: 'start', weight: 900 }),
    text(68, 190, 25, ink, promise, { anchor: 'start', weight: 400 }),
    moved(156, 258, button(action, fill)),
  )
}

/** A flatter banner, for the user centre. */
function poster({ look, headline, promise, goods }: Promotion): string {
  // The button colour is not taken, as this format has no button. At 0.72 the pale disc behind the
  // goods is still about 274 high and runs over the edges of the 240, while the goods themselves
  // fit.
  const { ground, ink } = LOOKS[look]
  return picture(
    710,
    240,
    backdrop(ground),
    moved(545, 116, stillLife(goods), 0.72),
    text(44, 94, 52, ink, headline, { anchor: 'start', weight: 900 }),
    text(46, 154, 25, ink, promise, { anchor: 'start', weight: 400 }),
  )
}

function advert({ look, headline, promise, action, goods }: Promotion): string {
  // On this tall page the parts are stacked. At 1.75 the still life's disc reaches from about 588
  // to 1252, which keeps it clear of the promise at 526 and of the button, whose top is at 1295.
  const { ground, ink, button: fill } = LOOKS[look]
  return picture(
    750,
    1624,
    backdrop(ground),
    faint(0.08, disc(40, 120, 260, WHITE), disc(740, 1500, 300, WHITE)),
    text(375, 290, 36, ink, '禾岚食品优选'),
    text(375, 410, 112, ink, headline, { weight: 900 }),
    text(375, 526, 38, ink, promise, { weight: 400 }),
    moved(375, 920, stillLife(goods), 1.75),
    moved(375, 1340, button(action, fill), 1.8),
  )
}

/** A square for a picture cube, which cuts more or less off its edges as the screen's width varies. */
function tile({ look, headline, promise, goods }: Promotion): string {
  // The words are centred, so a cut at the sides takes ground first: a headline of five characters
  // at 36 covers 85 to 265 of the 350.
  const { ground, ink } = LOOKS[look]
  return picture(
    350,
    350,
    backdrop(ground),
    moved(175, 226, stillLife(goods), 0.64),
    text(175, 60, 36, ink, headline, { weight: 900 }),
    text(175, 102, 22, ink, promise, { weight: 400 }),
  )
}

/** Half of such a square. */
function strip({ look, headline, promise, goods }: Promotion): string {
  const { ground, ink } = LOOKS[look]
  // There is room for one of the goods, the front one, and for the second half of the promise:
  // "当日采摘 · 新鲜直达" becomes "新鲜直达". A promise without the separator leaves that line empty.
  return picture(
    350,
    200,
    backdrop(ground),
    faint(0.25, disc(280, 106, 92, WHITE)),
    standing(goods[2], 268, 102, 146),
    text(26, 78, 31, ink, headline, { anchor: 'start', weight: 900 }),
    text(26, 122, 22, ink, promise.split(' · ')[1] ?? '', { anchor: 'start', weight: 400 }),
  )
}

export const banners = drawEach<Promotion>(PROMOTIONS, banner)
export const posters = drawEach<Promotion>(PROMOTIONS, poster)
export const tiles = drawEach<Promotion>(PROMOTIONS, tile)
export const strips = drawEach<Promotion>(PROMOTIONS, strip)
/**
 * The adverts are made from a list, so their keys come from `numbered` and not from the names in
 * the table.
 */
export const adverts = drawEach<Promotion>(numbered([PROMOTIONS.fresh, PROMOTIONS.fruit]), advert)
