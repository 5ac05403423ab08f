import { watch, type WatchSource } from 'vue'
import { onPageReturn, onPullDown } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'
import { onLateWrite } from './lateWrites'

/** What the failure of a load or a write does; by default its message is toasted. */
export interface FailureOptions {
  /** Say nothing. */
  silent?: boolean
  /** Handle it in place of the toast. */
  onError?: (rejection: unknown) => unknown
}

/** When data is loaded; shared by `useResource` and `usePagedList`. */
export interface LoadOptions extends FailureOptions {
  /** Load at once. Default: true. */
  immediate?: boolean
  /** Forget what is loaded and load anew whenever one of these changes. */
  resetOn?: WatchSource | WatchSource[]
  /** Load anew each time the page shows again. */
  reloadOnShow?: boolean
  /** Load anew when the page is pulled down. */
  pullDown?: boolean
}

export const failureHandler = ({ onError, silent }: FailureOptions) =>
  onError ?? (silent ? () => {} : toastFailure)

export function scheduleLoads(
  options: LoadOptions,
  { reset, reload, renew }: Record<'reset' | 'reload' | 'renew', () => unknown>,
) {
  if (options.resetOn) watch([options.resetOn].flat(), () => reset())
  if (options.reloadOnShow) onPageReturn(reload)
  if (options.pullDown) onPullDown(reload)
  onLateWrite(renew)
  if (options.immediate ?? true) void reset()
}
