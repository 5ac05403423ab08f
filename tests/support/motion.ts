/**
 * Runs in the page from its start. What comes in stands still at once; what goes out takes its usual time.
 * Unlike a finger's tap, a mouse click is lost when the button moves away between its press and its release.
 */
export function skipEntrances(): void {
  const sheet = new CSSStyleSheet()
  sheet.replaceSync(`
    * { animation-duration: 1ms !important; animation-iteration-count: 1 !important }
    [class*='-enter-active'], [class*='-enter-active'] * { transition-duration: 1ms !important }
  `)
  document.adoptedStyleSheets = [sheet]
}
