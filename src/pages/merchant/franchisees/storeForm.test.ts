/*
 * Tests how regions are read from an address, when a draft is complete and what is sent for each
 * kind of applicant. The sample fields come in three groups, so that a test can tell the store's
 * own fields from those of a person or a company.
 */
import { expect, test } from 'vitest'
import type { Region } from '@/api/content/site'
import {
  COMPANY,
  INDIVIDUAL,
  isComplete,
  materialsOf,
  placeOf,
  regionNames,
  storeApplication,
  switchApplicant,
} from './storeForm'

const PERSON = { applicant_name: '何初禾', card_id: '3301' }
const FIRM = { company_name: '初禾食品', credit_code: '9133', contact_phone: '138' }
const STORE = { system_name: '鲜果铺', name: '小何', phone: '139', detail: '1 号', images: ['a', 'b'] }
const company = () => materialsOf({ ...STORE, ...PERSON, ...FIRM, apply_type: COMPANY })
/**
 * These regions carry no id, so the application's address has to fall back to city_id 9.
 */
const place = placeOf({ city_id: 9, city_list: ['省', '市', '区'].map((label) => ({ label }) as Region) })

// In the third address 市中区 starts with a suffix character and must still stay whole, while 阳光小区
// would be a fourth match and is cut off.
test.each([
  ['广东省广州市天河区体育西路', '广东省/广州市/天河区'],
  ['内蒙古自治区呼和浩特市', '内蒙古自治区/呼和浩特市'],
  ['山东省济南市市中区阳光小区', '山东省/济南市/市中区'],
  ['体育西路', ''],
])('%s names "%s"', (address, names) => expect(regionNames(address).join('/')).toBe(names))

test('a company needs every field, an individual none of the company', () => {
  // Emptying images turns it into an empty string, whose length of 0 fails just as an empty list
  // does.
  for (const field of Object.keys({ ...STORE, ...PERSON, ...FIRM })) {
    expect(isComplete({ form: { ...company(), [field]: '' }, place }), field).toBe(false)
    expect(isComplete({ form: { ...company(), apply_type: INDIVIDUAL, [field]: '' }, place }), field).toBe(
      field in FIRM,
    )
  }
  expect([place, placeOf({})].map((where) => isComplete({ form: company(), place: where }))).toEqual([
    true,
    false,
  ])
})

test('only a company sends a licence and its own fields', () => {
  const form = company()
  // The type is already COMPANY, so this call must leave the fields alone, as the next expectation
  // shows.
  switchApplicant(form, COMPANY)
  expect(storeApplication({ form, place })).toMatchObject({
    ...PERSON,
    ...FIRM,
    business_license: 'a',
    address: { province: '省', city: '市', district: '区', street: '', city_id: 9 },
  })
  // A real change clears the person's fields as well as the company's, which leaves only the
  // store's own.
  switchApplicant(form, INDIVIDUAL)
  expect(storeApplication({ form, place })).toMatchObject({ ...materialsOf(STORE), business_license: '' })
})
