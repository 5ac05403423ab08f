import { tryOnScopeDispose } from '@vueuse/core'

/** Timers that end with their component. `after` and `every` return a function that stops them. */
export function useTimers() {
  const running = new Set<() => void>()
  let disposed = false

  function track(timer: ReturnType<typeof setTimeout>) {
    const stop = () => {
      clearTimeout(timer)
      running.delete(stop)
    }
    running.add(stop)
    if (disposed) stop()
    return stop
  }

  function after(ms: number, handler: () => unknown) {
    const stop = track(
      setTimeout(() => {
        stop()
        handler()
      }, ms),
    )
    return stop
  }

  const every = (ms: number, handler: () => unknown) => track(setInterval(handler, ms))

  /** Resolves after so many ms; never, when the component is gone by then. */
  const wait = (ms: number) => new Promise<void>((resolve) => after(ms, resolve))

  tryOnScopeDispose(() => {
    disposed = true
    running.forEach((stop) => stop())
  })
  return { after, every, wait }
}
