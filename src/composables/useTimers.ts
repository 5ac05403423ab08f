import { tryOnScopeDispose } from '@vueuse/core'

/** Timers that end with their component. `after` and `every` return a function that stops them. */
export function useTimers() {
  const running = new Set<() => void>()
  let disposed = false
  let announceEnd = () => {}
  const ended = new Promise<void>((resolve) => (announceEnd = resolve))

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

  /** Resolves after so many ms, or once the component is gone: a write that waits must end all the same. */
  const wait = (ms: number) => Promise.race([ended, new Promise<void>((resolve) => after(ms, resolve))])

  tryOnScopeDispose(() => {
    disposed = true
    running.forEach((stop) => stop())
    announceEnd()
  })
  return { after, every, wait }
}
