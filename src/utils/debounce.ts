import { getCurrentScope, onScopeDispose } from 'vue'

interface DebounceOptions {
  /** The pause, in ms, that ends a burst. */
  wait?: number
  /** Run the first call of a burst at once (for taps) in place of the last one after it (for typing). */
  leading?: boolean
}

/** Runs one call per burst. Made inside a component, it drops a waiting call when the component ends. */
export function debounce<Args extends unknown[]>(
  handler: (...args: Args) => unknown,
  { wait = 300, leading = false }: DebounceOptions = {},
) {
  let timer: ReturnType<typeof setTimeout> | undefined

  function cancel(): void {
    clearTimeout(timer)
    timer = undefined
  }

  function debounced(...args: Args): void {
    const startsBurst = timer === undefined
    cancel()
    timer = setTimeout(() => {
      timer = undefined
      if (!leading) handler(...args)
    }, wait)
    if (leading && startsBurst) handler(...args)
  }

  if (getCurrentScope()) onScopeDispose(cancel)
  return Object.assign(debounced, { cancel })
}
