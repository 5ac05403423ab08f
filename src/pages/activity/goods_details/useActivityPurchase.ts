import { computed, reactive } from 'vue'
import { recordOf } from '@/api/client/reply'
import { addToCart } from '@/api/trade/cart'
import { openCheckout, type CheckoutQuery } from '@/features/checkout/checkoutQuery'
import { FLASH_SALE } from '@/features/goods/toGoodsDetail'
import { MALL_DELIVERY } from '@/features/sku/delivery'
import type { DeliveryChoice } from '@/features/sku/useDelivery'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'
import type { Activity } from './useActivity'

const NO_ACTIVITY = { secKillId: '', combinationId: '', storeIntegralId: '', newcomerId: '' }

/** From the footer's button, through the SKU popup, to the checkout. Activity goods never lie in the cart. */
export function useActivityPurchase(activity: Activity) {
  const { id, type, sku, delivery } = activity
  const cartKey = activity.kind?.cartKey ?? 'productId'
  const page = usePage()
  /** What the last purchase takes to the checkout. */
  let bought: CheckoutQuery | undefined

  function selecAttr() {
    if (!ensureLogin() || onConfirm.busy) return
    delivery.promptLocation()
    sku.show()
  }

  const buy = useWrite(async ({ delivery_type, addressId, ...choice }: DeliveryChoice) => {
    const store_id = String(delivery_type) === MALL_DELIVERY ? 0 : choice.store_id
    const terms = { delivery_type, addressId, store_id }
    const store_name = delivery.store?.name ?? ''
    const reply = await addToCart({
      productId: activity.ownId,
      ...NO_ACTIVITY,
      [cartKey]: id,
      cartNum: sku.attr.productSelect.cart_num,
      uniqueId: activity.selectSku?.unique ?? '',
      new: 1,
      ...terms,
    })
    const { cartId } = recordOf(reply)
    sku.close()
    const product_id = type === FLASH_SALE ? id : activity.productId
    bought = { new: 1, cartId, ...terms, store_name, product_id }
  })

  /** The popup stays in use while this waits for the stores: closing it gives the purchase up. */
  const onConfirm = useAction(async () => {
    if (!ensureLogin()) return
    const choice = await delivery.confirm()
    // A closed popup has been given up, or has just been bought from.
    if (!choice || !sku.attr.cartAttr) return
    if (sku.unchosen) return Tips('请选择属性')
    bought = undefined
    await buy(choice)
    if (bought && page.isOnTop) openCheckout(bought)
  })

  return reactive({
    selecAttr,
    /** What ties a `ProductWindow` to this purchase. */
    popup: computed(() => ({ ...sku.popup, type, delivery, busy: onConfirm.busy, onOnConfirm: onConfirm })),
  })
}
