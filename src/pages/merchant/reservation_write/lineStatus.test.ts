import { expect, it } from 'vitest'
import { lineStatus } from './lineStatus'

it.each([
  ['0', '10', '未核销'],
  ['9', '10', '部分核销'],
  ['10', 10, '已核销'],
  [11, 10, ''],
])('%j of %j reads %j', (writeoffed_num, write_times, text) => {
  expect(lineStatus({ writeoffed_num, write_times })).toBe(text)
})
