export type Query = Readonly<Record<string, string | undefined>>
export type QueryInput = Readonly<Record<string, string | number | boolean | null | undefined>>

/** Encodes each key and value once. Absent values are left out; null is sent empty; records travel as JSON. */
function encodeQuery(query: object): string {
  const asText = (value: unknown) =>
    value === null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value)
  return Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(asText(value))}`)
    .join('&')
}

/** Appends a query to an address that may already carry one. */
export function withQuery(address: string, query: object = {}): string {
  const text = encodeQuery(query)
  return text ? `${address}${address.includes('?') ? '&' : '?'}${text}` : address
}

/** A text with a malformed escape stays as it is. */
export function decodeOnce(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Splits an address into its path and its query, decoded once. Of two equal keys the last counts. */
export function splitAddress(address: string): { path: string; query: Query } {
  const [path = '', ...rest] = address.split('?')
  const pairs = rest.join('?').split('&').filter(Boolean)
  const entries = pairs.map((pair) => {
    const [key = '', ...value] = pair.split('=')
    return [decodeOnce(key), decodeOnce(value.join('='))]
  })
  return { path, query: Object.fromEntries(entries) }
}
