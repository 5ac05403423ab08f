/** The toasts that have appeared since the app started, and that no assertion has accounted for. */
type Watched = Window & { toastsShown?: string[] }

/** Runs in the page from its start. A toast stays two seconds, which a test on a busy machine could miss. */
export function recordToasts(): void {
  const shown: string[] = ((window as Watched).toastsShown = [])
  let last: Element | null = null
  new MutationObserver(() => {
    const toast = document.querySelector('.toast[role=alert]')
    if (toast && toast !== last) shown.push(toast.textContent.trim())
    last = toast
  }).observe(document, { subtree: true, childList: true })
}

/**
 * Runs in the page. Takes the toasts up to this one off the record, and its repeats so far. While it has not
 * come, gives all others.
 */
export function takeToast(text: string): string[] {
  const shown = (window as Watched).toastsShown ?? []
  const taken = shown.splice(0, shown.indexOf(text) + 1)
  while (shown[0] === text) shown.shift()
  return taken.length ? taken : shown
}

/** Runs in the page. */
export const toastsOnRecord = () => (window as Watched).toastsShown
