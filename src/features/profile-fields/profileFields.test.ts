/*
 * Pins down the rules of a profile field: what fieldProblem tells the user, and when an address
 * keeps or loses its region.
 */
import { expect, test } from 'vitest'
import type { ProfileField } from '@/api/account/user'
import { fieldProblem, withRegion, withText } from './profileFields'

const TIP = '请填写'

// An empty optional field passes, but a filled one must be valid even when optional. A 'num' must
// be above 0, and a radio passes even when empty.
test.each<[ProfileField['format'], number | string, string, string]>([
  ['phone', 0, '', ''],
  ['phone', 0, '123', TIP],
  ['text', 0, '  ', TIP],
  ['num', 1, '0', TIP],
  ['num', 1, '0.5', ''],
  ['date', '1', '', TIP],
  ['address', 1, '', TIP],
  ['mail', 1, '', TIP],
  ['mail', 0, 'a@b', '请填写正确的邮箱'],
  ['id', 1, '330106901301001', '请填写正确的身份证号码'],
  ['id', 1, '33010619900101001x', ''],
  ['radio', 1, '', ''],
])('a %s field, required %s, holding "%s"', (format, required, value, problem) => {
  expect(fieldProblem({ info: '字段', tip: TIP, format, required, value })).toBe(problem)
})

// The old region's names are cut from the start of the text, then the new ones. '苏州市文三路8号' already
// names the new city, which would otherwise appear twice.
test.each(['文三路8号', '西湖区文三路8号', '浙江省杭州市西湖区文三路8号', '苏州市文三路8号'])(
  'another region keeps the street of "%s"',
  (value) => {
    const saved = { value, province: '浙江省', city: '杭州市', district: '西湖区' }
    const field: ProfileField = { info: '地址', tip: TIP, format: 'address', required: 0, ...saved }
    const moved = withRegion(field, { province: '江苏省', city: '苏州市', district: '姑苏区' })
    expect(moved.value).toBe('江苏省苏州市姑苏区文三路8号')
  },
)

// The region goes only if the old text named a part of it and the new text names none.
test.each([
  ['文三路8号', '文三路9号', '浙江省'],
  ['杭州市文三路8号', '杭州市文三路', '浙江省'],
  ['杭州市文三路8号', '武汉大道1号', ''],
])('typing over "%s" with "%s" leaves the province "%s"', (value, typed, province) => {
  const region = { province: '浙江省', city: '杭州市', district: '西湖区' }
  const field: ProfileField = { info: '地址', tip: TIP, format: 'address', required: 0, value, ...region }
  expect(withText(field, typed).province).toBe(province)
})
