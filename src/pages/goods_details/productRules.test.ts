import { expect, it } from 'vitest'
import type { ProductDetail, ProductDetailInfo } from '@/api/goods'
import { barButtons, orderDeliveryTypes, readDetail, type BarFacts } from './productRules'

it.each([
  [1, '312', '231'],
  ['1', '32', '32'],
  [0, '31', '13'],
])('orders the delivery types of goods of type %s: %s becomes %s', (type, given, ordered) => {
  expect(orderDeliveryTypes({ type, delivery_type: [...given] })).toEqual([...ordered])
})

it.each<[Partial<ProductDetailInfo>, string[]]>([
  [{ slider_image: ['s'], images: ['i'] }, ['s']],
  [{ slider_image: [], images: '["a","b"]' }, ['a', 'b']],
  [{ images: ['i'] }, ['i']],
  [{ images: 'not json' }, ['main']],
])('finds the pictures of a points item in %j', (fields, pictures) => {
  const storeInfo = {
    id: 1,
    store_name: '',
    price: 0,
    stock: 1,
    image: 'main',
    delivery_type: ['2'],
    ...fields,
  }
  const reply: ProductDetail = { storeInfo, replyCount: 4, is_store_buy: 1 }
  expect(readDetail(reply, true)).toMatchObject({
    storeInfo: { slider_image: pictures, delivery_type: ['1'] },
    replyCount: 0,
    is_store_buy: 0,
  })
})

it.each<[Partial<BarFacts>, string]>([
  [{ product: { product_type: 5, stock: 3, cart_button: 1 }, stock: 0 }, '立即购买:selecAttr'],
  [{ product: { product_type: '6', stock: '0' } }, '已售罄'],
  [{ stock: 0 }, '加入购物车:joinCart 已售罄'],
  [{ stock: 0, isStorePurchase: true }, '加入购物车:joinCart 门店购买:goBuy'],
  [{ stock: 0, showCart: false }, '已售罄'],
  [{ stock: 0, showCart: false, isStorePurchase: true }, '门店购买:goBuy'],
  [{ isReportUser: true }, '加入购物车:joinCart 立即进货:goBuy'],
  [{ isPoints: true }, '加入购物车:joinCart 立即购买:goBuy'],
  [{ showCart: false, isReportUser: true, isStorePurchase: true }, '门店购买:goBuy'],
  [{ product: {}, stock: 0, isPoints: true }, '立即兑换:goBuy'],
])('picks the bottom buttons for %j', (facts, expected) => {
  const buttons = barButtons({ product: { cart_button: 1 }, stock: 5, showCart: true, ...facts })
  expect(buttons.map((button) => Object.values(button).join(':')).join(' ')).toBe(expected)
})
