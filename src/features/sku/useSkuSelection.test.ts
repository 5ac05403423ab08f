import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { SkuMap, SkuValue } from '@/api/goods'
import { Tips } from '@/services/tips'
import * as rules from './skuRules'
import { useSkuSelection, type SkuSelectionOptions } from './useSkuSelection'

vi.mock('@/services/tips')
beforeEach(() => vi.clearAllMocks())

const KEYS = ['红,大', '红,小', '蓝,大']
const storeInfo = { image: 'product.png', price: '9.00', stock: '7', unique: 'own' }
const row = (...values: string[]) => ({ attr_name: '', attr_values: values, attr_value: [] })

function skus(stocks: number[], ...fields: Partial<SkuValue>[]): SkuMap {
  const sku = (suk: string, i: number) => ({ suk, unique: `u${i}`, price: '5.00', image: '', ...fields[i] })
  return Object.fromEntries(KEYS.map((suk, i) => [suk, { ...sku(suk, i), stock: String(stocks[i]) }]))
}

function selection(productValue: SkuMap, options?: SkuSelectionOptions, keep?: string) {
  const sku = useSkuSelection(options)
  sku.load({ storeInfo, productAttr: [row('红', '蓝'), row('大', '小')], productValue }, keep)
  return sku
}

describe('the default SKU', () => {
  const flagged = [{}, {}, { is_default_select: 1 }]
  const priced = [
    { price: '1.00', product_stock: 0 },
    { price: '10.00', product_stock: 1 },
    { price: '9.00', product_stock: 1 },
  ]

  it.each([
    ['firstInStock', skus([0, 5, 3], ...flagged), '红,小'],
    ['firstInStock', skus([0, 0, 0]), ''],
    ['flaggedFirst', skus([0, 5, 3], ...flagged), '蓝,大'],
    ['flaggedFirst', skus([0, 5, 0], ...flagged), '红,小'],
    ['flaggedFirst', skus([0, 0, 0], ...flagged), '蓝,大'],
    ['flaggedFirst', skus([0, 0, 0]), '红,大'],
    ['firstWithQuota', skus([5, 5, 5], { quota: '0' }, { quota: '2' }), '红,小'],
    ['cheapestInStock', skus([5, 5, 5], ...priced), '蓝,大'],
  ] as const)('%s, case %#', (rule, productValue, key) => {
    const sku = selection(productValue, { defaultRule: rules[rule] })
    expect(sku.attrValue).toBe(key)
    expect(
      sku.attr.productAttr
        .map(({ index }) => index)
        .filter(Boolean)
        .join(),
    ).toBe(key)
  })

  it("stays a cart line's own only while that has stock", () => {
    expect(selection(skus([0, 5, 3]), {}, '蓝,大').attrValue).toBe('蓝,大')
    expect(selection(skus([0, 5, 3]), {}, '红,大').attrValue).toBe('红,小')
  })

  it('is the product itself when there are no rows and no SKUs', () => {
    const sku = useSkuSelection({ minimum: '3' })
    sku.load({ storeInfo, productAttr: null, productValue: [] })
    expect(sku.attr.productSelect).toMatchObject({ price: '9.00', stock: 7, unique: 'own', cart_num: 3 })
    expect(sku.unchosen).toBe(false)
  })
})

it.each<[string, SkuSelectionOptions, string]>([
  ['红,大', {}, 'u0'],
  ['红,大', { accepts: rules.inStock }, ''],
  ['蓝,大', { accepts: rules.onSale }, ''],
  ['蓝,小', {}, ''],
  ['蓝,小', { refusedTap: 'undone' }, 'u1'],
])('a tap on %s, case %#', (key, options, unique) => {
  const sku = selection(skus([0, 5, 3]), options)
  sku.ChangeAttr(key)
  expect(sku.attr.productSelect).toMatchObject(
    unique ? { unique, cart_num: 1 } : { unique, stock: 0, cart_num: 0 },
  )
  expect(sku.unchosen).toBe(!unique)
})

it('takes the service terms of each chosen SKU', () => {
  const sku = selection(
    skus([1, 1, 1], { write_times: 5 }, { write_times: 10, section_time: ['1月', '2月'] }),
  )
  sku.changeSwitch(1)
  expect(sku.attr.productSelect).toMatchObject({ write_times: 10, section_time: '1月 ~ 2月' })
})

it.each([
  ['toast', 5, 1],
  ['silent', 5, 0],
  ['none', 6, 0],
] as const)('plus at the stock, with the bound "%s"', (plusBound, quantity, toasts) => {
  const sku = selection(skus([0, 5, 3]), { plusBound })
  sku.iptCartNum('5')
  sku.ChangeCartNum(true)
  expect(sku.attr.productSelect.cart_num).toBe(quantity)
  expect(Tips).toHaveBeenCalledTimes(toasts)
})

it.each([
  ['', 2],
  ['abc', 2],
  ['1', 2],
  ['3.7', 3],
  ['99', 99],
])('the typed quantity "%s" becomes %i under a minimum of 2', (typed, quantity) => {
  const sku = selection(skus([0, 5, 3]), { minimum: 2 })
  sku.iptCartNum(typed)
  expect(sku.attr.productSelect.cart_num).toBe(quantity)
})
