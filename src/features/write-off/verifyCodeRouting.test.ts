/*
 * Checks which page a looked-up code leads to. Each row gives the place, the kind, the product
 * type and the records of a reply, then the page with its exact query, so the order of the rules
 * and of the query's keys is pinned too.
 */
import { expect, it } from 'vitest'
import { verifyCodeRouting } from './verifyCodeRouting'

/**
 * Status 0 is still open. The text '2' below counts as written off, since the routing turns a
 * status into a number first.
 */
const OPEN = [{ id: 7, order_id: 'HL7', status: 0 }]
const DONE = [{ id: 7, order_id: 'HL7', status: '2' }]

const LIST = 'distribution/scanning/index?auth=4&code=012'
const RESULT = 'offOrderResult/index?id=HL7&storeNum=1'
const NOTHING = 'offOrderResult/index?storeNum=1'

// prettier-ignore
it.each([
  ['entry', 'reservation', 6, DONE, 'reservation_details/index?id=7'],
  ['entry', 'order', 6, DONE, RESULT],
  ['entry', 'order', '6', OPEN, 'reservation_write/index?id=7'],
  ['entry', 'order', 4, DONE, 'writeOffCard/index?id=7&storeNum=1&auth=4'],
  ['entry', 'order', 5, DONE, RESULT],
  ['entry', 'order', 5, OPEN, 'distribution/scanning/detail/card?auth=4&id=7&let=1&code=012&storeNum=1'],
  ['entry', 'order', 0, [...OPEN, ...DONE], 'distribution/scanning/detail/index?auth=4&id=7&let=2&code=012&storeNum=1'],
  ['entry', 'order', 4, [], NOTHING],
  ['entry', 'reservation', 6, null, NOTHING],
  ['entry', 'user', 4, [], LIST],
  ['workbench', 'user', 4, OPEN, undefined],
  ['workbench', 'user', '0', OPEN, LIST],
  ['workbench', 'user', 0, [], NOTHING],
  ['entry', 'card', undefined, OPEN, LIST],
  ['entry', 'card', undefined, [], NOTHING],
  ['entry', 'card', 4, OPEN, undefined],
  ['delivery', 'order', 4, DONE, 'distribution/scanning/index?from=delivery&auth=4&code=012'],
] as const)('%s: kind %s, product type %j, records %j', (place, verify_code_type, product_type, records, page) => {
  // The spread makes a mutable copy of the rows' readonly arrays, and `records &&` lets null
  // through as it is.
  const reply = { auth: 4, verify_code_type, product_type, data: records && [...records] }
  expect(verifyCodeRouting(reply, { place, code: '012', storeNum: 1 })).toBe(page && `/pages/merchant/${page}`)
})
