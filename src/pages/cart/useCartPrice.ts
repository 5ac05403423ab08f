import { reactive } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import { computeCart, type CartDeduction, type CartItem, type SuggestedCoupon } from '@/api/trade/cart'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { isOn } from '@/utils/values'

export interface DiscountInfo {
  /** The breakdown drawer is open. */
  discount: boolean
  /** Null until a selection has been priced. */
  deduction: CartDeduction | null
  /** The coupon that the server suggests for the selection. */
  coupon: SuggestedCoupon | null
  svip_price: Money
  svip_status: boolean
}

/** The server's price of the selection. An empty selection or a failure leaves the last figures standing. */
export function useCartPrice() {
  const latest = useLatest({ outlives: true })
  const discountInfo = reactive<DiscountInfo>({
    discount: false,
    deduction: null,
    coupon: null,
    svip_price: 0,
    svip_status: false,
  })

  function price(lines: CartItem[]) {
    if (!lines.length) return void (discountInfo.discount = false)
    latest
      .run(computeCart(lines.map((line) => line.id)).then(recordOf), (data) => {
        discountInfo.deduction = recordOrNull(data.deduction)
        discountInfo.coupon = recordOrNull(data.coupon)
        discountInfo.svip_price = data.svip_price ?? 0
        discountInfo.svip_status = isOn(data.svip_status)
      })
      .catch(toastFailure)
  }

  return { discountInfo, price }
}
