import { expect, it, onTestFinished, vi } from 'vitest'
import { bookingDefault, isExpired, skuDataOf } from './bookingRules'

const sku = (stock: string, is_default_select = 0) => ({
  ...{ suk: '', unique: `u${stock}`, price: 1, image: '' },
  ...{ stock, is_default_select },
})

it.each([
  ['the default in stock', { a: sku('3'), b: sku('2', 1) }, 'b'],
  ['another in place of a sold-out default', { a: sku('0', 1), b: sku('2') }, 'b'],
  ['the first of sold-out SKUs without a default', { a: sku('0'), b: sku('0') }, 'a'],
  ['none of sold-out SKUs with a default', { a: sku('0'), b: sku('0', 1) }, undefined],
])('starts with %s', (_, skus, key) => expect(bookingDefault(skus)).toBe(key))

it('books a product without attribute rows as its one SKU, whatever its key', () => {
  const { productValue } = skuDataOf({ productInfo: null, productAttr: [], productValue: { 默认: sku('5') } })
  expect(productValue).toMatchObject({ '': { unique: 'u5' } })
})

it.each([
  ['10:30', '2026-05-04', true],
  ['10:31', '2026-05-04', false],
  ['09:00', '', true],
  ['09:00', '2026-05-05', false],
])('at 10:30 on May 4, a slot that ends at %s on %j has expired: %s', (end, date, expired) => {
  vi.useFakeTimers({ now: new Date(2026, 4, 4, 10, 30) })
  onTestFinished(() => void vi.useRealTimers())
  expect(isExpired({ id: 1, show_time: '', end }, date)).toBe(expired)
})
