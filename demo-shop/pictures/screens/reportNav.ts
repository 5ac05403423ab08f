/*
 * Draws each report tab twice, as an outlined glyph on a pale tile and a filled one on FOREST.
 */
import { box, FOREST, glyph, picture, WHITE, type Pictures } from '../svg'

/**
 * Stems only: route becomes route-line and route-fill, so both glyphs must exist.
 */
const GLYPHS = { purchaseStock: 'inbox-archive', inProgress: 'route', myOrder: 'file-list-3' }

const tile = (name: string, ground: string, ink: string) =>
  picture(96, 96, box(0, 0, 96, 96, ground, 30), glyph(name, 48, 48, 54, ink))

/** Each tab of the report pages' bar, plain and chosen. */
export const reportNav: Pictures = Object.fromEntries(
  Object.entries(GLYPHS).flatMap(([tab, name]) => [
    [`report_nav/${tab}`, tile(`${name}-line`, '#EDF5F0', '#4F8570')],
    [`report_nav/${tab}Select`, tile(`${name}-fill`, FOREST, WHITE)],
  ]),
)
