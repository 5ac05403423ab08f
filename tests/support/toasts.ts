/** The toasts that have appeared since the app started, and that no assertion has accounted for. */
type Watched = Window & { toastsShown?: string[] }

/** Runs in the page from its start. A toast stays two seconds, which a test on a busy machine could miss. */
export function recordToasts(): void {
  const shown: string[] = ((window as Watched).toastsShown = [])
  let last: string | undefined
  new MutationObserver(() => {
    const text = document.querySelector('.toast[role=alert]')?.textContent?.trim()
    if (text && text !== last) shown.push(text)
    last = text
  }).observe(document, { subtree: true, childList: true, characterData: true })
}

/** Runs in the page. Takes the toasts up to this one off the record; while it has not come, gives all others. */
export function takeToast(text: string): string[] {
  const shown = (window as Watched).toastsShown ?? []
  const taken = shown.splice(0, shown.indexOf(text) + 1)
  if (taken.length) return taken
  // A toast that replaces one with the same text changes nothing in the document.
  const onScreen = document.querySelector('.toast[role=alert]')?.textContent?.trim()
  return onScreen === text ? [text] : shown
}

/** Runs in the page. */
export const toastsOnRecord = () => (window as Watched).toastsShown
