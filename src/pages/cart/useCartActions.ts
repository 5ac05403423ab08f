/*
 * Turns taps in the cart into requests and brings the cart up to date afterwards. Actions on
 * several lines first pass a check that something is selected; those on one line skip it.
 * Deleting, clearing and settling share one view of whether the cart is loaded, whereas collecting
 * does without it. Settling may first receive the suggested coupon and ends by opening the
 * checkout.
 */
import { computed, reactive } from 'vue'
import { collectAll } from '@/api/account/collect'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { receiveCoupon } from '@/api/marketing/coupon'
import { delCartItems, type CartItem } from '@/api/trade/cart'
import { openCheckout } from '@/features/checkout/checkoutQuery'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { refreshCartCount } from '@/services/cartCount'
import { entryStoreId } from '@/services/entryStore'
import { Tips } from '@/services/tips'
import { deliveryOf, heldCopyId } from './cartRules'
import type { Cart } from './useCart'

/** Deleting, collecting and settling lines. */
export function useCartActions(cart: Cart) {
  // These three are reactive objects and stay live when taken out. `loading` and `failed` are
  // plain values, so they are read through `cart` each time.
  const { cartList, selection, discountInfo } = cart
  const page = usePage()

  const needingSelection = (action: () => unknown) => () =>
    selection.selectValue.length ? action() : Tips('请选择产品')

  const needs = reactive({
    ready: computed(() => !cart.loading && !cart.failed),
    loading: computed(() => cart.loading),
    // Keeps the marks, since a plain reload would select every selectable line again.
    reload: () => cart.reload({ keepSelection: true }),
  })

  const remove = useWrite(
    async (ids: Id[]) => {
      await delCartItems(ids, entryStoreId())
      // The lines vanish at once instead of waiting for the reply. The reload then selects all
      // selectable lines that remain.
      cartList.valid = []
      cart.reload()
    },
    { needs, silent: true },
  )

  const clearInvalid = useWrite(
    async () => {
      // The list is emptied only after the server has deleted the lines, so a failure leaves them
      // on show.
      const ids = cartList.invalid.map((line) => line.id)
      await delCartItems(ids, entryStoreId())
      void Tips('清除成功')
      cartList.invalid = []
      refreshCartCount()
    },
    { needs, silent: true },
  )

  // Takes one product id or several joined by commas.
  const collect = useAction(async (id: Id) => {
    const { msg } = await collectAll(id)
    await Tips({ title: msg, icon: 'success' })
  })

  const subOrder = useWrite(
    async () => {
      const cartId = selection.selectValue.join(',')
      // Read together with the ids before any waiting, so a later tap cannot make the two
      // disagree.
      const delivery = deliveryOf(selection.first)
      const { coupon } = discountInfo
      if (!coupon) return openCheckout({ cartId, ...delivery })

      const couponTitle = coupon.coupon_title
      const held = heldCopyId(coupon)
      if (held) return openCheckout({ cartId, couponId: held, couponTitle, store_id: 0 })
      // The checkout needs the id of the shopper's own copy, not that of the suggested coupon.
      const copy = recordOf(await receiveCoupon(coupon.id))
      // The shopper may have left while the coupon was being received. The branches above don't
      // wait, so they need no such check.
      if (page.isOnTop) openCheckout({ cartId, couponId: copy.id, couponTitle, ...delivery })
    },
    { needs },
  )

  return {
    clearInvalid,
    removeLine: (line: CartItem) => remove([line.id]),
    // Collecting goes by product, while deleting goes by cart line.
    collectLine: (line: CartItem) => collect(line.product_id),
    removeSelected: needingSelection(() => remove(selection.selectValue)),
    collectSelected: needingSelection(() =>
      collect(selection.selected.map((line) => line.product_id).join(',')),
    ),
    subOrder: needingSelection(subOrder),
  }
}

export type CartActions = ReturnType<typeof useCartActions>
