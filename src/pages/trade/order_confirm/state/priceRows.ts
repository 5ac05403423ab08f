/*
 * Turns a preview and the computed deductions into the labelled rows of the price card.
 * First-order saving and postage are read from the preview's priceGroup, the other deductions from
 * the second argument. A row whose amount comes to zero is left out.
 */
import { recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import type { PriceResult } from '@/api/trade/checkout'
import { $h, formatMoney, isPositive, shortMoney, type Amount } from '@/utils/money'
import { toNumber } from '@/utils/values'
import type { Preview } from './preview'

interface PriceRow {
  label: string
  amount: string
  /** Follows the label. */
  tip?: string
  isSaving?: boolean
}

type Deductions = Partial<
  Pick<PriceResult, 'coupon_price' | 'deduction_price' | 'voucher_price' | 'promotions_detail'>
>

/** The postage before the member's discount. */
export const fullPostage = ({ priceGroup }: Preview): Money =>
  formatMoney($h.Add(priceGroup.storePostage, priceGroup.storePostageDiscount))

const saving = (label: string, amount: Amount): PriceRow => ({
  label,
  amount: `-￥${formatMoney(amount)}`,
  isSaving: true,
})

/**
 * Gives an array so that the caller can spread it: "0.00" adds nothing, 12.8 adds one row.
 */
const savingIfAny = (label: string, amount: Amount) => (isPositive(amount) ? [saving(label, amount)] : [])

/**
 * Shows the postage before the member's discount, because that discount has a row of its own.
 * Postage 0.1 with discount 0.2 reads ￥0.30 here and -￥0.20 below.
 */
function postageRow(order: Preview): PriceRow {
  const { storeFreePostage, poorFreeShipping } = order.priceGroup
  const tip = order.whole_free_shipping
    ? `满${shortMoney(storeFreePostage)}包邮，还差${shortMoney(poorFreeShipping)}元`
    : undefined
  return { label: '配送运费', amount: `￥${fullPostage(order)}`, tip }
}

/** Everything that is added to the goods or taken off them. */
export function priceRows(order: Preview, deductions: Deductions): PriceRow[] {
  const { firstOrderPrice, storePostageDiscount } = order.priceGroup
  // The amount is printed as it was sent, so "3" reads -￥3, where saving() would print -￥3.00.
  const firstOrder = { label: '新人首单优惠', amount: ` -￥${firstOrderPrice}`, isSaving: true }
  return [
    ...(isPositive(firstOrderPrice) ? [firstOrder] : []),
    ...(isPositive(fullPostage(order)) ? [postageRow(order)] : []),
    ...savingIfAny('会员运费优惠', storePostageDiscount),
    ...savingIfAny('优惠券抵扣', deductions.coupon_price),
    ...savingIfAny('积分抵扣', deductions.deduction_price),
    ...savingIfAny('购物红包抵扣', deductions.voucher_price),
    ...recordsOf(deductions.promotions_detail)
      .filter(({ promotions_price }) => toNumber(promotions_price))
      .map(({ title, promotions_price }) => saving(title, promotions_price)),
  ]
}
