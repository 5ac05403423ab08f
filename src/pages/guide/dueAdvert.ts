import { getOpenAdvert, type OpenAdvert } from '@/api/content/site'
import { storage } from '@/platform/storage'
import { listOf, toNumber } from '@/utils/values'

const HOUR = 3_600_000
const LONGEST_WAIT_MS = 5000

export const picturesOf = (advert: OpenAdvert) => listOf(advert.value).filter((picture) => picture?.img)

/** The advert to show now; none inside the last one's interval, or when the server has none or does not answer soon. */
export async function dueAdvert(): Promise<OpenAdvert | null> {
  const sinceLast = Date.now() - toNumber(storage.get('guideDate'))
  if (sinceLast <= toNumber(storage.get('intervalTime'))) return null
  const silence = new Promise<null>((resolve) => setTimeout(resolve, LONGEST_WAIT_MS, null))
  const advert = (await Promise.race([getOpenAdvert().catch(() => null), silence]))?.data
  return advert && toNumber(advert.status) && (picturesOf(advert).length || advert.video_link) ? advert : null
}

/** Starts the interval in which no other advert shows. */
export function noteAdvertShown(advert: OpenAdvert): void {
  storage.set('intervalTime', toNumber(advert.interval_time) * HOUR)
  storage.set('guideDate', Date.now())
}
