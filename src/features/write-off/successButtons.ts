import { FROM_COURIER } from './verifyCodeRouting'

export type SuccessButton =
  '知道了' | '返回列表' | '返回首页' | '继续核销' | '核销其他订单' | '返回配送员' | '返回工作台'

/** On the page of one order. `orders` is how many the code covers. */
export function orderPageButtons(isAll: boolean, orders: number): SuccessButton[] {
  if (orders > 1) return isAll ? ['返回首页', '核销其他订单'] : ['返回列表', '继续核销']
  return isAll ? ['知道了'] : ['返回首页', '继续核销']
}

/** On the list of a code's orders. */
export function orderListButtons(isAll: boolean, from?: string): SuccessButton[] {
  if (!isAll) return ['返回列表', '继续核销']
  return [from === FROM_COURIER ? '返回配送员' : '返回工作台', '核销其他订单']
}
