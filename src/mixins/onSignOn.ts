import { watch } from 'vue'
import { useAppStore } from '@/store'

/** Runs whenever a guest signs on while the component lives. */
export function onSignOn(handler: () => unknown): void {
  const app = useAppStore()
  watch(
    () => app.isLogin,
    (isLogin) => isLogin && handler(),
  )
}
