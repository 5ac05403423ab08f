import { until } from '@vueuse/core'
import type { AttrPopupState } from './types'

/** Gives what the work gives, or nothing as soon as the shopper closes the popup over it. */
export function unlessClosed<T>(attr: AttrPopupState, work: Promise<T>): Promise<T | undefined> {
  if (!attr.cartAttr) return work
  return Promise.race([
    work,
    until(() => attr.cartAttr)
      .toBe(false)
      .then(() => undefined),
  ])
}
