/*
 * Mounts the component once per row and compares its whole text.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import BaseMoney from './BaseMoney.vue'

// In binary 1.005 lies just below its decimal value, hence ￥1.00 and not ￥1.01. An original price
// equal to the price, 99 against '99.00', isn't drawn.
it.each<[InstanceType<typeof BaseMoney>['$props'], string]>([
  [{ money: 1234567.891 }, '￥1,234,567.89'],
  [{ money: '' }, '￥0.00'],
  [{ money: 1.005 }, '￥1.00'],
  [{ money: '-123456', digits: 0, symbol: false }, '-123,456'],
  [{ money: 10, isCoupon: true }, '￥10'],
  [{ money: 10.5, isCoupon: true }, '￥10.50'],
  [{ money: '99', originMoney: '12345' }, '￥99.00￥12345.00'],
  [{ money: '99.00', originMoney: 99 }, '￥99.00'],
])('writes %o as %s', (props, text) => {
  expect(mount(BaseMoney, { props }).text()).toBe(text)
})
