import { watchEffect } from 'vue'
import { usePage } from './navigation'

const APP_TITLE = document.title

/** Names the browser's window for as long as the page is shown. */
export function useWindowTitle(title: () => string | undefined): void {
  const { shown } = usePage()
  watchEffect((onCleanup) => {
    const text = title()
    if (!shown.value || !text) return
    document.title = text
    onCleanup(() => document.title === text && (document.title = APP_TITLE))
  })
}
