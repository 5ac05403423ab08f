/** The server sends numbers as numbers or as text, often both for one field. */
export type Numeric = number | string

export const isPlainObject = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]'

/** Takes the thousands separators out of "1,200.00". Other text, such as the ids "1,2", stays as it is. */
export const ungrouped = (text: string): string =>
  /^-?[1-9]\d{0,2}(,\d{3})+(\.\d+)?$/.test(text) ? text.replace(/,/g, '') : text

/** Reads a number or numeric text; anything else gives the fallback. Not for arithmetic on money. */
export function toNumber(value: unknown, fallback = 0): number {
  const number =
    value === '' || value === null ? NaN : Number(typeof value === 'string' ? ungrouped(value) : value)
  return Number.isFinite(number) ? number : fallback
}

/** A switch of the server's: a boolean, or a number that may arrive as text. */
export const isOn = (flag: unknown): boolean => toNumber(flag) !== 0

/** Whether an id or a date is there. One that was never set comes as 0, "0", "" or null. */
export const isFilled = (value: Numeric | null | undefined): boolean => Boolean(value) && value !== '0'

/** Ids come as text from links and as numbers from the server. */
export const sameId = (a: Numeric | undefined, b: Numeric | undefined): boolean => String(a) === String(b)

/** The rows of a reply field, or none when the server sent anything but a list. */
export const listOf = <T>(value: readonly T[] | null | undefined): T[] => (Array.isArray(value) ? value : [])

/** What a JSON text holds; undefined for anything else. */
export function parseJson<T>(text: unknown): T | undefined {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}

/** A deep copy of JSON data. */
export const clone = <T>(value: T): T => (value === undefined ? value : JSON.parse(JSON.stringify(value)))
