import { createInjectionState } from '@vueuse/core'
import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getCardRelatedProducts } from '@/api/goods'
import { getOrderCoupons, type OrderConfirmInfo } from '@/api/trade/checkout'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { useCustomForm } from '@/features/custom-form/useCustomForm'
import { ORDER_TYPE } from '@/features/order/orderKinds'
import { onLateWrite } from '@/composables/lateWrites'
import { useResource } from '@/composables/useResource'
import { toNumber } from '@/utils/values'
import { readPreview } from './preview'
import { useAddOnEntries } from './useAddOnEntries'
import { useCouponChoice } from './useCouponChoice'
import { useDestination } from './useDestination'
import { useEntries } from './useEntries'
import { usePreview, type PreviewMode } from './usePreview'
import { usePrices } from './usePrices'
import { useQuantities } from './useQuantities'
import { useReportCheck } from './useReportCheck'

/**
 * The one state of the checkout. A change of goods, address or coupon asks for a preview, and every
 * preview for the coupon list and the price. Of each of the three only the newest reply is heard.
 */
function createCheckout(params: CheckoutParams) {
  const order = ref(readPreview({ product_type: params.productTypeNum, integral_ratio_status: 1 }))
  const isIntegralOrder = computed(() => Boolean(params.isIntegralOrder) || order.value.isPoints)
  /** An address that must be saved again before it can be used. */
  const outdatedAddress = ref<{ id: Id }>()
  /** The number of a points order that exists but is not paid yet. From then on nothing can be changed. */
  const unpaidOrder = ref('')
  /** The `orderKey` of a creation that got no answer. It may have made an order all the same. */
  const unansweredKey = ref('')

  const getConfirm = (mode?: PreviewMode): void => preview.getConfirm(mode)
  const lines = () => ({ cartId: [params.cartId, ...addOns.cartIds].join(','), new: params.news })
  const whereTo = () => ({ ...destination.delivery, addressId: destination.addressId })
  /** The coupon that the computation and the order may carry: none that is hidden or takes nothing off. */
  function effectiveCouponId(): Id {
    const { offers, priceGroup } = order.value
    return !report.isReport && offers.coupon && Number(priceGroup.couponPrice) !== 0 ? coupons.couponId : 0
  }

  const form = useCustomForm()
  const entries = useEntries(order)
  const report = useReportCheck(params, isIntegralOrder)
  const destination = useDestination(params, getConfirm)
  const addOns = useAddOnEntries(getConfirm)
  const prices = usePrices(order, () => ({ ...whereTo(), couponId: effectiveCouponId() }))
  const quantities = useQuantities(params, order, {
    getConfirm,
    isAddOn: addOns.isAddOn,
    computedPrice: prices.computedPrice,
  })
  const coupons = useCouponChoice(params, {
    report,
    isOffered: () => order.value.offers.coupon,
    fetchList: () => getOrderCoupons(prices.totalPrice, { ...lines(), ...destination.delivery }),
    onChange: () => getConfirm('coupon'),
  })
  const cardRelated = useResource(
    async () => recordsOf((await getCardRelatedProducts(order.value.cartInfo[0]?.product_id ?? 0)).data),
    { immediate: false, silent: true },
  )
  const preview = usePreview(order, {
    request: () =>
      destination.known
        ? { ...lines(), ...whereTo(), couponId: coupons.couponId, luckRecordId: params.luckRecordId }
        : undefined,
    onReply: followPreview,
  })

  function followPreview(reply: OrderConfirmInfo, mode: PreviewMode) {
    if (toNumber(reply.upgrade_addr) === 1)
      outdatedAddress.value = recordOrNull(reply.addressInfo) ?? { id: 0 }
    if (mode === 'full') form.rebuild(reply)
    coupons.getCouponList(mode)
    prices.followPreview(!destination.addressId && !coupons.couponId)
    if (order.value.type === ORDER_TYPE.cardItem) void cardRelated.reload()
  }

  // A membership or a coupon from another page changes the price.
  onLateWrite(() => order.value.orderKey && !unpaidOrder.value && getConfirm('coupon'))

  function load() {
    void report.judge(coupons.getCouponList)
    destination.load()
  }

  return {
    params,
    order,
    isIntegralOrder,
    outdatedAddress,
    unpaidOrder,
    unansweredKey,
    whereTo,
    effectiveCouponId,
    load,
    preview,
    prices,
    coupons,
    quantities,
    destination,
    addOns,
    report,
    form,
    entries,
    cardRelated,
  }
}

const [provideCheckout, injectCheckout] = createInjectionState(createCheckout)

export { provideCheckout }

/** The page's checkout, for its cards. */
export function useCheckout(): Checkout {
  const checkout = injectCheckout()
  if (!checkout) throw new Error('A checkout card was placed outside the checkout page')
  return checkout
}

export type Checkout = ReturnType<typeof createCheckout>
