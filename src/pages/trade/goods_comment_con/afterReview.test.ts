import { expect, it } from 'vitest'
import { afterReview } from './afterReview'

const [result, details, form] = ['order_pay_status', 'order_details', 'goods_comment_con'].map(
  (name) => `pages/trade/${name}/index`,
) as [string, string, string]
const lottery = { tab: 5, url: '/pages/trade/goods_comment_con/lottery_comment?type=4&order_id=A%261' }

it.each([
  [[details, form], false, { tab: 3 }],
  [[result, form], false, { tab: 3 }],
  [[result, details, details, form], false, { tab: 3 }],
  [[details, result, details, form], false, { tab: 5, url: '/pages/trade/order_list/index' }],
  [[result, details, form], true, lottery],
])('leads on from %j, lottery %s', (routes, toLottery, followUp) => {
  expect(afterReview(routes, 'A&1', toLottery)).toEqual(followUp)
})
