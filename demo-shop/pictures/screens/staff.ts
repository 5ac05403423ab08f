/*
 * Draws the staff pages' signs at 76 by 76, either on a rounded tile in one of three tones or with
 * no ground at all. The tiles' numbers are written out because 6 and 9 are absent.
 */
import { box, drawEach, glyph, GREEN, numbered, ORANGE, picture, WHITE, type Pictures } from '../svg'

/** The ground and the ink: leaf for goods, ember for money and orders, honey for people and visits. */
const TONES = {
  leaf: ['#E8F5ED', '#1F7A55'],
  ember: ['#FFF0E7', ORANGE],
  honey: ['#FFF5DB', '#D48A0C'],
} as const

/**
 * A tone holds a pair, ground first and ink second, so swapping the two inverts the tile.
 */
const tile = ([name, tone]: [string, keyof typeof TONES]) =>
  picture(76, 76, box(0, 0, 76, 76, TONES[tone][0], 22), glyph(name, 38, 38, 42, TONES[tone][1]))

/**
 * Nothing is painted behind the glyph, so the white open and close signs need a dark page beneath
 * them.
 */
const bare = (name: string, ink: string, size: number) => picture(76, 76, glyph(name, 38, 38, size, ink))

export const staffPictures: Pictures = {
  ...drawEach(
    {
      'admin-work-menu1': ['shopping-bag-3-fill', 'leaf'],
      'admin-work-menu2': ['file-list-3-fill', 'ember'],
      'admin-work-menu3': ['qr-scan-2-fill', 'leaf'],
      'admin-work-menu4': ['exchange-cny-fill', 'ember'],
      'admin-work-menu5': ['group-fill', 'honey'],
      'admin-work-menu7': ['calendar-check-fill', 'honey'],
      'admin-work-menu8': ['add-box-fill', 'leaf'],
      'admin-work-menu10': ['calendar-event-fill', 'honey'],
    },
    tile,
  ),
  ...drawEach(
    numbered(
      ['truck-line', 'exchange-cny-line', 'inbox-unarchive-line', 'alarm-warning-line'],
      'admin-work-order',
    ),
    (name) => bare(name, GREEN, 56),
  ),
  ...drawEach(
    numbered(
      ['file-list-3-line', 'file-list-3-fill', 'bar-chart-box-line', 'bar-chart-box-fill'],
      'admin-order-menu',
    ),
    (name) => bare(name, name.endsWith('fill') ? GREEN : '#282828', 72),
  ),
  open: bare('apps-2-line', WHITE, 38),
  close: bare('close-line', WHITE, 42),
}
