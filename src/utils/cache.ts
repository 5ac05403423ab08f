import { storage } from '@/platform/storage'

interface ExpiryEntry {
  key: string
  /** Unix seconds, or 0 for never. */
  expire: number
}

/** Stored values with a lifetime per key. An empty text, 0 and false all read as missing. */
export class Cache {
  readonly cacheExpire = 'QK:TAG'

  constructor() {
    this.clearOverdue()
  }

  /** Now, in Unix seconds. */
  time(): number {
    return Math.round(Date.now() / 1000)
  }

  /** The Unix seconds of a local "YYYY-MM-DD hh:mm:ss". */
  strTotime(text: string): number {
    return Math.round(new Date(text.slice(0, 19).replace(/-/g, '/')).getTime() / 1000)
  }

  setExpireCaheTag(key: string, seconds: unknown = 0): void {
    if (typeof seconds !== 'number' || Number.isNaN(seconds)) return
    const expire = seconds === 0 ? 0 : this.time() + seconds
    const table = this.readTable()
    const entry = table.find((each) => each?.key === key)
    if (entry) entry.expire = expire
    else table.push({ key, expire })
    storage.set(this.cacheExpire, table)
  }

  /** Whether the key is live. */
  getExpireCahe(key: string): boolean {
    const expire = this.readTable().find((entry) => entry?.key === key)?.expire
    if (!expire) return Boolean(storage.get(key))
    if (expire >= this.time()) return true
    this.clear(key)
    return false
  }

  /** Records and lists are stored as JSON text. Without `seconds` the value never expires. */
  set(key: string, value: unknown, seconds?: number): boolean {
    if (value === undefined) return true
    try {
      const stored = value && typeof value === 'object' ? JSON.stringify(value) : value
      this.setExpireCaheTag(key, seconds)
      return storage.set(key, stored)
    } catch {
      return false
    }
  }

  has(key: string): boolean {
    this.clearOverdue()
    return this.getExpireCahe(key)
  }

  /** The value as it is stored; with a flag, parsed from its JSON text (null when it is no JSON). */
  get<T = string>(key: string, parse?: boolean): T | null | undefined
  /** The value, or else the default (or what the producer returns), which is then stored. */
  get<T>(key: string, fallback: T | (() => T), seconds?: number): T | null
  get(key: string, fallback?: unknown, seconds?: number): unknown {
    try {
      const stored = this.has(key) && storage.get(key)
      if (typeof fallback === 'boolean') return stored ? parsed(stored) : undefined
      if (stored) return stored
      const value = typeof fallback === 'function' ? fallback() : fallback
      this.set(key, value, seconds)
      return value
    } catch {
      return null
    }
  }

  clear(key: string): boolean {
    this.keepEntries((entry) => entry?.key !== key)
    return storage.remove(key)
  }

  clearOverdue(): void {
    const now = this.time()
    this.keepEntries((entry) => {
      if (!entry) return false
      const live = entry.expire === 0 || (typeof entry.expire === 'number' && entry.expire > now)
      if (!live) storage.remove(entry.key)
      return live
    })
  }

  private readTable(): (ExpiryEntry | null)[] {
    const table = storage.get(this.cacheExpire)
    return Array.isArray(table) ? table : []
  }

  private keepEntries(keep: (entry: ExpiryEntry | null) => boolean): void {
    const table = this.readTable()
    const kept = table.filter(keep)
    if (kept.length < table.length) storage.set(this.cacheExpire, kept)
  }
}

// A key written straight to the storage already holds a record, not its text.
const parsed = (stored: unknown): unknown => (typeof stored === 'string' ? JSON.parse(stored) : stored)

export const $Cache = new Cache()
