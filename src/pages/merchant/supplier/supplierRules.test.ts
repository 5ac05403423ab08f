import { expect, test } from 'vitest'
import { applyNo, supplierFormOf } from './supplierRules'

test.each([
  ['2025-03-14 09:26:53', 57, 'RZ20250314000057'],
  ['2025/03/14', '1234567', 'RZ202503141234567'],
  ['', 57, ''],
])('filed at "%s" under %s is "%s"', (time, id, number) => expect(applyNo(time, id)).toBe(number))

test('the name and the licence fall back on their older fields', () => {
  const form = supplierFormOf({ company_name: '', system_name: '山野', images: ['a', 'b'] })
  expect(form).toMatchObject({ company_name: '山野', business_license: 'a', food_license: '', phone: '' })
})
