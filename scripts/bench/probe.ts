declare global {
  interface Window {
    probe: ReturnType<typeof createProbe>
  }
}

/** The instruments inside the page. This runs there before the app does, so it can import nothing. */
export function createProbe() {
  const tracks: MediaStreamTrack[] = []
  const charts: WeakRef<HTMLCanvasElement>[] = []
  const probe = {
    /** When the finger last left the screen. */
    tappedAt: 0,
    layoutShift: 0,
    /** The timers that have neither run out nor been cleared. */
    timers: new Set<number>(),
    paints: {} as Record<string, Promise<number>>,
    painted: async (selector: string): Promise<number> => probe.paints[selector] ?? NaN,

    /** Notes for `painted` the end of the first frame that holds so many matches of a selector. */
    awaitPaint(selector: string, count = 1) {
      probe.paints[selector] = new Promise((resolve, reject) => {
        setTimeout(() => reject(new Error(`${count} of ${selector} did not appear.`)), 30_000)
        const observer = new MutationObserver(() => {
          if (document.querySelectorAll(selector).length < count) return
          observer.disconnect()
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now())
          requestAnimationFrame(() => port2.postMessage(null))
        })
        observer.observe(document, { subtree: true, childList: true, attributeFilter: ['class'] })
      })
    },

    countTimers() {
      const { setTimeout, setInterval, clearTimeout } = window
      const track = (id: number) => (probe.timers.add(id), id)
      const clear = (id: number) => (probe.timers.delete(id), clearTimeout(id))
      Object.assign(window, {
        setTimeout(handler: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) {
          const id: number = track(setTimeout(() => (probe.timers.delete(id), handler(...args)), ms))
          return id
        },
        setInterval: (...args: Parameters<Window['setInterval']>) => track(setInterval(...args)),
        clearTimeout: clear,
        clearInterval: clear,
      })
    },

    /** Notes every camera track that is opened and every canvas that a chart draws on. */
    countDevices() {
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
      navigator.mediaDevices.getUserMedia = async (wish) => {
        const stream = await open(wish)
        tracks.push(...stream.getTracks())
        return stream
      }
      new MutationObserver((records) => {
        for (const node of records.flatMap(({ addedNodes }) => [...addedNodes])) {
          if (node instanceof HTMLCanvasElement && node.closest('.data-chart')) charts.push(new WeakRef(node))
        }
      }).observe(document, { subtree: true, childList: true })
    },

    /** What is still held; a chart counts while its canvas has pixels. Collect the garbage first. */
    held: () => ({
      timers: probe.timers.size,
      cameras: tracks.filter(({ readyState }) => readyState === 'live').length,
      charts: charts.filter((canvas) => canvas.deref()?.width).length,
    }),

    /** Adds up every shift, also those that follow a tap or lie seconds apart. */
    countLayoutShift() {
      new PerformanceObserver((list) => {
        for (const entry of list.getEntries()) probe.layoutShift += entry.toJSON().value
      }).observe({ type: 'layout-shift', buffered: true })
    },
  }
  addEventListener('pointerup', ({ timeStamp }) => (probe.tappedAt = timeStamp), true)
  return probe
}
