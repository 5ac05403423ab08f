import { computed, reactive, ref, type Ref } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { Money, Numeric } from '@/api/client/types'
import { computeOrder, type ComputeOrderRequest, type PriceResult } from '@/api/trade/checkout'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { $h, compareMoney, isPositive } from '@/utils/money'
import { toNumber } from '@/utils/values'
import type { Preview } from './preview'
import { fullPostage } from './priceRows'

export const PAY_TYPE = 'weixin'

type Choices = Omit<ComputeOrderRequest, 'useIntegral' | 'useVoucher' | 'payType'>

/** What is to be paid, as the server computes it, and the switches for points and red packets. */
export function usePrices(order: Ref<Preview>, choices: () => Choices) {
  const latest = useLatest()
  /** The last computation that succeeded. */
  const result = ref<Partial<PriceResult>>({})
  /** The newest computation has succeeded. Every preview starts one, so this speaks of the present `orderKey`. */
  const ready = ref(false)
  const totalPrice = ref<Money>(0)
  const totalIntegral = computed(() => result.value.pay_integral || 0)
  /** The points that the shopper has, or has left while they are deducted. */
  const integral = ref<Numeric>()
  const switchedOn = reactive({ points: false, voucher: false })
  // A switch may go while it is on.
  const useIntegral = computed(() => switchedOn.points && order.value.offers.points)
  const useVoucher = computed(() => switchedOn.voucher && order.value.offers.voucher)

  // Neither pays for postage.
  const hasRoom = computed(() => compareMoney(totalPrice.value, fullPostage(order.value)) > 0)
  const canSwitchIntegral = computed(() => useIntegral.value || (hasRoom.value && isPositive(integral.value)))
  const canSwitchVoucher = computed(
    () => useVoucher.value || (hasRoom.value && isPositive(order.value.voucher_balance)),
  )

  function take(amounts: PriceResult | null) {
    if (!amounts || (amounts.pay_price ?? amounts.pay_integral) === undefined) return
    ready.value = true
    result.value = amounts
    totalPrice.value = amounts.pay_price ?? 0
    integral.value = useIntegral.value ? amounts.SurplusIntegral : order.value.userInfo.integral
    Object.assign(order.value.priceGroup, {
      storePostage: toNumber(amounts.pay_postage),
      storePostageDiscount: toNumber(amounts.storePostageDiscount),
      storeFreePostage: toNumber(amounts.storeFreePostage),
      poorFreeShipping: toNumber(amounts.poorFreeShipping),
      poorDeliveryPrice: toNumber(amounts.poorDeliveryPrice),
    })
  }

  function computedPrice() {
    ready.value = false
    const asked = computeOrder(order.value.orderKey, {
      ...choices(),
      useIntegral: Number(useIntegral.value),
      useVoucher: Number(useVoucher.value),
      payType: PAY_TYPE,
    })
    latest.run(asked, ({ data }) => take(recordOrNull(data?.result))).catch(toastFailure)
  }

  /** Prices a new preview. Without address and coupon, its own sum stands in until the server answers. */
  function followPreview(provisional: boolean) {
    const { userInfo, priceGroup } = order.value
    integral.value = userInfo.integral
    computedPrice()
    if (provisional) totalPrice.value = $h.Add(priceGroup.totalPrice, priceGroup.storePostage)
  }

  const flip = (deduction: keyof typeof switchedOn) => () => {
    switchedOn[deduction] = !switchedOn[deduction]
    computedPrice()
  }

  return reactive({
    result,
    totalPrice,
    totalIntegral,
    integral,
    computedPrice,
    followPreview,
    useIntegral,
    canSwitchIntegral,
    ChangeIntegral: flip('points'),
    useVoucher,
    canSwitchVoucher,
    ChangeVoucher: flip('voucher'),
    ready,
    pending: computed(() => latest.pending),
    failed: computed(() => Boolean(order.value.orderKey) && !ready.value && !latest.pending),
  })
}
