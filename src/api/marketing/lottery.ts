import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Id, Numeric, OrEmpty, Paging } from '@/api/client/types'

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

/** A line of the winners, or of the user's own draws. */
export interface DrawLine {
  id: number
  add_time?: string
  user?: OrEmpty<{ nickname: string }>
  prize?: OrEmpty<{ name: string }>
}

/** One of the user's wins. */
export interface LotteryRecord {
  id: number
  /** A `PRIZE_TYPE`. */
  type: Numeric
  prize: OrEmpty<LotteryPrize>
  receive_time?: string | null
  /** A red packet's transfer: its state and its id. */
  wechat_state?: string | null
  order_id?: Id
  /** 0 while goods have not been claimed. */
  is_receive: Numeric
  /** The order made for goods; 0 for none. */
  oid: Numeric
}

export interface LotteryInfo {
  lottery: OrEmpty<Lottery>
  /** The draws left. */
  lottery_num: Numeric
  /** The deadline for drawing, in Unix seconds. */
  cache_time?: Numeric
  all_record?: DrawLine[]
  user_record?: DrawLine[]
}

/** The ids of the lotteries offered after paying and after a review; 0 for none. */
interface LotteryUse {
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

export const getLotteryRecords = (query: Paging) => request.get<LotteryRecord[]>('v2/lottery/record', query)

export const getLotteryUse = () => request.get<LotteryUse>('v2/lottery/use')
