import { isPlainObject } from './values'

/** Lays `override` over a copy of `base`. Records merge, lists are replaced, null keeps the base's value. */
export function deepMerge<T extends object>(base: T, override: unknown): T {
  const merged = new Map<string, unknown>(Object.entries(base))
  for (const [key, value] of Object.entries(isPlainObject(override) ? override : {})) {
    if (value === null || value === undefined) continue
    const current = merged.get(key)
    merged.set(key, isPlainObject(current) && isPlainObject(value) ? deepMerge(current, value) : value)
  }
  return Object.fromEntries(merged) as T
}
