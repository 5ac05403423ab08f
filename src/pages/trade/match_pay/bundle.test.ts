import { expect, test } from 'vitest'
import type { BundleItem } from '@/api/goods'
import { toast } from '@/platform/feedback/state'
import { prepareBundle } from './bundle'

/** An item with one attribute row, from each SKU's price and stock. */
const item = (id: number, skus: Record<string, [price: string, stock: number]>): BundleItem => ({
  ...{ id, product_id: id * 10, title: '' },
  productAttr: [{ attr_name: '规格', attr_values: [...Object.keys(skus), '无'], attr_value: [] }],
  productValue: Object.fromEntries(
    Object.entries(skus).map(([suk, [price, stock]]) => [
      suk,
      { suk, unique: `${id}${suk}`, price, stock, product_stock: stock, image: '' },
    ]),
  ),
})

const products = [
  item(1, { 大: ['30.00', 5], 小: ['9.10', 0], 中: ['9.10', 2] }),
  item(2, { 袋: ['12.35', 0], 盒: ['0.20', 0] }),
]

test('a fixed bundle starts whole, at the cheapest SKU in stock or else the first, and stays whole', () => {
  const bundle = prepareBundle({ id: 1, type: '0', title: '', products })
  bundle.checkPro(1)
  expect(toast.value?.title).toBe('本套餐为固定套餐,不可更改')
  expect([bundle.items.map(({ suk }) => suk), bundle.totalNum, bundle.totalPrice]).toEqual([
    ['中', '袋'],
    2,
    21.45,
  ])
})

test('an optional bundle sums its ticked items, and ignores a value without a SKU', () => {
  const bundle = prepareBundle({ id: 1, type: 1, title: '', products })
  bundle.items[1]?.choose({ indexw: 0, indexn: 1 })
  bundle.items[1]?.choose({ indexw: 0, indexn: 2 })
  expect([bundle.items[1]?.rows[0]?.index, bundle.totalPrice]).toEqual(['盒', 9.1])
  bundle.checkPro(1)
  expect(bundle.totalPrice).toBe(9.3)
  expect(bundle.discountInfos[1]).toEqual({ id: 2, unique: '2盒', product_id: 20 })
})
