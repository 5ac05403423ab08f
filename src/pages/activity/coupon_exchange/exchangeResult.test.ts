/*
 * Checks the query handed to the result page, and how that page's ticket draws the face.
 */
import { expect, it } from 'vitest'
import { withQuery } from '@/platform/query'
import { resultFace, resultQuery } from './exchangeResult'

const item = { title: 'A&B', face_text: '3', coupon_type_text: 'cut', scope_text: 'all', product_id: '7' }

// An empty array is no coupon record, so the asked item fills in.
it('fills all twelve keys when the reply is bare', () => {
  expect(withQuery('', resultQuery({ coupon: [] }, { item, qty: 2, cost: 400 }))).toBe(
    '?order_no=&qty=2&spent=400&remain=0&from=&to=&title=A%26B&face=3&type_text=cut&scope=all&done_time=&pid=7',
  )
})

it('prefers the reply to what was asked', () => {
  // A `product_id` of 0 stays 0: the coupon is taken whole, not field by field.
  const reply = { qty: '1', spent: '180', coupon: { ...item, title: 'C', product_id: 0 } }
  expect(resultQuery(reply, { item, qty: 2, cost: 400 })).toMatchObject({
    qty: 1,
    spent: 180,
    title: 'C',
    pid: 0,
  })
})

// Only the discount type keeps its sign.
it.each([
  ['￥ 10', '满减券', { amount: true, face: '10' }],
  ['¥5', '', { amount: true, face: '5' }],
  ['¥8.5折', '折扣券', { amount: false, face: '¥8.5折' }],
])('draws the face %s of a "%s"', (face, type_text, drawn) =>
  expect(resultFace({ face, type_text })).toEqual(drawn),
)
