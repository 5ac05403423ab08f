/*
 * Pins the message fieldProblem gives for a field's format, required flag and value, where an
 * empty string means no problem.
 */
import { expect, test } from 'vitest'
import type { ProfileField } from '@/api/user'
import { fieldProblem } from './profileFields'

const TIP = '请填写'

// An optional phone may be empty but not malformed, blank text fails even when optional, and an
// empty radio passes even when required.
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
