interface RecordedCall {
  method: string
  /** The path under /api/, without its query. */
  path: string
  /** The query or the JSON body. */
  data: Record<string, unknown>
  token: string
}

/** What goes wrong with the calls that a rule matches. */
export interface Fault {
  /** Hold the reply back until the promise settles. */
  delay?: Promise<unknown>
  /** Refuse with this message. */
  refuse?: string
  /** The status of a refusal; by default 400. */
  status?: number
  /** Drop the connection. */
  offline?: boolean
  /** Do what the call asks for, but lose the answer: a gateway's error page comes instead. */
  lost?: boolean
  /** Answer with this `data` instead of the real one. */
  data?: unknown
  /** Apply to so many calls only. */
  times?: number
}

/** One shop's whole state. Each area keeps its own part in it through `defineState`. */
export class Shop {
  readonly calls: RecordedCall[] = []
  /** Unknown paths and crashed handlers. Any entry fails the running test. */
  readonly errors: string[] = []
  /** Signed-in users' ids, by token. */
  readonly tokens = new Map<string, number>()
  suspended = false
  /** Pack every reply, not only the large ones. */
  packsAll = false
  /** Waited for on each call's way in and on its way back, as on a slow network. */
  lag?: () => Promise<unknown>
  /** Whether the line breaks before a call, such as "GET http://…", has arrived. */
  breaksOff?: (call: string) => boolean
  /** Changes the `data` of every successful reply on its way out. */
  reshape?: (data: unknown, path: string) => unknown

  private readonly faults: (Fault & { path: string | RegExp })[] = []

  constructor(readonly origin: string) {}

  /** The full address of one of the shop's files. */
  url(path: string): string {
    return this.origin + path
  }

  /** Spoils the calls to a path (a text matches it whole) until the returned function is called. */
  spoil(path: string | RegExp, fault: Fault): () => void {
    const rule = { ...fault, path }
    this.faults.unshift(rule)
    return () => (rule.times = 0)
  }

  /** The data of each call so far to a path (a text matches it whole). */
  sent(path: string | RegExp): Record<string, unknown>[] {
    return this.calls.filter((call) => matches(path, call.path)).map((call) => call.data)
  }

  takeFault(path: string): Fault {
    const rule = this.faults.find((fault) => fault.times !== 0 && matches(fault.path, path))
    if (rule?.times) rule.times--
    return rule ?? {}
  }
}

const matches = (pattern: string | RegExp, path: string) =>
  typeof pattern === 'string' ? pattern === path : pattern.test(path)

/** Declares a part of the shop's state. The returned function gives it, seeded on first use. */
export function defineState<State>(seed: (shop: Shop) => State): (shop: Shop) => State {
  const states = new WeakMap<Shop, State>()
  return (shop) => {
    if (!states.has(shop)) states.set(shop, seed(shop))
    return states.get(shop) as State
  }
}
