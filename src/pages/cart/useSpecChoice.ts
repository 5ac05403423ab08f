import { computed, reactive } from 'vue'
import { recordOf } from '@/api/client/reply'
import { getProductAttr } from '@/api/goods'
import { resetCartItem, type CartItem } from '@/api/trade/cart'
import { inStock } from '@/features/sku/skuRules'
import { useSkuSelection } from '@/features/sku/useSkuSelection'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import type { Cart } from './useCart'

/** Gives a line another SKU: `<ProductWindow v-bind="spec.popup" />`. */
export function useSpecChoice(cart: Pick<Cart, 'reload'>) {
  const sku = useSkuSelection({ accepts: inStock, plusBound: 'silent' })
  let edited: CartItem | undefined

  /** Starts from the SKU under `current` while that has stock, else from the first that has. */
  const open = useAction(
    async (line: CartItem, current?: string) => {
      const product = recordOf(await getProductAttr(line.product_id, 0))
      // A load keeps the quantity, which may be that of the line before.
      sku.attr.productSelect.cart_num = 1
      sku.load(product, current)
      edited = line
      sku.show()
    },
    { loading: '加载中', silent: true },
  )

  const reGoCat = useWrite(async () => {
    if (!edited || sku.unchosen) return Tips('产品库存不足，请选择其它')
    const { cart_num: num, unique } = sku.attr.productSelect
    await resetCartItem({ store_id: 0, id: edited.id, product_id: edited.product_id, num, unique })
    sku.close()
    void Tips('添加购物车成功')
    cart.reload()
  })

  const popup = computed(() => ({ ...sku.popup, type: 2, iScart: true, fangda: false, onGoCat: reGoCat }))

  return reactive({ popup, open })
}
