import { expect, test } from 'vitest'
import { withdrawalTag } from './withdrawalTag'

test.each([
  ['0', 'bank', '待审核'],
  [-1, 'weixin', '审核未通过'],
  [1, 'weixin', '待收款'],
  ['1', 'alipay', '已提现'],
  [2, 'weixin', '已提现'],
  [2, 'bank', undefined],
] as const)('status %j by %s reads %s', (status, extract_type, text) => {
  expect(withdrawalTag({ status, extract_type })?.text).toBe(text)
})
