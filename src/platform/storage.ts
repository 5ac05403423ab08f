/** What the device would not store. It is gone when the app ends. */
const unstored = new Map<string, string>()

/**
 * Synchronous storage that keeps types: each key under its own name, as JSON text.
 * A corrupt value reads as missing. A full or refused storage never throws, and its values last as
 * long as the app runs.
 */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    try {
      return JSON.parse(unstored.get(key) ?? localStorage.getItem(key) ?? 'null') ?? undefined
    } catch {
      return undefined
    }
  },

  /** Tells whether the value was stored for good. An absent value removes the key. */
  set(key: string, value: unknown): boolean {
    if (value === undefined) return storage.remove(key)
    const text = JSON.stringify(value)
    try {
      localStorage.setItem(key, text)
      unstored.delete(key)
      return true
    } catch {
      // The next start must find nothing rather than the value before this one.
      storage.remove(key)
      unstored.set(key, text)
      return false
    }
  },

  remove(key: string): boolean {
    unstored.delete(key)
    try {
      localStorage.removeItem(key)
      return true
    } catch {
      return false
    }
  },
}
