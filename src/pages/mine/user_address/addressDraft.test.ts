/*
 * Checks the order of the complaints about a draft and how its regions become the address to save.
 */
import { expect, test } from 'vitest'
import { consigneeOf, draftOf, draftProblem, type AddressDraft } from './addressDraft'

const regions = ['浙江省', '杭州市', '桐庐县'].map((label, i) => ({ id: i + 1, pid: i, label, level: i + 1 }))

test('the checks ask for one thing after the other', () => {
  // The steps build on one draft, so each adds what the step before asked for and uncovers the
  // next complaint.
  const steps: [Partial<AddressDraft>, string | undefined][] = [
    [{ real_name: ' ' }, '请填写收货人姓名'],
    [{ real_name: '张三' }, '请填写联系电话'],
    [{ phone: '12812345678' }, '请输入正确的手机号码'],
    [{ phone: '13812345678' }, '请选择所在地区'],
    [{ regions: regions.slice(0, 2) }, '请补全所在地区信息'],
    [{ regions }, '请填写详细地址'],
    [{ detail: '迎春路1号' }, undefined],
  ]
  const draft = draftOf()
  for (const [typed, problem] of steps) expect(draftProblem(Object.assign(draft, typed))).toBe(problem)
})

test('three regions give no street, and the loaded id stands in for a missing one', () => {
  // The last region's id wins, here 3; an id of 0 counts as missing and gives way to 77.
  const addressWith = (city_list: typeof regions) => consigneeOf(draftOf({ city_list, city_id: 77 })).address
  expect(addressWith(regions)).toMatchObject({ district: '桐庐县', street: '', city_id: 3 })
  expect(addressWith(regions.map((region) => ({ ...region, id: 0 }))).city_id).toBe(77)
})
