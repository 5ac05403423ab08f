/*
 * Draws the pictures of the AI pages as SVG text when the module loads: ability cards, a wallet
 * ground, kitchen scenes and a poster. Layers are painted in the order they are passed, so a later
 * one covers an earlier one. The cook is drawn once around the origin, and the scenes place and
 * scale that same drawing.
 */
import { standing, subject, type GoodsName } from './goods'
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
  text,
  WHITE,
  type Pictures,
} from './svg'

/**
 * These colours must stay above `cook`, which reads them while the module loads.
 */
const SKIN = '#FFD3B0'
const INK = '#4A3226'

/** A cook from the chest up, 200 high, standing on the origin. */
const cook =
  shape('M-72 0Q-72-62-24-70H24Q72-62 72 0Z', WHITE) +
  shape('M-24-72L0-44L24-72Z', ORANGE) +
  disc(0, -28, 3.5, '#CBD2D0') +
  disc(0, -12, 3.5, '#CBD2D0') +
  disc(0, -104, 38, SKIN) +
  repeat(3, (index) => disc((index - 1) * 30, index === 1 ? -172 : -162, 26, WHITE)) +
  box(-37, -152, 74, 28, '#F1F3F2', 6) +
  disc(-14, -106, 4, INK) +
  disc(14, -106, 4, INK) +
  line('M-11-90q11 10 22 0', INK, 3.5)

/**
 * The last line is cut to 60 percent, like the end of a paragraph. With `y` 68, `width` 142 and
 * `count` 5, the lines start at 68, 92, 116, 140 and 164, and the fifth is 85.2 wide.
 */
const textLines = (x: number, y: number, width: number, count: number, colour: string) =>
  repeat(count, (row) => box(x, y + row * 24, row === count - 1 ? width * 0.6 : width, 10, colour, 5))

/**
 * The caller's layers come last and lie over the pale disc and the sparkles. They are placed on
 * the full 480 by 280 ground.
 */
const ability = (light: string, deep: string, ...layers: string[]) =>
  picture(
    480,
    280,
    backdrop(fade(light, deep)),
    faint(0.45, disc(250, 170, 170, WHITE)),
    sparkle(420, 52, 38, WHITE),
    sparkle(54, 214, 24, WHITE),
    ...layers,
  )

/**
 * Layers are placed from the paper's own top left corner, within 190 by 200, and tilt along with
 * it. Text lines from 24 with a width of 142 end at 166 and leave the same margin of 24 on the
 * right.
 */
const sheet = (...layers: string[]) => moved(126, 52, box(0, 0, 190, 200, WHITE, 16) + layers.join(''), 1, -5)

/** Each template's wall, counter and the two things on it. */
const KITCHENS = {
  ai_tpl_mingdan: ['#F6D9C0', '#B5482F', 'fish', 'bok-choy'],
  ai_tpl_home: ['#DFF1E6', '#C99A62', 'tomato', 'egg'],
  ai_tpl_yuecai: ['#DCE7EE', '#8595A1', 'chicken', 'shrimp'],
  ai_tpl_bakery: ['#FFE9DF', '#D9A877', 'bread', 'cake'],
  ai_tpl_bbq: ['#56476B', '#33293F', 'sausage', 'corn'],
  ai_tpl_hotpot: ['#F3A489', '#8E2A1E', 'beef', 'mushroom'],
} satisfies Record<string, [string, string, GoodsName, GoodsName]>

/**
 * The bulb is painted before the shade, which hides its upper half, so the part from 52 down to 60
 * shows. The shade's top is at 28 and the cord ends at 30, which leaves no gap.
 */
const lamp = (x: number) =>
  line(`M${x} 0v30`, INK, 3) + disc(x, 52, 8, CREAM) + shape(`M${x - 24} 52a24 24 0 0 1 48 0Z`, GOLD)

/**
 * In the plan card, a bar's top and height add up to 176, so the four bars share a base line while
 * each is 24 taller than the one before. In the kitchens the counter starts at 188 and is painted
 * after the cook, who stands at 190, so it hides the lower edge; the goods follow and stand in
 * front. The poster's cream ground covers its cook's base in the same way, at 650 against 660.
 */
export const aiPictures: Pictures = {
  ai_ab_text: ability(
    '#E6F6EC',
    '#B5E0C6',
    sheet(box(24, 28, 90, 16, GREEN, 8), textLines(24, 68, 142, 5, '#D5E6DC')),
    glyph('quill-pen-fill', 338, 120, 120, '#2C9C72'),
    standing('tomato', 336, 220, 100),
  ),
  ai_ab_image: ability(
    '#E8F3FE',
    '#B7D6F7',
    box(96, 56, 288, 180, WHITE, 18),
    box(112, 72, 124, 148, fade('#7DB8F0', '#3F7FD8'), 12),
    moved(174, 220, cook, 0.68),
    textLines(254, 88, 110, 3, '#CFE0F3'),
    glyph('qr-code-line', 340, 194, 56, '#2F6FD0'),
  ),
  ai_ab_video: ability(
    '#F4ECFD',
    '#D6BFF3',
    box(104, 48, 272, 190, fade('#B06BE8', '#7C3FD0'), 20),
    moved(200, 238, cook, 0.84),
    disc(312, 122, 36, WHITE),
    glyph('play-fill', 314, 122, 46, '#7C3FD0'),
    subject('fish', 350, 222, 130),
  ),
  ai_ab_plan: ability(
    '#FFF5E2',
    '#FBD9A2',
    sheet(
      box(24, 28, 90, 16, '#E07B1F', 8),
      repeat(4, (bar) =>
        box(24 + bar * 38, 140 - bar * 24, 26, 36 + bar * 24, fade('#FFD08A', '#F0A63C'), 6),
      ),
    ),
    glyph('megaphone-fill', 362, 176, 112, ORANGE),
  ),
  ai_wallet_bg_orange: picture(
    710,
    400,
    backdrop(fade('#F7853A', '#E8501F')),
    faint(0.1, disc(640, 30, 190, WHITE), disc(640, 30, 120, WHITE), disc(40, 430, 150, WHITE)),
    faint(0.35, sparkle(410, 60, 40, WHITE), sparkle(446, 104, 20, WHITE)),
  ),
  ...drawEach(KITCHENS, ([wall, counter, left, right]) =>
    picture(
      320,
      240,
      backdrop(wall),
      faint(
        0.25,
        repeat(7, (at) => line(`M${at * 48 + 16} 0v240M0 ${at * 32}h320`, WHITE, 2)),
      ),
      lamp(56),
      lamp(264),
      moved(160, 190, cook, 0.8),
      box(0, 188, 320, 52, counter),
      standing(left, 62, 172, 112),
      standing(right, 260, 174, 104),
    ),
  ),
  ai_poster: picture(
    750,
    1000,
    backdrop(FOREST),
    faint(0.12, disc(375, 400, 330, WHITE)),
    faint(0.5, leaf(60, 220, 90, -40), leaf(610, 150, 80, 24)),
    text(375, 90, 32, CREAM, '禾岚食品 · 好食材推荐官', { weight: 500 }),
    disc(375, 410, 240, fade('#FFE08A', '#F0A63C')),
    moved(375, 660, cook, 2.2),
    box(0, 650, 750, 350, CREAM),
    standing('broccoli', 130, 610, 220),
    standing('salmon', 620, 620, 230),
    text(375, 800, 64, GREEN, '好食材，我先替你挑'),
    text(375, 890, 30, '#8A6B3A', '时令蔬菜 · 肉禽蛋品 · 海鲜水产', { weight: 500 }),
  ),
}
