/*
 * Composes the chat's emoji sheet as one square picture. Eyes and mouths are drawn around a shared
 * origin and combined into faces, the goods follow, and each cell is then moved to its place in
 * the grid.
 */
import { GOODS_NAMES, subject } from '../goods'
import { disc, fade, line, moved, picture, shape, sparkle, WHITE } from '../svg'

const COLUMNS = 10
const CELL = 64
const INK = '#6B3A14'
const HEART = 'M0 7C-12-1-6-10 0-4C6-10 12-1 0 7Z'

/**
 * Draws one eye twice, 20 units apart, so the eye passed in must be centred on the origin.
 */
const pair = (eye: string) => moved(-10, -6, eye) + moved(10, -6, eye)

const EYES = [
  pair(disc(0, 0, 3.4, INK)),
  pair(line('M-5 2q5-8 10 0', INK, 3)),
  disc(-10, -6, 3.4, INK) + line('M15-9l-9 3 9 3', INK, 3),
  pair(shape(HEART, '#EE3B4E')),
  pair(sparkle(0, 0, 17, '#E8521F')),
  shape('M-22-12H22V-5Q12 8 2-6H-2Q-12 8-22-5Z', '#33302E'),
  pair(disc(0, 0, 7, WHITE) + disc(0, 0, 3, INK)),
  pair(line('M0 2v14', '#6CBDFB', 5) + line('M-5 0h10', INK, 3)),
  pair(disc(0, 1, 3, INK)) + line('M-16-15l10 4M16-15l-10 4', INK, 3),
]

const MOUTHS = [
  line('M-10 9q10 11 20 0', INK, 3),
  shape('M-13 6H13a13 13 0 0 1-26 0Z', INK) + shape('M-10 7H10v4H-10Z', WHITE),
  line('M0 13v4', '#F2657A', 10) + line('M-10 8q10 6 20 0', INK, 3),
  disc(0, 13, 5.5, INK),
  line('M-8 12h16', INK, 3),
  line('M-9 16q9-9 18 0', INK, 3),
]

const faces = MOUTHS.flatMap((mouth) =>
  EYES.map((eyes) => disc(0, 0, 28, fade('#FFE372', '#FBB829')) + eyes + mouth),
)
/**
 * Nine pairs of eyes times six mouths make 54 faces, which leaves 46 cells for goods; more would
 * fall below the sheet. The first of the goods, index 54, lands in column 4 of row 5, centred on
 * (288, 352). Another face would shift all the goods.
 */
const cells = [...faces, ...GOODS_NAMES.map((name) => subject(name, 0, 0, CELL))]

/** The chat's emoji, row by row in a grid of ten by ten: faces first, then food. */
export const emojiSheet = picture(
  COLUMNS * CELL,
  COLUMNS * CELL,
  ...cells.map((cell, index) =>
    moved(((index % COLUMNS) + 0.5) * CELL, (Math.floor(index / COLUMNS) + 0.5) * CELL, cell),
  ),
)
