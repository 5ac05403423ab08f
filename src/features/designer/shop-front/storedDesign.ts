import { recordOrNull } from '@/api/client/reply'
import { getDiyPage, getDiyVersion, type DiyPage } from '@/api/content/diy'
import { storage } from '@/platform/storage'
import { parseJson } from '@/utils/values'
import { askFlashSaleAhead } from '../flashSale'
import { visibleBlocks } from '../ordering'

/** Where a page stores its design, and the mark that says which version of which design that is. */
export interface DesignSlot {
  pageId: string
  designKey: string
  markKey: string
  /** For a slot that several pages share: whose design it holds. The mark "211" may be that of page 1 or 11. */
  ownerKey?: string
}

export const HOME_SLOT: DesignSlot = { pageId: '0', designKey: 'diyData', markKey: 'diyVersion' }

const readStoredDesign = ({ designKey }: DesignSlot) =>
  recordOrNull(parseJson<DiyPage>(storage.get(designKey)))

const holdsOwn = ({ pageId, ownerKey }: DesignSlot) =>
  !ownerKey || (storage.get(ownerKey) ?? pageId) === pageId

async function fetchMark(pageId: string): Promise<string | undefined> {
  const version = (await getDiyVersion(pageId).catch(() => undefined))?.data?.version
  return version === undefined ? undefined : `${version}${pageId}`
}

/** Asks for what a page's first screen waits for, as its stored design tells, before the page opens. */
export function askDesignAhead(slot: DesignSlot): void {
  const stored = readStoredDesign(slot)
  if (!stored) return
  const sale = visibleBlocks(stored, 'text').find(({ name }) => name === 'seckill')
  if (sale) askFlashSaleAhead(sale).catch(() => {})
  getDiyVersion.ahead(slot.pageId).catch(() => {})
}

/** The stored design while its version is the server's, else a fresh one. Null when the server has none. */
export async function currentDesign(slot: DesignSlot): Promise<DiyPage | null> {
  const stored = readStoredDesign(slot)
  const mark = stored ? await fetchMark(slot.pageId) : undefined
  if (mark && mark === String(storage.get(slot.markKey)) && holdsOwn(slot)) return stored

  const design = recordOrNull((await getDiyPage(slot.pageId)).data)
  // The mark changes only together with the design; left over, it would vouch for another one.
  if (design) {
    storage.set(slot.designKey, JSON.stringify(design))
    storage.set(slot.markKey, mark)
    if (slot.ownerKey) storage.set(slot.ownerKey, slot.pageId)
  }
  return design
}
