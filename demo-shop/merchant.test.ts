/*
 * Tests the simulated merchant with a hand-driven clock: work gets the time as an argument, so
 * nothing really waits. One test follows an order from payment to refund, the other checks that a
 * staff sign-on stops the merchant.
 */
import { expect, test } from 'vitest'
import { ACCOUNTS, issueToken, revokeTokens } from './account/users/state'
import { Shop } from './core/shop'
import { ANSWERS_AFTER, playMerchant } from './merchant'
import { APPLY, openSale, STAGE } from './trade/after-sales/state'
import { orderByNumber, ORDERS } from './trade/orders/state'

test('the merchant answers each step of the shopper after a while, and leaves the seeded examples', () => {
  const shop = new Shop('https://shop.test')
  const work = playMerchant(shop)
  let time = 0
  // The first call only notes the new step and starts its wait; the second, a full wait later,
  // takes it.
  function answer() {
    expect(work(time)).toEqual([])
    return work((time += ANSWERS_AFTER))
  }
  expect(answer()).toEqual([])

  const order = Object.assign(orderByNumber(shop, ORDERS.unpaid), { pay_type: 'offline' })
  expect(answer()).toEqual([`${order.order_id} paid offline`])
  expect(answer()).toEqual([`${order.order_id} shipped`])

  const sale = openSale(order, [], { apply_type: APPLY.byExpress })
  expect(answer()).toEqual([`${sale.order_id} may be returned`])
  expect(answer()).toEqual([])
  sale.stage = STAGE.goodsSent
  expect(answer()).toEqual([`${sale.order_id} refunded`])
  expect(order).toMatchObject({ status: 1, refund_status: 2 })
})

test('the merchant rests once staff have signed on, also after they have left', () => {
  const shop = new Shop('https://shop.test')
  const work = playMerchant(shop)
  orderByNumber(shop, ORDERS.unpaid).pay_type = 'offline'
  issueToken(shop, ACCOUNTS.clerk.uid)
  // The sign-on is noticed only during a call, so this must run before the tokens are revoked.
  work(0)
  revokeTokens(shop, ACCOUNTS.clerk.uid)
  expect([...work(ANSWERS_AFTER), ...work(2 * ANSWERS_AFTER)]).toEqual([])
})
