const drawn = new Map<string, Promise<Uint8Array<ArrayBuffer>>>()

async function draw(svg: string) {
  // Loaded with the first picture, so that a shop that only answers calls starts without it.
  const { default: sharp } = await import('sharp')
  return new Uint8Array(await sharp(Buffer.from(svg)).png({ compressionLevel: 3 }).toBuffer())
}

/**
 * A picture as a PNG, drawn when it is first asked for. A real shop sends bitmaps, which a browser decodes on
 * another thread. An SVG is parsed and laid out on the app's own, and holds up replies and taps.
 */
export function bitmapOf(svg: string): Promise<Uint8Array<ArrayBuffer>> {
  const bitmap = drawn.get(svg) ?? draw(svg)
  drawn.set(svg, bitmap)
  return bitmap
}
