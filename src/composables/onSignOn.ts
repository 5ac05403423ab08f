import { watch } from 'vue'
import { useAppStore } from '@/store'

/** Runs whenever somebody signs on while the component lives, also in place of an expired login. */
export function onSignOn(handler: () => unknown): void {
  const app = useAppStore()
  watch(
    () => app.token,
    (token) => token && handler(),
  )
}
