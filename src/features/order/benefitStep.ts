import type { CardBenefitItem } from '@/api/trade/order'
import { isOn, toNumber } from '@/utils/values'

/** What comes next for a benefit of a card that is in use, as its button reads. */
export function benefitStep(benefit: CardBenefitItem) {
  if (isOn(benefit.is_reply)) return '已评价'
  if (toNumber(benefit.write_surplus_times) <= 0) return '去评价'
  return toNumber(benefit.product_type) ? '去预约' : '去核销'
}
