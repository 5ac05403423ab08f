import type { Id } from '@/api/client/types'
import type { DiyBlock } from '@/api/content/diy'
import { getSeckillList, getSeckillSlots } from '@/api/marketing/activity'
import { storage } from '@/platform/storage'
import { listOf, toNumber } from '@/utils/values'
import { firstPage, settingsOf, type Settings } from './settings'

/** The slot that the server calls current. */
export const currentSlot = ({ data }: Awaited<ReturnType<typeof getSeckillSlots>>) =>
  listOf(data?.seckillTime)[toNumber(data?.seckillTimeIndex, -1)]

export const saleQuery = (settings: Settings) => ({ ...firstPage(settings), type: 'index' as const })

/** The slot of the last start. Most often it is still the current one. */
const LAST_SLOT = 'flashSaleSlot'

/** Asks for a flash-sale block's slots and goods, both at once if it can, before the block's page opens. */
export async function askFlashSaleAhead(block: DiyBlock): Promise<void> {
  const query = saleQuery(settingsOf(() => block))
  const last = storage.get<Id>(LAST_SLOT)
  const fetching = getSeckillSlots.ahead()
  if (last) getSeckillList.ahead(last, query).catch(() => {})
  const current = currentSlot(await fetching)?.id
  if (current && current !== last) getSeckillList.ahead(current, query).catch(() => {})
  storage.set(LAST_SLOT, current)
}
