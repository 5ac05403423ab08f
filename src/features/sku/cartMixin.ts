import { computed, reactive } from 'vue'
import type { Id } from '@/api/client/types'
import type { ProductListItem } from '@/api/goods'
import { setProductCartNum } from '@/api/trade/cart'
import { toGoodsDetail } from '@/features/goods/toGoodsDetail'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { useDelivery } from './useDelivery'
import { getCartNum, useFollowedCart } from './useFollowedCart'
import { useSkuPopup, type SkuPopupOptions } from './useSkuPopup'

interface CartMixinOptions extends SkuPopupOptions {
  /** The list's rows, whose `cart_num` follows an add. */
  tempArr?: () => ProductListItem[]
  /** The host's own store, which holds for as long as the popup offers no delivery types. */
  storeId?: Id
  /** Takes the place of counting on the row and reloading the cart. */
  onAdded?: (quantity: number) => unknown
}

/** Adding to the cart from a goods list: `goCartDuo(row)` and `<ProductWindow v-bind="cart.popup" />`. */
export function cartMixin({ tempArr = () => [], storeId = 0, onAdded, ...options }: CartMixinOptions = {}) {
  const picker = useSkuPopup({ offersDelivery: true, ...options })
  const { sku } = picker
  const followed = useFollowedCart()
  const delivery = useDelivery(sku.attr)
  const store_id = computed(() => (sku.attr.deliveryType?.length ? delivery.choice.store_id || 0 : storeId))

  /** With `plain`, a product that must be bought on its own page opens without `fromType`. */
  function goCartDuo(row: ProductListItem, plain = false) {
    if (!ensureLogin()) return
    if (toNumber(row.cart_button, 1)) return void picker.open(row.id)
    const { id, is_presale_product } = row
    toGoodsDetail({ id, is_presale_product }, { fromType: plain ? undefined : 1 })
  }

  function countOnRow(id: Id, quantity: number, stock: number) {
    const row = tempArr().find((item) => item.id === id)
    if (row) row.cart_num = Math.min(toNumber(row.cart_num) + quantity, stock)
    void getCartNum()
    void followed.reload()
  }

  const add = useWrite(
    async (product_id: Id) => {
      const { cart_num: num, unique, stock } = sku.attr.productSelect
      const { msg } = await setProductCartNum({ product_id, num, type: 1, unique, store_id: store_id.value })
      sku.close()
      void Tips(msg)
      if (onAdded) onAdded(num)
      else countOnRow(product_id, num, stock)
    },
    {
      record: (id) => `cart/${id}`,
      // The pieces may be in the cart by now.
      onUnclear() {
        sku.close()
        void getCartNum()
      },
    },
  )

  const goCatNum = useAction(async () => {
    const { id } = picker
    // While the stores are awaited, the shopper may give up, or turn to another product.
    if (!(await delivery.confirm()) || !sku.attr.cartAttr || picker.id !== id || picker.popup.loading) return
    if (sku.unchosen) return Tips('产品库存不足，请选择其它属性')
    await add(id)
  })

  const popup = computed(() => ({
    ...picker.popup,
    type: 2,
    iScart: true,
    onGoCat: goCatNum,
    delivery,
    busy: goCatNum.busy,
  }))

  return reactive({ sku, followed, store_id, popup, goCartDuo })
}
