const waiting = new WeakMap<Element, () => void>()
let observer: IntersectionObserver | undefined

function report(entries: IntersectionObserverEntry[]) {
  for (const { target, isIntersecting } of entries) {
    if (!isIntersecting) continue
    const arrive = waiting.get(target)
    forget(target)
    arrive?.()
  }
}

function forget(element: Element) {
  if (waiting.delete(element)) observer?.unobserve(element)
}

/**
 * Calls back once, when the element is on the screen or within 100px below it; at once where that cannot
 * be observed. All callers share one observer. Returns the function that calls the wait off.
 */
export function whenNearScreen(element: Element, arrive: () => void): () => void {
  try {
    // Pages scroll inside their own box, which only `scrollMargin` widens.
    const margins = { rootMargin: '0px 0px 100px', scrollMargin: '0px 0px 100px' }
    observer ??= new IntersectionObserver(report, margins)
    observer.observe(element)
    waiting.set(element, arrive)
  } catch {
    arrive()
  }
  return () => forget(element)
}
