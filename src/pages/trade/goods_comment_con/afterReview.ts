import { ORDER_LIST } from '@/features/order/orderPages'
import { pageUrl } from '@/platform/navigation'
import { BACK, replaceWith, type FollowUp } from '@/services/tips'

const PAY_RESULT = 'pages/trade/order_pay_status/index'
const REVIEW_LOTTERY = 4

/** Where a submitted review leads. `routes` is the page stack, with the form last. */
export function afterReview(routes: readonly string[], orderId: string, toLottery: boolean): FollowUp {
  if (toLottery) {
    const query = { type: REVIEW_LOTTERY, order_id: orderId }
    return replaceWith(pageUrl('/pages/trade/goods_comment_con/lottery_comment', query))
  }
  return routes[routes.length - 3] === PAY_RESULT ? replaceWith(ORDER_LIST) : BACK
}
