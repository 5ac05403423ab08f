import type { Picture } from '#demo/catalogue/goods/table'
import { HOUR, now } from '#demo/core/clock'
import type { Shop } from '#demo/core/shop'
import { entriesOf } from '#demo/marketing/activities/entries'
import { flashSales } from '#demo/marketing/activities/state'
import { ROUTES } from './routes'

/** The id under which a product takes part in a flash sale, a group buy or the newcomer offer. */
export const entryId = (shop: Shop, picture: Picture): string =>
  String(entriesOf(shop, { [picture]: 100 })[0]?.id)

export const activityOf = (type: number, id: string | number, more = '') =>
  `${ROUTES.activity}?id=${id}&type=${type}${more}`

/** Makes a product the one flash sale of the day, running now at 80 percent, and gives its address. */
export function runFlashSale(shop: Shop, picture: Picture): string {
  const slot = { id: 1, start: now(), stop: now() + 49 * HOUR, offers: { [picture]: 80 } }
  flashSales(shop).slots = () => [slot]
  return activityOf(1, entryId(shop, picture), '&time_id=1')
}
