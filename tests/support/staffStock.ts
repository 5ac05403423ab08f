import type { App } from './app'
import { expect } from './test'

export const STOCK_ROUTES = {
  pool: 'pages/merchant/product_select/index',
  counts: 'pages/merchant/inventory/count',
  countEditor: 'pages/merchant/inventory/add',
  booking: 'pages/merchant/reservation/add',
  bookable: 'pages/merchant/reservation/goods',
  reservations: 'pages/merchant/reservation_list/index',
  reservation: 'pages/merchant/reservation_details/index',
  writeOff: 'pages/merchant/reservation_write/index',
} as const

/** From the new reservation's form through the chooser and back. */
export async function addService(app: App): Promise<void> {
  await app.tap('添加服务', /周末亲子烘焙课/)
  await expect(app.text('预约服务')).toBeVisible()
}
