/*
 * Builds the query that reopens this checkout after a visit to the address pages, partly from live
 * state and partly from the page's own query.
 */
import { computed } from 'vue'
import { carriedCheckoutQuery, type CheckoutQuery } from '@/features/checkout/checkoutQuery'
import { SHIPPING } from '@/features/order/orderKinds'
import { usePageQuery } from '@/composables/usePageQuery'
import { useCheckout } from './useCheckout'

/** What the address pages need in order to open this checkout again as it is now. */
export function useAddressTrip() {
  const { params, order, coupons, destination } = useCheckout()
  // These five are read once at setup; the other fields follow the checkout.
  const { luckRecordId, noCoupon, is_integral, report, invoice_id } = carriedCheckoutQuery(usePageQuery().all)

  // Until a shipping type is settled, express stands in for it, and store_name is "" while no
  // store is loaded.
  return computed<CheckoutQuery>(() => ({
    new: params.news,
    cartId: params.cartId,
    pinkId: params.pinkId,
    couponId: coupons.couponId,
    store_id: params.storeId,
    store_name: destination.system_store.name ?? '',
    product_id: params.product_id,
    is_store: params.isStore,
    productType: order.value.productTypeNum,
    delivery_type: destination.shippingType || SHIPPING.express,
    luckRecordId,
    noCoupon,
    is_integral,
    report,
    invoice_id,
  }))
}
