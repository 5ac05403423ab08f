import { recordOrNull } from '@/api/client/reply'
import { getDiyPage, getDiyVersion, type DiyPage } from '@/api/content/diy'
import { storage } from '@/platform/storage'
import { parseJson } from '@/utils/values'

/** Where a page stores its design, and the mark that says which version of which design that is. */
export interface DesignSlot {
  pageId: string
  designKey: string
  markKey: string
}

export const HOME_SLOT: DesignSlot = { pageId: '0', designKey: 'diyData', markKey: 'diyVersion' }

/** The marks that were asked for before their page opened, by page id. Each serves one load. */
const earlyMarks = new Map<string, Promise<string | undefined>>()

const readStoredDesign = ({ designKey }: DesignSlot) =>
  recordOrNull(parseJson<DiyPage>(storage.get(designKey)))

async function fetchMark(pageId: string): Promise<string | undefined> {
  const version = (await getDiyVersion(pageId).catch(() => undefined))?.data?.version
  return version === undefined ? undefined : `${version}${pageId}`
}

/** Asks for a stored design's version ahead of the page that is about to open. */
export function askVersionEarly({ pageId, designKey }: DesignSlot): void {
  if (storage.get(designKey) && !earlyMarks.has(pageId)) earlyMarks.set(pageId, fetchMark(pageId))
}

function takeMark(pageId: string) {
  const mark = earlyMarks.get(pageId) ?? fetchMark(pageId)
  earlyMarks.delete(pageId)
  return mark
}

/** The stored design while its version is the server's, else a fresh one. Null when the server has none. */
export async function currentDesign(slot: DesignSlot): Promise<DiyPage | null> {
  const stored = readStoredDesign(slot)
  const mark = stored ? await takeMark(slot.pageId) : undefined
  if (mark && mark === String(storage.get(slot.markKey))) return stored

  const design = recordOrNull((await getDiyPage(slot.pageId)).data)
  // The mark changes only together with the design; left over, it would vouch for another one.
  if (design) {
    storage.set(slot.designKey, JSON.stringify(design))
    storage.set(slot.markKey, mark)
  }
  return design
}
