import type { Numeric } from '@/utils/values'

/** A block's switch is on when it begins with a whole number other than 0. */
export const isShown = (block: { is_show?: Numeric }): boolean => Boolean(parseInt(String(block.is_show)))
