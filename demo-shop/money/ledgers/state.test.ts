/*
 * Checks that a commission booking moves the total and the withdrawable part together, and that a
 * refusal moves neither.
 */
import { expect, test } from 'vitest'
import { ACCOUNTS, userById } from '../../account/users/state'
import { Shop } from '../../core/shop'
import { book, entriesOf } from './state'

test('a booking moves the figure and is recorded; a refused one does neither', () => {
  const shop = new Shop('https://shop.test')
  const { uid } = ACCOUNTS.distributor
  const reason = { kind: 'withdrawal', mark: '提现' }
  book(shop, uid, 'commission', '-20.1', reason)
  // The total of 366.30 would cover this, but only 299.90 can be withdrawn.
  expect(() => book(shop, uid, 'commission', -300, reason), 'the frozen part stays').toThrow()

  expect(userById(shop, uid)).toMatchObject({ brokerage_price: '366.30', commissionCount: '299.90' })
  expect(entriesOf(shop, uid, 'commission').slice(0, 2)).toMatchObject([
    { ...reason, pm: 0, number: '20.10', balance: '366.30' },
    { pm: 1, balance: '386.40' },
  ])
})
