import { recordOf, recordsOf } from '@/api/client/reply'
import { buyOrderAgain, type UserOrder } from '@/api/trade/order'
import { openCheckout } from '@/features/checkout/checkoutQuery'
import { SHIPPING } from '@/features/order/orderKinds'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { isOn, toNumber } from '@/utils/values'
import { isReservation } from './orderCodes'
import { openProduct } from './orderLinks'

export function useBuyAgain() {
  const page = usePage()
  return useWrite(async (order: UserOrder) => {
    if (isOn(order.is_user_del) && isReservation(order)) return openProduct(recordsOf(order.cartInfo)[0])

    const { cateId } = recordOf(await buyOrderAgain(order.order_id))
    const { store_id, shipping_type } = order
    const delivery_type =
      toNumber(shipping_type) === SHIPPING.express && toNumber(store_id) > 0
        ? SHIPPING.fromStore
        : shipping_type
    if (page.isOnTop) openCheckout({ new: 1, cartId: cateId, store_id, delivery_type })
  })
}
