import { collectAll } from '@/api/account/collect'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { receiveCoupon } from '@/api/marketing/coupon'
import { delCartItems, type CartItem } from '@/api/trade/cart'
import { openCheckout } from '@/features/checkout/checkoutQuery'
import { useAction } from '@/composables/useAction'
import { refreshCartCount } from '@/services/cartCount'
import { entryStoreId } from '@/services/entryStore'
import { Tips } from '@/services/tips'
import { deliveryOf, heldCopyId } from './cartRules'
import type { Cart } from './useCart'

const SILENT = { silent: true }

/** Deleting, collecting and settling lines. */
export function useCartActions(cart: Cart) {
  const { cartList, selection, discountInfo } = cart

  const needingSelection = (action: () => unknown) => () =>
    selection.selectValue.length ? action() : Tips('请选择产品')

  const remove = useAction(async (ids: Id[]) => {
    await delCartItems(ids, entryStoreId())
    cartList.valid = []
    cart.reload()
  }, SILENT)

  const clearInvalid = useAction(async () => {
    const ids = cartList.invalid.map((line) => line.id)
    await delCartItems(ids, entryStoreId())
    void Tips('清除成功')
    cartList.invalid = []
    refreshCartCount()
  }, SILENT)

  const collect = useAction(async (id: Id) => {
    const { msg } = await collectAll(id)
    await Tips({ title: msg, icon: 'success' })
  })

  const subOrder = useAction(async () => {
    const cartId = selection.selectValue.join(',')
    const delivery = deliveryOf(selection.first)
    const { coupon } = discountInfo
    if (!coupon) return openCheckout({ cartId, ...delivery })

    const couponTitle = coupon.coupon_title
    const held = heldCopyId(coupon)
    if (held) return openCheckout({ cartId, couponId: held, couponTitle, store_id: 0 })
    const copy = recordOf(await receiveCoupon(coupon.id))
    openCheckout({ cartId, couponId: copy.id, couponTitle, ...delivery })
  })

  return {
    clearInvalid,
    removeLine: (line: CartItem) => remove([line.id]),
    collectLine: (line: CartItem) => collect(line.product_id),
    removeSelected: needingSelection(() => remove(selection.selectValue)),
    collectSelected: needingSelection(() =>
      collect(selection.selected.map((line) => line.product_id).join(',')),
    ),
    subOrder: needingSelection(subOrder),
  }
}

export type CartActions = ReturnType<typeof useCartActions>
