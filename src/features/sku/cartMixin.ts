import { computed, reactive, ref, type Ref } from 'vue'
import { setProductCartNum } from '@/api/cart'
import type { DeliveryType, ProductListItem } from '@/api/goods'
import type { ShopStore } from '@/api/store'
import type { Id } from '@/api/types'
import { toGoodsDetail } from '@/features/goods/toGoodsDetail'
import { useAction } from '@/mixins/useAction'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { goesThroughStore } from './delivery'
import { getCartNum, useFollowedCart } from './useFollowedCart'
import { useSkuPopup, type SkuPopupOptions } from './useSkuPopup'

export interface CartMixinOptions extends SkuPopupOptions {
  /** The list's rows, whose `cart_num` follows an add. */
  tempArr?: () => ProductListItem[]
  /** The host's own store id, which a choice in the popup then replaces. */
  store_id?: Ref<Id>
  /** Takes the place of counting on the row and reloading the cart. */
  onAdded?: (quantity: number) => unknown
}

/** Adding to the cart from a goods list: `goCartDuo(row)` and `<ProductWindow v-bind="cart.popup" />`. */
export function cartMixin({
  tempArr = () => [],
  store_id = ref(0),
  onAdded,
  ...options
}: CartMixinOptions = {}) {
  const picker = useSkuPopup({ offersDelivery: true, ...options })
  const { sku } = picker
  const followed = useFollowedCart()

  /** With `plain`, a product that must be bought on its own page opens without `fromType`. */
  function goCartDuo(row: ProductListItem, plain = false) {
    if (!ensureLogin()) return
    if (toNumber(row.cart_button, 1)) return void picker.open(row.id)
    const { id, is_presale_product } = row
    toGoodsDetail({ id, is_presale_product }, { fromType: plain ? undefined : 1 })
  }

  function onstoreId(store: ShopStore, type: DeliveryType) {
    store_id.value = goesThroughStore(type) ? store.id : 0
  }

  function countOnRow(id: Id, quantity: number, stock: number) {
    const row = tempArr().find((item) => item.id === id)
    if (row) row.cart_num = Math.min(toNumber(row.cart_num) + quantity, stock)
    void getCartNum()
    void followed.reload()
  }

  const goCatNum = useAction(async () => {
    if (sku.unchosen) return Tips('产品库存不足，请选择其它属性')
    const { id } = picker
    const { cart_num: num, unique, stock } = sku.attr.productSelect
    const { msg } = await setProductCartNum({
      product_id: id,
      num,
      type: 1,
      unique,
      store_id: store_id.value,
    })
    if (picker.id === id) sku.close()
    void Tips(msg)
    if (onAdded) onAdded(num)
    else countOnRow(id, num, stock)
  })

  const popup = computed(() => ({
    ...picker.popup,
    type: 2,
    iScart: true,
    onGoCat: goCatNum,
    onOnstoreId: onstoreId,
  }))

  return reactive({ sku, followed, store_id, popup, goCartDuo })
}
