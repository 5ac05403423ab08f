/*
 * Mounts the header with a stock of 3 and compares its whole text.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import SkuHeader from './SkuHeader.vue'

// Beside points a zero price drops out; a prize shows ￥0.00 alone.
it.each([
  ['9.90', { showEstimate: true }, '￥9.90预估到手¥0库存:3'],
  ['9.90', { points: 500 }, '500+￥9.90库存:3'],
  ['0.00', { points: 500 }, '500库存:3'],
  ['9.90', { points: 500, isPrize: true, showEstimate: true }, '￥0.00'],
])('heads a SKU at %s with %j', (price, props, text) => {
  const header = mount(SkuHeader, { props: { sku: { price, stock: 3 }, ...props } })
  expect(header.text().replace(/\s/g, '')).toBe(text)
})
