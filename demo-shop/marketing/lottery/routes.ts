/*
 * Shows a lottery's board, runs draws and lists a user's wins. Opening the board with a paid order
 * stores that order in the shared lottery state, and a later draw in the pay lottery is charged to
 * it, since the draw request names only the lottery. The pay lottery's board must therefore be
 * opened with an order before its draw can succeed.
 */
import type * as api from '@/api/marketing/lottery'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { dateText, HOUR, now } from '../../core/clock'
import { get, post } from '../../core/routes'
import { ORDER_TYPE } from '../../trade/checkout/state'
import { ordersOf } from '../../trade/orders/state'
import { drawPrize, drawsLeft, FREE_SPINS, LOTTERIES, lottery, type PrizeRecord } from './state'

/**
 * The type in the path is not a lottery id: type 1 opens lottery 2, type 3 lottery 1 and type 4
 * lottery 3. Other types are refused.
 */
const BY_FACTOR_TYPE: Record<number, number> = { 1: LOTTERIES.wheel, 3: LOTTERIES.pay, 4: LOTTERIES.review }

const RULES = [
  `每位会员可免费抽奖 ${FREE_SPINS} 次，每次必出一个结果。`,
  '积分、余额、红包和优惠券将直接放入您的账户。',
  '实物奖品请到「我的 - 我的奖品」领取，填写收货信息后发出。',
  '奖品不可折现，不可转赠。',
]

/**
 * Type 1 is the prize that stands for winning nothing.
 */
const isWin = ({ prize }: PrizeRecord) => prize.type !== 1

function lotteryInfo(call: Call): api.LotteryInfo {
  const { shop, visitor } = call
  const { prizes, offeredOrder, records } = lottery(shop)
  const id = BY_FACTOR_TYPE[call.number('type')] ?? refuse('抽奖活动不存在')
  // Searched among the visitor's own orders only, so another user's order id finds nothing and
  // earns no draw.
  const order = ordersOf(shop, visitor).find((own) => own.id === call.number('order_id'))
  // Has to happen before `drawsLeft` is called below, which reads this entry for the pay lottery.
  // Orders made to claim a prize are left out, or each goods prize would bring another draw.
  if (order?.paid && order.type !== ORDER_TYPE.prize) offeredOrder.set(visitor, order.id)

  const draws = records.filter(({ lotteryId }) => lotteryId === id)
  const line = (draw: PrizeRecord): api.DrawLine => ({
    id: draw.id,
    add_time: dateText(draw.time),
    user: { nickname: userById(shop, draw.uid).nickname },
    prize: { name: draw.prize.name },
  })
  const content = RULES.map((rule, index) => `<p>${index + 1}. ${rule}</p>`).join('')
  // `cache_time` is one hour after the order was paid, or one hour from now when there is no order
  // or no payment time.
  return {
    lottery: { id, type: 1, factor_num: 1, prize: prizes, content },
    lottery_num: drawsLeft(shop, visitor, id),
    cache_time: (order?.times.pay ?? now()) + HOUR,
    all_record: draws.filter(isWin).map(line),
    user_record: draws.filter(({ uid }) => uid === visitor).map(line),
  }
}

function winRecord({ id, prize, time, oid, transfer }: PrizeRecord): api.LotteryRecord {
  // Prizes without a product were handed over during the draw, so they count as received at once.
  // A goods prize waits until an order exists for it, when `oid` rises above 0.
  const isTaken = !prize.product_id || oid > 0
  return {
    id,
    type: prize.type,
    prize,
    oid,
    is_receive: Number(isTaken),
    receive_time: isTaken ? dateText(time) : '',
    ...(transfer && { wechat_state: 'WAIT_USER_CONFIRM', order_id: transfer }),
  }
}

export const lotteryRoutes = [
  get<typeof api.getLotteryUse>('v2/lottery/use', () => ({
    order_pay_lottery: LOTTERIES.pay,
    order_evaluate_lottery: LOTTERIES.review,
  })),
  get<typeof api.getLotteryInfo>('v2/lottery/info/:type/:id', lotteryInfo),
  get<typeof api.getLotteryInfo>('v2/lottery/info/:type', lotteryInfo),
  post<typeof api.drawLottery>('v2/lottery', (call) => drawPrize(call.shop, call.uid, call.number('id'))),
  get<typeof api.getLotteryRecords>('v2/lottery/record', (call) => {
    // Draws are put at the front of the records, so each page runs from the newest win to the
    // oldest.
    const own = lottery(call.shop).records.filter((record) => record.uid === call.uid && isWin(record))
    return call.page(own).map(winRecord)
  }),
]
