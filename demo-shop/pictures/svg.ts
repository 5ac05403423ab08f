/*
 * Builds SVG pictures as strings: small functions return fragments, and `picture` joins them into
 * a document. Paints are strings too, and the id of a gradient spells out its two colours, so
 * `picture` can find the ids in the finished body and write the definitions itself. A fragment
 * that uses a gradient or the shadow therefore depends on being placed in such a document. The
 * table helpers at the end turn rows of data into named pictures.
 */
import { createRequire } from 'node:module'

/** SVG documents by name, without an extension. */
export type Pictures = Record<string, string>

export const GREEN = '#10543C'
export const ORANGE = '#F05828'
export const CREAM = '#FFF3D2'
export const WHITE = '#FFFFFF'

const FONTS = "'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif"

/**
 * The icon set is loaded once, on import, and the cast declares only the part that is read here:
 * the SVG body of each icon.
 */
const remix = createRequire(import.meta.url)('@iconify-json/ri/icons.json') as {
  icons: Record<string, { body: string }>
}

/** A paint that runs from top to bottom between two six-digit colours. `picture` defines it. */
export const fade = (from: string, to: string) => `url(#fade-${from.slice(1)}-${to.slice(1)})`

export const GOLD = fade('#FFE08A', '#E9A227')
export const SUNSET = fade('#FF9A56', ORANGE)
export const FOREST = fade('#2C9C72', GREEN)

/** A whole document. Like a bitmap, it has a size of its own and stretches to any box. */
export function picture(width: number, height: number, ...layers: string[]): string {
  const body = layers.join('')
  // The Set leaves one definition for a gradient that several shapes share. Without any gradient
  // `match` returns null, which makes an empty Set.
  const fades = [...new Set(body.match(/fade-\w{6}-\w{6}/g))].map((id) => {
    // "fade-FFE08A-E9A227" splits into the word, which is skipped, and the two colours without
    // their number signs.
    const [, from, to] = id.split('-')
    return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="#${from}"/><stop offset="1" stop-color="#${to}"/></linearGradient>`
  })
  // The viewBox keeps the drawing's own coordinates at any displayed size. In a box of other
  // proportions the picture is distorted to fill it, so a circle becomes an ellipse.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="none" font-family="${FONTS}" stroke-linecap="round" stroke-linejoin="round">
    <defs>${fades.join('')}<radialGradient id="shadow"><stop stop-color="#3A2A14" stop-opacity=".32"/><stop offset="1" stop-color="#3A2A14" stop-opacity="0"/></radialGradient></defs>
    ${body}</svg>`
}

export const backdrop = (fill: string) => `<rect width="100%" height="100%" fill="${fill}"/>`

export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

export const line = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}"/>`

/**
 * A flat ellipse, so a radius of 60 gives a half-height of 10. Its paint is the radial gradient
 * that `picture` puts in each document.
 */
export const shadow = (x: number, y: number, radius: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${radius / 6}" fill="url(#shadow)"/>`

export const faint = (opacity: number, ...layers: string[]) =>
  `<g opacity="${opacity}">${layers.join('')}</g>`

/**
 * SVG applies these transforms from right to left: the layer is scaled, then turned about its own
 * origin, then moved. So `x` and `y` are not affected by the scale or the turn.
 */
export const moved = (x: number, y: number, layer: string, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${layer}</g>`

export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')

/** One line of text, with `y` as its middle. */
export const text = (
  x: number,
  y: number,
  size: number,
  fill: string,
  words: string,
  { anchor = 'middle', weight = 700 } = {},
) =>
  `<text x="${x}" y="${y + size * 0.36}" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${words}</text>`

/**
 * Lets a caller test a name before `glyph`, which throws for an unknown one. Inherited names such
 * as "toString" do not count.
 */
export const hasGlyph = (name: string) => Object.hasOwn(remix.icons, name)

/** A Remix icon, centred on a point. */
export function glyph(name: string, x: number, y: number, size: number, fill: string): string {
  const icon = remix.icons[name]
  if (!icon) throw new Error(`There is no icon named ${name}`)
  // Icons are drawn on a grid of 24 units. At size 48 and centre 100, 100 the corner moves to 76,
  // 76 and the scale is 2. Replacing `currentColor` gives the icon its fill.
  return moved(x - size / 2, y - size / 2, icon.body.replaceAll('currentColor', fill), size / 24)
}

/**
 * The star reaches from -10 to 10 on both axes, so dividing by 20 makes `size` its full width.
 */
export const sparkle = (x: number, y: number, size: number, fill: string) =>
  moved(x, y, shape('M0-10Q2-2 10 0Q2 2 0 10Q-2 2-10 0Q-2-2 0-10Z', fill), size / 20)

/**
 * The path starts at the origin and is 42 units long, so `x` and `y` place the leaf's base, about
 * which it turns, and `size` is its length.
 */
export const leaf = (x: number, y: number, size: number, turn: number, fill = '#7CC35A') =>
  moved(x, y, shape('M0 0C8-16 28-17 42-4C30 11 10 13 0 0Z', fill), size / 42, turn)

/** Draws one picture for each row of a table. */
export const drawEach = <Row>(table: Record<string, Row>, draw: (row: Row) => string): Pictures =>
  Object.fromEntries(Object.entries(table).map(([name, row]) => [name, draw(row)]))

/** Names the rows of a list "1", "2" and so on, behind an optional prefix. */
export const numbered = <Row>(rows: Row[], prefix = ''): Record<string, Row> =>
  Object.fromEntries(rows.map((row, index) => [`${prefix}${index + 1}`, row]))
