import { path } from './path'
import { NO_AUTH, request } from './request'
import type { Id, Numeric, OrEmpty } from './types'

/** Those above `nothing` are wins. */
export const PRIZE_TYPE = { nothing: 1, points: 2, balance: 3, redPacket: 4, coupon: 5, goods: 6 }

/** A cell of a lottery, or the prize that was drawn. */
export interface LotteryPrize {
  id: number
  type: Numeric
  name: string
  image: string
  /** What the popup says when this prize is drawn. */
  prompt?: string
  /** For a goods prize: the product and its SKU. */
  product_id?: Id
  unique?: string
  /** On a drawn prize only. */
  lottery_record_id?: Id
}

export interface Lottery {
  id: number
  type: Numeric
  factor_num: Numeric
  prize: LotteryPrize[]
  /** The rules, as HTML. */
  content?: string
}

export interface LotteryRecord {
  id: number
  add_time?: string
  user?: OrEmpty<{ nickname: string }>
  prize?: OrEmpty<{ name: string }>
}

export interface LotteryInfo {
  lottery: OrEmpty<Lottery>
  /** The draws left. */
  lottery_num: Numeric
  /** The deadline for drawing, in Unix seconds. */
  cache_time?: Numeric
  all_record?: LotteryRecord[]
  user_record?: LotteryRecord[]
}

/** The ids of the lotteries offered after paying and after a review; 0 for none. */
export interface LotteryUse {
  order_pay_lottery: Numeric
  order_evaluate_lottery: Numeric
}

/** Without an id the server answers with the current lottery of that type. */
export const getLotteryInfo = (type: Id, id?: Id, query?: { order_id?: Id }) =>
  request.get<LotteryInfo>(
    id ? path`v2/lottery/info/${type}/${id}` : path`v2/lottery/info/${type}`,
    query,
    NO_AUTH,
  )

export const drawLottery = (data: { id: Id; type?: Id }) => request.post<LotteryPrize>('v2/lottery', data)

export const getLotteryUse = () => request.get<LotteryUse>('v2/lottery/use')
