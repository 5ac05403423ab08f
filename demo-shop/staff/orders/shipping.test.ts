/*
 * Follows a line of two pieces through one shipment and two refunds, to check that `piecesToShip`
 * tells refunds of sent pieces from refunds of unsent ones.
 */
import { expect, test } from 'vitest'
import { ACCOUNTS } from '../../account/users/state'
import { Shop } from '../../core/shop'
import { openSale, updateSale } from '../../trade/after-sales/record'
import { BY_EXPRESS, orderByNumber, ORDERS, shownOrder } from '../../trade/orders/state'
import { piecesToShip, shipPieces } from './shipping'

test('a refund of a piece that has left takes none from those still to be shipped', () => {
  const shop = new Shop('https://shop.test')
  const order = orderByNumber(shop, ORDERS.toShip)
  const line = order.cartInfo.find(({ cart_num }) => cart_num === 2)!
  const one = [{ cart_id: line.id, cart_num: 1 }]
  const firstPackage = () => shownOrder(shop, ACCOUNTS.shopper.uid, `${order.order_id}_1`)
  shipPieces(shop, order, BY_EXPRESS, one)

  const sale = openSale(order, one, {}, firstPackage())
  // One piece left and the refund concerns that same piece: 2 - 1 - (1 - 1) = 1.
  expect(piecesToShip(order, line)).toBe(1)
  expect(() => openSale(order, one, {}, firstPackage())).toThrow()

  updateSale({ order, sale }, { withdrawn: true })
  openSale(order, one, {})
  // This refund names no package, so it takes the unsent piece: 2 - 1 - (1 - 0) = 0.
  expect(piecesToShip(order, line)).toBe(0)
  expect(firstPackage().cartInfo[0]!.refund_num).toBe(0)
})
