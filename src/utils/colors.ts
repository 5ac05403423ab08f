/** A hexadecimal colour at this opacity; any other stays as it is. */
export function colorToRgba(color: string, opacity: number): string {
  const lower = color.toLowerCase()
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/.exec(lower)?.[1]
  if (!digits) return lower
  const pairs = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  return `rgba(${[0, 2, 4].map((at) => parseInt(pairs.slice(at, at + 2), 16)).join(',')}, ${opacity})`
}
