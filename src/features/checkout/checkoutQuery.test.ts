import { expect, it } from 'vitest'
import { splitAddress } from '@/platform/query'
import {
  addressFormUrl,
  addressListUrl,
  carriedCheckoutQuery,
  checkoutUrl,
  parseCheckoutQuery,
} from './checkoutQuery'

const queryOf = (url: string) => splitAddress(url).query

it('loses nothing on the way through the address list and the address form', () => {
  const start = {
    new: 1,
    cartId: ['a1', 'b2'],
    couponId: 7,
    couponTitle: '满100&减10%',
    noCoupon: 1,
    store_id: 3,
    store_name: '西湖店 #1?',
    luckRecordId: 55,
    is_integral: 1,
    report: 0,
    invoice_id: 9,
  }
  const list = queryOf(addressListUrl(start))
  expect(list).toMatchObject({ news: '1', cartId: 'a1,b2' })
  const form = queryOf(addressFormUrl(carriedCheckoutQuery(list), 4))
  expect(form.id).toBe('4')
  expect(queryOf(checkoutUrl(carriedCheckoutQuery(form)))).toEqual(queryOf(checkoutUrl(start)))
})

it.each([
  [{}, { cartId: '', news: 0, couponId: 0, couponTitle: '请选择', hasReport: false, luckRecordId: '' }],
  [
    { new: '0', addressId: '0', couponId: '', store_id: 'x' },
    { news: 0, addressId: 0, couponId: 0, storeId: 0 },
  ],
  [
    { new: 'true', report: '0' },
    { news: 1, isReport: 0, hasReport: true },
  ],
  [
    { report: '1', is_integral: '1' },
    { isReport: 0, isIntegralOrder: 1 },
  ],
])('reads %o', (query, expected) => expect(parseCheckoutQuery(query)).toMatchObject(expected))
