import { expect, test } from 'vitest'
import { refundSteps } from './refundSteps'

test.each([
  [-1, 2, '用户已撤销 退款完成', 2],
  [3, 3, '商家已拒绝 退款失败', 2],
  [6, 4, '平台强制退款 退款完成', 2],
  [0, 4, '商家审核 退款完成', -1],
  [1, 1, '商家审核 退款完成', 0],
  [6, 1, '商家审核 退款完成', 2],
  [0, 2, '商家审核 商品寄回 退款完成', 0],
  [5, 2, '商家审核 商品寄回 退款完成', 1],
  [6, 3, '商家审核 商家收货 退款完成', 3],
  [2, 2, '商家审核 退款完成', 1],
])('status %i of kind %i', (type, applyType, later, reached) => {
  expect(refundSteps(type, applyType)).toEqual({ steps: ['提交申请', ...later.split(' ')], reached })
})
