/*
 * Creates an order's after-sales requests, prices them and settles their refunds. openSale chooses
 * and checks the pieces, works out the amount and files the request; markRefunded splits the
 * refund and closes it. Both end in updateSale, which recounts the order's refund fields from all
 * its requests. A change to a request's stage or withdrawal must go through there too, or
 * piecesLeft works with stale counts.
 */
import Big from 'big.js'
import type { ChosenLine, RefundLine } from '@/api/trade/afterSales'
import { refuse } from '../../core/call'
import { now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { least, sum } from '../../core/money'
import { PRODUCT_TYPE } from '../checkout/state'
import { boughtLines, type Order, type OrderLine } from '../orders/order'
import { STAGE, type AfterSale, type Pieces } from './sale'

export const APPLY = { refundOnly: 1, byExpress: 2, inStore: 3, byMerchant: 4 } as const

/**
 * `sale` must be an entry of this order's afterSales, since updateSale recounts from that list.
 */
export interface OrderSale {
  order: Order
  sale: AfterSale
}

type Application = Partial<Pick<AfterSale, 'apply_type' | 'reason' | 'note' | 'pictures' | 'time'>>

/**
 * A withdrawn or refused request frees its pieces. A refunded one keeps them, so they cannot be
 * claimed twice.
 */
const holdsGoods = (sale: AfterSale) => !sale.withdrawn && sale.stage !== STAGE.refused

export const isPending = (sale: AfterSale): boolean => holdsGoods(sale) && sale.stage !== STAGE.refunded

/**
 * refund_num already includes pieces in pending requests: of 3 bought with 1 under review, 2 are
 * left.
 */
export const piecesLeft = (line: OrderLine): number =>
  line.is_support_refund ? line.cart_num - line.refund_num : 0

/**
 * Looks only at the order's own lines, so an unknown id in `pieces` goes unnoticed here;
 * choosePieces checks the ids itself.
 */
export const piecesAreFree = (order: Order, pieces: Pieces): boolean =>
  order.cartInfo.every((line) => (pieces[line.id] ?? 0) <= piecesLeft(line))

/** The pieces that a shopper chose; without a choice, all that are left. */
export function choosePieces(order: Order, chosen: ChosenLine[] = []): Pieces {
  if (!order.paid) refuse('订单未支付')
  const open = order.cartInfo.filter(piecesLeft)
  const wanted = chosen.length
    ? chosen
    : open.map((line) => ({ cart_id: line.id, cart_num: piecesLeft(line) }))
  // Keyed by line, so a line chosen twice counts once, with the last number given.
  const pieces = Object.fromEntries(wanted.map((line) => [line.cart_id, Number(line.cart_num)]))
  const valid = ([id, count]: [string, number]) =>
    Number.isInteger(count) && count > 0 && open.some((line) => line.id === Number(id))
  // The test for an empty choice is needed because `every` is true for no entries, as when nothing
  // is left to return.
  if (!wanted.length || !Object.entries(pieces).every(valid) || !piecesAreFree(order, pieces))
    refuse('商品已申请售后或数量有误')
  return pieces
}

/**
 * Rounds down to the cent, so the parts cannot add up to more than the whole: 10.00 over 3 pieces
 * gives 3.33 each, 9.99 together. `whole` must not be 0, as big.js throws on that.
 */
const share = (amount: string | number | undefined, part: number, whole: number) =>
  Big(amount ?? 0)
    .times(part)
    .div(whole)
    .toFixed(2, Big.roundDown)

/** The chosen lines, each with its counts and amounts cut down to the chosen pieces. */
export function cutLines(order: Order, pieces: Pieces): RefundLine[] {
  return order.cartInfo.flatMap((line) => {
    const count = pieces[line.id]
    if (!count) return []
    // With 2 pieces and 10 uses, each piece stands for 5. Cutting to 1 piece gives 5 uses, of
    // which at most the line's remaining ones count as surplus: 3 if only 3 remain.
    const unitTimes = line.write_times / line.cart_num
    return {
      ...line,
      cart_num: count,
      refund_num: count,
      truePrice: share(line.sum_true_price, 1, line.cart_num),
      sum_true_price: share(line.sum_true_price, count, line.cart_num),
      postage_price: share(line.postage_price, count, line.cart_num),
      write_unit_times: unitTimes,
      write_times: count * unitTimes,
      write_surplus_times: Math.min(line.write_surplus_times, count * unitTimes),
      writeTruePrice: share(line.sum_true_price, 1, line.write_times),
    }
  })
}

export const saleLines = ({ order, sale }: OrderSale): RefundLine[] => cutLines(order, sale.pieces)

/** What was paid for the pieces, less the uses written off. Postage comes back only before shipping. */
function amountFor(order: Order, pieces: Pieces): string {
  const amounts = cutLines(order, pieces).map((line) => {
    // A times card pays back only unused uses: 100.00 for 5 uses with 3 remaining gives 60.00.
    const paid =
      line.product_type === PRODUCT_TYPE.timesCard
        ? share(line.sum_true_price, Number(line.write_surplus_times), Number(line.write_times))
        : line.sum_true_price
    // `order` is the package if the request is for one, so the package's own status decides about
    // postage.
    return Big(paid ?? 0).plus((order.status === 0 && line.postage_price) || 0)
  })
  return sum(amounts).toFixed(2)
}

/** The pieces of a line that the requests for packages hold, or for only one package. */
export const refundedFromPackages = (order: Order, line: OrderLine, number?: string): number =>
  countOver(order.afterSales.filter(holdsGoods), ({ pieces, sentIn }) =>
    sentIn && sentIn === (number ?? sentIn) ? (pieces[line.id] ?? 0) : 0,
  )

const refundedSales = (order: Order) => order.afterSales.filter(({ stage }) => stage === STAGE.refunded)

/** Changes a record, and brings what its order says of after-sales in line. */
export function updateSale({ order, sale }: OrderSale, changes: Partial<AfterSale> = {}): void {
  // Must come first: the filters below read the stage and the withdrawal just assigned.
  Object.assign(sale, changes)
  const holding = order.afterSales.filter(holdsGoods)
  const pending = holding.filter(isPending)
  for (const line of order.cartInfo)
    line.refund_num = countOver(holding, ({ pieces }) => pieces[line.id] ?? 0)

  const whole = boughtLines(order).every((line) => line.refund_num === line.cart_num)
  // Stays 0 until each bought line is wholly held by requests; then it is 1 while one is pending
  // and 2 once all are refunded. With 2 of 3 pieces refunded it is still 0.
  order.refund_status = whole ? (pending.length ? 1 : 2) : 0
  order.refund = (order.refund_status === 2 ? holding : pending).map(({ order_id }) => ({ order_id }))
  order.refund_explain = whole ? holding.at(-1)?.note : ''
  const paidBack = sum(refundedSales(order).map(({ amount }) => amount))
  // Not set before money has gone back: the staff's refund figure covers any taking with a truthy
  // refunded_price, and the text "0.00" is truthy.
  if (paidBack.gt(0)) order.refunded_price = paidBack.toFixed(2)
}

/** `part` is the package that the application is for, if it is for one. */
export function openSale(
  order: Order,
  chosen: ChosenLine[] | undefined,
  application: Application,
  part = order,
): AfterSale {
  const pieces = choosePieces(part, chosen)
  // The second request of order 12 gets 1202 and the number SH260000001202. Ids stay unique while
  // requests are never taken off the list and an order has at most 100.
  const id = order.id * 100 + order.afterSales.length + 1
  const sale: AfterSale = {
    ...{ id, order_id: `SH2600${String(id).padStart(8, '0')}`, pieces, amount: amountFor(part, pieces) },
    ...{ apply_type: APPLY.refundOnly, stage: STAGE.underReview, time: now() },
    ...(part !== order && { sentIn: part.order_id }),
    ...{
      reason: '',
      note: '',
      pictures: [],
      refusal: '',
      toBalance: '0.00',
      withdrawn: false,
      removed: false,
    },
    ...application,
  }
  // Goes on the whole order's list, even for a package, and before updateSale, which would
  // otherwise not count it.
  order.afterSales.push(sale)
  updateSale({ order, sale })
  return sale
}

/** What was paid from the balance goes back there first; the rest takes the way it came. */
export function markRefunded({ order, sale }: OrderSale): void {
  const balancePart = order.combine_pay_info?.find(({ pay_type }) => pay_type === 'yue')?.pay_price ?? 0
  const fromBalance = Big(order.pay_type === 'yue' ? order.pay_price : balancePart)
  // Must run before this sale is marked refunded, or its own toBalance would be subtracted too.
  // With 30.00 paid from the balance and 20.00 already returned there, 10.00 is left, so a refund
  // of 25.00 puts 10.00 on the balance.
  const left = refundedSales(order).reduce((rest, { toBalance }) => rest.minus(toBalance), fromBalance)
  const toBalance = least(left, sale.amount).toFixed(2)
  updateSale({ order, sale }, { stage: STAGE.refunded, toBalance })
}
