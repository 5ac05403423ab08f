import { expect, it } from 'vitest'
import { lineTags, type TaggedOrder } from './cards/lineTags'
import { writeOffPage } from './writeOffPage'

const OUT: TaggedOrder = { _status: { _type: 2, _title: '', _msg: '' }, delivery_type: 'send' }

it.each<[object, TaggedOrder, string]>([
  [{ refund_num: 1 }, {}, '1件退款中'],
  [{ refund_num: 1 }, { refund_type: 6 }, ''],
  [{ refund_num: '0', surplus_num: 3 }, OUT, '未核销'],
  [{ refund_num: 1, surplus_num: '1' }, OUT, '1件退款中，已核销2件'],
  [{ surplus_num: 0, is_writeoff: 1 }, OUT, '已核销'],
  [{}, OUT, ''],
  [{ surplus_num: 1 }, { ...OUT, delivery_type: 'express' }, ''],
])('a line of three with %j in %j is tagged %j', (line, order, text) => {
  const { refund, writeOff } = lineTags({ cart_num: 3, ...line }, order)
  expect(refund + writeOff).toBe(text)
})

it.each([
  [4, 11, 'writeOffCard/index?auth=4&id=9&storeNum=0'],
  [6, 11, 'reservation_write/index?id=9'],
  [5, 11, 'distribution/scanning/detail/card?auth=4&id=9&let=1&code=5%262&storeNum=0'],
  [0, 0, 'distribution/scanning/detail/index?auth=4&id=9&let=1&code=5%262&storeNum=0'],
])('product type %i in an order of type %i is written off at %s', (product_type, type, address) => {
  const order = { id: 9, type, product_type, verify_code: '5&2' }
  expect(writeOffPage(order, { auth: 4, storeNum: 0 })).toBe(`/pages/merchant/${address}`)
})
