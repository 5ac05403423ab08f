import { expect, it } from 'vitest'
import { collectTotals } from '@/features/report/collectTotals'
import { filterGroups, matchesPurchase } from './hubRules'

const groups = [
  {
    store_id: 1,
    store_name: '东门店',
    uid: 1001,
    count: '2',
    amount: '1,200.00',
    diff: 30,
    order_no: 'A1,A2',
  },
  { store_id: 2, store_name: '西门店', uid: 2002, count: 1, amount: 300, diff: '0' },
]

it.each([
  [{}, 3, '1,500.00', '30.00'],
  [{ keyword: ' 2002 ' }, 1, '300.00', '0.00'],
  [{ keyword: '门店', orderKeyword: 'A2' }, 2, '1,200.00', '30.00'],
  [{ orderKeyword: 'undefined' }, 0, '0.00', '0.00'],
  [{ submitter: '西门店', keyword: '东' }, 0, '0.00', '0.00'],
])('the filter %j leaves %i orders worth %s', (filter, count, amount, diff) => {
  const shown = filterGroups(groups, { keyword: '', orderKeyword: '', submitter: '', ...filter })
  expect(collectTotals(shown)).toEqual({ count, amount, diff })
})

it('finds a purchase by its upper store or by any of its orders', () => {
  const purchase = { upper: { name: '东门店', uid: 1001 }, list: [{ id: 1, order_no: 'B77', amount: 1 }] }
  const found = [' ', '东门', '100', ' B7', '西'].map((keyword) => matchesPurchase(purchase, keyword))
  expect(found).toEqual([true, true, true, true, false])
})
