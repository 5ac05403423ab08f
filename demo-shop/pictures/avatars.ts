/*
 * Draws square portraits from a table of people, who differ in cut, colours and glasses. A cut is
 * a pair of shapes in one hair colour, and `avatar` paints the face between them; the features
 * have fixed places that suit every cut.
 */
import { backdrop, box, disc, drawEach, faint, line, numbered, picture, shape } from './svg'

const SKIN = '#FCD9BC'
const INK = '#3A2A24'
const PARTING = 'M56 96C46 26 154 26 144 96Q118 86 106 62Q90 88 56 96Z'
const FRINGE = 'M56 94C46 26 154 26 144 94L136 76Q100 82 64 76Z'
const QUIFF = 'M58 94C40 50 74 28 104 36Q126 26 132 46C150 52 146 76 142 94L132 68Q96 78 70 68Z'

/** The hair behind the head, and that in front of it. */
const CUTS = {
  long: ['M50 90C50 22 150 22 150 90L158 170H42Z', PARTING],
  bob: ['M48 90C48 22 152 22 152 90Q162 140 130 140H70Q38 140 48 90Z', FRINGE],
  bun: ['M80 32a20 20 0 1 1 40 0a20 20 0 1 1-40 0Z', PARTING],
  short: ['M58 90C50 30 150 30 142 90Z', QUIFF],
} as const

type Person = [cut: keyof typeof CUTS, hair: string, shirt: string, ground: string, glasses?: true]

const PEOPLE: Person[] = [
  ['long', '#4A2F26', '#F05828', '#FFE8CC'],
  ['short', '#2E2A2C', '#2C9C72', '#D8F1E2'],
  ['bob', '#7A452A', '#F2B632', '#D9ECFA'],
  ['short', '#4A342A', '#35639C', '#FDF0BE', true],
  ['bun', '#2E2A2C', '#E9688A', '#FFE0E0'],
  ['short', '#8A5A34', '#E2553A', '#E6DDF8'],
  ['bun', '#A9A6AC', '#7E62B8', '#E4F2C8', true],
  ['long', '#2E2A2C', '#10543C', '#CFEDEB'],
]

function avatar([cut, hair, shirt, ground, glasses]: Person): string {
  const [behind, front] = CUTS[cut]
  // The order gives the depth: hair, shirt, neck, ears, face, then the front hair. The neck
  // reaches up to 124 and the face down to 142, so no gap shows at the chin. The lenses have their
  // centres at 83 and 117, like the eyes. Their arcs end 0.1 away from the start, because an arc
  // that ends where it began is not drawn.
  return picture(
    200,
    200,
    backdrop(ground),
    shape(behind, hair),
    shape('M30 200C30 140 170 140 170 200Z', shirt),
    box(87, 124, 26, 44, '#F2C19E', 13),
    disc(58, 102, 9, SKIN),
    disc(142, 102, 9, SKIN),
    box(59, 50, 82, 92, SKIN, 41),
    shape(front, hair),
    disc(83, 101, 4.5, INK),
    disc(117, 101, 4.5, INK),
    faint(0.4, disc(73, 115, 7, '#FF8A80'), disc(127, 115, 7, '#FF8A80')),
    line('M91 119q9 9 18 0', '#C2553E', 3),
    glasses ? line('M96 101a13 13 0 1 0 0 .1h8a13 13 0 1 0 0-.1', INK, 2.5) : '',
  )
}

export const avatars = drawEach(numbered(PEOPLE), avatar)
