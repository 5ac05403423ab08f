import type { DiyBlock, DiyPage } from '@/api/content/diy'
import { isOn, isPlainObject, toNumber } from '@/utils/values'

/** How a page orders the keys of a design's blocks. As texts, 10 comes before 9. */
const KEY_ORDERS = {
  text: (a: string, b: string) => (a < b ? -1 : 1),
  number: (a: string, b: string) => toNumber(a) - toNumber(b),
  map: () => 0,
}

export type KeyOrder = keyof typeof KEY_ORDERS

/** The blocks that are not hidden, in the order of their keys. */
export const visibleBlocks = (design: DiyPage | null, order: KeyOrder): DiyBlock[] =>
  Object.entries(design?.value ?? {})
    .sort(([a], [b]) => KEY_ORDERS[order](a, b))
    .map(([, block]) => block)
    .filter((block) => isPlainObject(block) && typeof block.name === 'string' && !isOn(block.isHide))

/** The drawing order. Ties stay as they are. */
export const byTimestamp = (blocks: DiyBlock[]): DiyBlock[] =>
  [...blocks].sort((a, b) => toNumber(a.timestamp) - toNumber(b.timestamp))
