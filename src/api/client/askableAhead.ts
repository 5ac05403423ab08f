import { changeCount, requestHeaders } from './request'

const KEPT_MS = 5000

/**
 * Lets a read be asked with `ahead` before the page that needs it opens. The next call takes that reply if it
 * asks the same, and if neither a write nor five seconds lie between.
 */
export function askableAhead<Query extends unknown[], Reply>(read: (...query: Query) => Promise<Reply>) {
  let asked: { key: string; until: number; reply: Promise<Reply> } | undefined

  const keyOf = (query: Query) => JSON.stringify([query, requestHeaders(), changeCount()])

  function ask(...query: Query): Promise<Reply> {
    const early = asked
    asked = undefined
    if (early?.key !== keyOf(query) || performance.now() > early.until) return read(...query)
    return early.reply.catch(() => read(...query))
  }

  function ahead(...query: Query): Promise<Reply> {
    const reply = read(...query)
    asked = { key: keyOf(query), until: performance.now() + KEPT_MS, reply }
    reply.catch(() => {})
    return reply
  }

  return Object.assign(ask, { ahead })
}
