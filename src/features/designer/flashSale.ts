import type { DiyBlock } from '@/api/content/diy'
import { getSeckillList, getSeckillSlots } from '@/api/marketing/activity'
import { listOf, toNumber } from '@/utils/values'
import { firstPage, settingsOf, type Settings } from './settings'

/** The slot that the server calls current. */
export const currentSlot = ({ data }: Awaited<ReturnType<typeof getSeckillSlots>>) =>
  listOf(data?.seckillTime)[toNumber(data?.seckillTimeIndex, -1)]

export const saleQuery = (settings: Settings) => ({ ...firstPage(settings), type: 'index' as const })

/** Asks for the goods of a flash-sale block before its page opens. */
export async function askFlashSaleAhead(block: DiyBlock): Promise<void> {
  const slot = currentSlot(await getSeckillSlots.ahead())
  if (slot) await getSeckillList.ahead(slot.id, saleQuery(settingsOf(() => block)))
}
