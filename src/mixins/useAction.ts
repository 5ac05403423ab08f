import { tryOnScopeDispose } from '@vueuse/core'
import { ref } from 'vue'
import { showLoading } from '@/platform/feedback'
import { failureHandler, type FailureOptions } from './loadOptions'

export interface ActionOptions extends FailureOptions {
  /** Show a loading indicator with this text, and block touches, while the action runs. */
  loading?: string
}

export interface Action<Args extends unknown[]> {
  (...args: Args): Promise<void>
  readonly busy: boolean
}

/**
 * One at a time: the returned function ignores calls while the work runs. Work that leaves the page
 * after a toast awaits `tipAndLeave`, and so stays locked until the page is gone.
 */
export function useAction<Args extends unknown[]>(
  work: (...args: Args) => unknown,
  { loading, ...options }: ActionOptions = {},
): Action<Args> {
  const busy = ref(false)
  let closeLoading: (() => void) | undefined
  tryOnScopeDispose(() => closeLoading?.())

  async function run(...args: Args) {
    if (busy.value) return
    busy.value = true
    if (loading) closeLoading = showLoading(loading, { mask: true })
    try {
      await work(...args)
    } catch (rejection) {
      closeLoading?.()
      await failureHandler(options)(rejection)
    } finally {
      closeLoading?.()
      busy.value = false
    }
  }

  return Object.defineProperty(run, 'busy', { get: () => busy.value }) as Action<Args>
}
