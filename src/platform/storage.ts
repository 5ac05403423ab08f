/**
 * Synchronous storage that keeps types: each key under its own name, as JSON text.
 * A corrupt value reads as missing, and a full or refused storage never throws.
 */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    try {
      return JSON.parse(localStorage.getItem(key) ?? 'null') ?? undefined
    } catch {
      return undefined
    }
  },

  /** Tells whether the value was stored. An absent value removes the key. */
  set(key: string, value: unknown): boolean {
    if (value === undefined) return storage.remove(key)
    try {
      localStorage.setItem(key, JSON.stringify(value))
      return true
    } catch {
      return false
    }
  },

  remove(key: string): boolean {
    try {
      localStorage.removeItem(key)
      return true
    } catch {
      return false
    }
  },
}
