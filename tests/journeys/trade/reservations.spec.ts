/*
 * Drives the reservation pages against the demo shop, checking both what the screen shows and
 * which requests the shop received. The first journey runs in one strict order: open the order,
 * narrow its three reservations to the waiting one, fail to cancel it, cancel it, delete it. The
 * other two cover a slow list and the way out of the done page.
 */
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { RESERVATIONS } from '#demo/trade/reservations/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'

const cards = (app: App) => app.screen.getByRole('link')

test('a reservation is found from its order, cancelled and deleted', async ({ app, shop }) => {
  // The order page is opened by order number, but the list request and the list route carry the
  // id, as text.
  const orderId = String(orderByNumber(shop, ORDERS.reservation).id)
  await app.open(`${ROUTES.order}?order_id=${ORDERS.reservation}`, { as })
  await app.button('查看预约').click()
  await expect(cards(app)).toHaveCount(3)
  await app.tab('待服务').click()
  await expect(cards(app)).toHaveCount(1)
  expect(shop.sent('reservation/order/list').at(-1)).toEqual({
    ...{ status: '0', search: '', oid: orderId },
    ...{ page: '1', limit: '20' },
  })

  await app.text('预约时间：').click()
  await expect(app.screen.getByAltText('核销码')).toBeVisible()
  // With `times: 1` just the first cancellation is refused, so the same reservation can be
  // cancelled for real afterwards.
  shop.spoil(/order\/cancel/, { refuse: '已超过取消时间', times: 1 })
  await app.button('取消预约').click()
  await app.button('确认').click()
  await app.expectToast('已超过取消时间')
  await expect(app.button('确认')).toBeHidden()
  await app.button('取消预约').click()
  await app.doubleTap(app.button('确认'))
  await expect(app.text('已取消', { exact: true })).toBeVisible()
  await expect(app.screen.getByAltText('核销码')).toBeHidden()
  // One refused request plus one from the double tap makes two; a third would mean the second tap
  // got through.
  expect(shop.sent(`reservation/order/cancel/${RESERVATIONS.waiting}`)).toHaveLength(2)

  await app.button('删除预约单').click()
  await app.doubleTap(app.button('确认'))
  expect(await app.expectRoute(ROUTES.reservationList)).toEqual({ orderId })
  await expect(cards(app)).toHaveCount(2)
  expect(shop.sent(`reservation/order/del/${RESERVATIONS.waiting}`)).toHaveLength(1)
})

test('while a page loads, tabs wait and a search overtakes it', async ({ app, shop }) => {
  const answer = hold(shop, 'reservation/order/list')
  await app.open(ROUTES.reservationList, { as })
  await expect.poll(() => shop.sent('reservation/order/list')).toHaveLength(1)
  await app.tab('已完成').click()
  // The first page is still held, so the tap on another tab must leave the selection where it was.
  await expect(app.tab('全部')).toHaveAttribute('aria-selected', 'true')

  await app.search('没有这门课')
  await expect(app.screen.locator('img[src$="noSearch.gif"]')).toBeVisible()
  // The held answer is released after the search has shown its empty result, and must not put
  // cards back under it.
  answer()
  await app.settled()
  await expect(cards(app)).toHaveCount(0)
})

test('the done page leads to the reservations of its order', async ({ app, shop }) => {
  await app.open(`${ROUTES.reservationDone}?orderId=7`, { as })
  await expect(app.text('猜你喜欢')).toBeVisible()
  await app.scroll()
  await app.settled()
  // One request in all: scrolling to the end asks for no second page here.
  expect(shop.sent('product/hot')).toEqual([{ page: '1', limit: '10' }])
  await app.button('预约详情').click()
  expect(await app.expectRoute(ROUTES.reservationList)).toEqual({ orderId: '7' })
})
