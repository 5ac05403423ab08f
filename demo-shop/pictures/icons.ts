import {
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  FOREST,
  glyph,
  GREEN,
  leaf,
  ORANGE,
  picture,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from './svg'

const PAINTS = {
  orange: SUNSET,
  green: fade('#5FD08C', '#1F9A5C'),
  amber: fade('#FFCE54', '#F59A18'),
  blue: fade('#6CBDFB', '#2F82E4'),
  rose: fade('#FF93A2', '#EE4868'),
}

export type RoundIcon = [glyph: string, paint: keyof typeof PAINTS]

export const roundIcon = ([name, paint]: RoundIcon) =>
  picture(96, 96, disc(48, 48, 48, PAINTS[paint]), glyph(name, 48, 48, 52, WHITE))

/** The ground and the ink of the menus' icons: the brand's leaf, ember and honey. */
const MENU_TONES = [
  [fade('#EDF8F0', '#D8EEDF'), '#1F7A55'],
  [fade('#FFF3EA', '#FFE1CF'), ORANGE],
  [fade('#FFF8E2', '#FFEBBA'), '#D48A0C'],
] as const

/** A pale round icon whose tone follows from its name, so that a menu of them is varied. Outlines lie on white. */
export function menuIcon(name: string): string {
  const sum = [...name].reduce((total, letter) => total + letter.charCodeAt(0), 0)
  const tone = MENU_TONES[sum % MENU_TONES.length] ?? MENU_TONES[0]
  const [ground, ink] = name.endsWith('-line') ? [WHITE, GREEN] : tone
  return picture(96, 96, disc(48, 48, 48, ground), glyph(name, 48, 48, 52, ink))
}

export const systemPictures: Pictures = {
  qk_avatar_tree_240: picture(
    240,
    240,
    box(0, 0, 240, 240, '#E4F1E9'),
    glyph('tree-fill', 120, 120, 144, FOREST),
  ),
  qk_logo_square_240: picture(
    240,
    240,
    box(0, 0, 240, 240, FOREST, 52),
    text(116, 128, 140, CREAM, '禾'),
    leaf(166, 66, 48, -40, SUNSET),
  ),
  ...drawEach(
    {
      store: 'store-2-fill',
      agent_self_order: 'shopping-basket-2-fill',
      short_video: 'live-fill',
      goumai: 'calendar-event-fill',
      ai_tools: 'sparkling-2-fill',
    },
    menuIcon,
  ),
}
