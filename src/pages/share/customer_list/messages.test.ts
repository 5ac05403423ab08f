import { expect, it } from 'vitest'
import type { ChatMessage } from '@/api/account/chat'
import { cardGoods, cardTarget, hasSeparator, toShown } from './messages'

const message = (fields: object) => ({ id: 1, uid: 9, _add_time: '12-01 10:20:30', ...fields }) as ChatMessage

it('separates the first message, and those after a pause of 300 s', () => {
  const after = (seconds: number) => hasSeparator({ add_time: String(1000 + seconds) }, { add_time: 1000 })
  expect([hasSeparator({ add_time: 1000 }), after(299), after(300)]).toEqual([true, false, true])
})

it('cuts the seconds, and converts codes in markup only for the history', () => {
  const markup = message({ msn_type: '2', msn: '<b>好</b>[em-tlj-3]' })
  expect(toShown(markup, 'history').msn).toContain('class="em em-tlj-3"')
  expect(toShown(markup, 'socket')).toMatchObject({ msn: markup.msn, msn_type: 2, _add_time: '12-01 10:20' })
})

const PRODUCT = { store_name: '脐橙', image: 'product.png', price: '35.80' }
const SKU = { image: 'sku.png', price: '59.00' }
const orderOf = (productInfo: object) => ({ order_id: 'A1', cartInfo: [{ productInfo }] })

it.each([
  [{ msn_type: 5, productInfo: PRODUCT }, PRODUCT],
  [{ msn_type: 5, productInfo: { ...PRODUCT, cartInfo: SKU } }, SKU],
  [{ msn_type: 5, productInfo: [] }, null],
  [{ msn_type: 6, orderInfo: orderOf({ ...PRODUCT, attrInfo: [] }) }, PRODUCT],
  [{ msn_type: 7, orderInfo: orderOf({ ...PRODUCT, attrInfo: SKU }) }, SKU],
  [{ msn_type: 6, orderInfo: [] }, null],
])('reads the goods of the card %j', (fields, goods) => {
  expect(cardGoods(toShown(message(fields), 'history'))).toEqual(goods && expect.objectContaining(goods))
})

it.each([
  [5, '1', '/pages/goods_details/index?id=A%261'],
  [6, '', '/pages/trade/order_details/index?order_id=A%261'],
  [7, '', '/pages/trade/order_details/index?order_id=A%261&isReturen=1'],
  [7, '1', '/pages/merchant/orderDetail/index?id=A%261&isReturen=1'],
])('leads a card of kind %i with the user type "%s" to %s', (msn_type, userType, target) => {
  expect(cardTarget({ msn: 'A&1', msn_type }, userType)).toBe(target)
})
