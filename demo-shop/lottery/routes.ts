/*
 * Ties the lottery's state to its paths. Asking for the board with a paid order offers that order,
 * and a later draw uses up the one offered last, so the board has to come first.
 */
import type * as api from '@/api/lottery'
import { ORDER_TYPE } from '../checkout/state'
import type { Call } from '../core/call'
import { HOUR, now } from '../core/clock'
import { get, post } from '../core/routes'
import { ordersOf } from '../orders/state'
import { drawPrize, drawsLeft, lottery, PAY_LOTTERY_ID } from './state'

function lotteryInfo(call: Call): api.LotteryInfo {
  const { shop, visitor } = call
  const { prizes, offeredOrder } = lottery(shop)
  const order = ordersOf(shop, visitor).find(({ id }) => id === call.number('order_id'))
  // Prize orders are left out, or ordering a won prize would earn another draw. Offering an order
  // that was already drawn does no harm, as `drawsLeft` still gives 0.
  if (order?.paid && order.type !== ORDER_TYPE.prize) offeredOrder.set(visitor, order.id)
  return {
    lottery: { id: PAY_LOTTERY_ID, type: 1, factor_num: 1, prize: prizes },
    lottery_num: drawsLeft(shop, visitor),
    cache_time: (order?.times.pay ?? now()) + HOUR,
  }
}

export const lotteryRoutes = [
  get<typeof api.getLotteryUse>('v2/lottery/use', () => ({
    order_pay_lottery: PAY_LOTTERY_ID,
    order_evaluate_lottery: 0,
  })),
  get<typeof api.getLotteryInfo>('v2/lottery/info/:type/:id', lotteryInfo),
  get<typeof api.getLotteryInfo>('v2/lottery/info/:type', lotteryInfo),
  post<typeof api.drawLottery>('v2/lottery', (call) => drawPrize(call.shop, call.uid)),
]
