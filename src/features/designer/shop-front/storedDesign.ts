import { getDiyPage, getDiyVersion, type DiyPage } from '@/api/diy'
import { recordOrNull } from '@/api/reply'
import { storage } from '@/platform/storage'
import { parseJson } from '@/utils/values'

/** Where a page stores its design, and the mark that says which version of which design that is. */
export interface DesignSlot {
  pageId: string
  designKey: string
  markKey: string
}

export const readStoredDesign = ({ designKey }: DesignSlot) =>
  recordOrNull(parseJson<DiyPage>(storage.get(designKey)))

async function fetchMark(pageId: string): Promise<string | undefined> {
  const version = (await getDiyVersion(pageId).catch(() => undefined))?.data?.version
  return version === undefined ? undefined : `${version}${pageId}`
}

/** The stored design while its version is the server's, else a fresh one. Null when the server has none. */
export async function currentDesign(slot: DesignSlot, stored: DiyPage | null): Promise<DiyPage | null> {
  const mark = stored ? await fetchMark(slot.pageId) : undefined
  if (mark && mark === String(storage.get(slot.markKey))) return stored

  const design = recordOrNull((await getDiyPage(slot.pageId)).data)
  // The mark changes only together with the design; left over, it would vouch for another one.
  if (design && storage.set(slot.designKey, JSON.stringify(design))) storage.set(slot.markKey, mark)
  return design
}
