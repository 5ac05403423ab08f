import {
  box,
  CREAM,
  disc,
  drawEach,
  fade,
  FOREST,
  glyph,
  leaf,
  picture,
  SUNSET,
  text,
  WHITE,
  type Pictures,
} from './svg'

export const PAINTS = {
  orange: SUNSET,
  green: fade('#5FD08C', '#1F9A5C'),
  amber: fade('#FFCE54', '#F59A18'),
  blue: fade('#6CBDFB', '#2F82E4'),
  rose: fade('#FF93A2', '#EE4868'),
  violet: fade('#B79CFA', '#7C5CE0'),
  teal: fade('#58D6CC', '#16A09C'),
}

export type RoundIcon = [glyph: string, paint: keyof typeof PAINTS]

export const roundIcon = ([name, paint]: RoundIcon) =>
  picture(96, 96, disc(48, 48, 48, PAINTS[paint]), glyph(name, 48, 48, 52, WHITE))

/** A round icon whose colour follows from its name, so that a menu of them is varied. */
export function menuIcon(name: string): string {
  const paints = Object.keys(PAINTS) as RoundIcon[1][]
  const sum = [...name].reduce((total, letter) => total + letter.charCodeAt(0), 0)
  return roundIcon([name, paints[sum % paints.length] ?? 'orange'])
}

export const systemPictures: Pictures = {
  qk_logo_square_240: picture(
    240,
    240,
    box(0, 0, 240, 240, FOREST, 52),
    text(116, 128, 140, CREAM, '禾'),
    leaf(166, 66, 48, -40, SUNSET),
  ),
  ...drawEach<RoundIcon>(
    {
      store: ['store-2-fill', 'green'],
      agent_self_order: ['shopping-basket-2-fill', 'amber'],
      short_video: ['live-fill', 'rose'],
      goumai: ['calendar-event-fill', 'orange'],
      ai_tools: ['sparkling-2-fill', 'violet'],
    },
    roundIcon,
  ),
}
