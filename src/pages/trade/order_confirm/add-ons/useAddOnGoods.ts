import { ref, watch } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id, Money } from '@/api/client/types'
import { setProductCartNum, type CartItem } from '@/api/trade/cart'
import { getAddOnProducts, type AddOnProduct } from '@/api/trade/checkout'
import { countPieces } from '@/features/order/cartLines'
import { useSkuPopup } from '@/features/sku/useSkuPopup'
import type { useQueue } from '@/composables/useQueue'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { sameId, toNumber } from '@/utils/values'

export interface AddOnOrder {
  visible: boolean
  storeId: Id
  /** What is missing to reach the store's minimum amount. */
  poorDeliveryPrice: Money
  news: number
  cartInfo: CartItem[]
  /** The lines that the checkout was opened with. */
  cartId: string
  /** Takes the drawer's changes, so that submitting can wait for them. */
  queue: ReturnType<typeof useQueue>
}

const band = (min_price: number, max_price: number) => ({ is_recommend: 0, min_price, max_price })

const PRICE_BANDS = {
  推荐商品: { ...band(0, 0), is_recommend: 1 },
  '20元以下': band(0, 20),
  '20-40元': band(20, 40),
  '40-80元': band(40, 80),
  '80-100元': band(80, 100),
  '100元以上': band(100, 0),
}

type PriceTab = keyof typeof PRICE_BANDS

export const PRICE_TABS = (Object.keys(PRICE_BANDS) as PriceTab[]).map((label) => ({ label, value: label }))

/** The goods with which an order can be topped up, each with its count in the order. */
export function useAddOnGoods(order: AddOnOrder, onAdded: (productKey: string, cartId?: Id) => void) {
  const tab = ref<PriceTab>('推荐商品')
  const picker = useSkuPopup({ withoutRows: 'product' })

  const countInOrder = ({ id }: AddOnProduct) =>
    countPieces(
      order.cartInfo.filter((line) => String(line.id) !== order.cartId && sameId(line.product_id, id)),
    )

  async function fetchProducts() {
    const { storeId: store_id, poorDeliveryPrice } = order
    const { data } = await getAddOnProducts({ store_id, poorDeliveryPrice, ...PRICE_BANDS[tab.value] })
    // The server counts only the products that have one SKU.
    return recordsOf(data).map((product) => ({
      ...product,
      cart_num: (toNumber(product.spec_type) && countInOrder(product)) || toNumber(product.cart_num),
    }))
  }

  const products = useResource(fetchProducts, { resetOn: tab })
  watch(
    () => order.visible,
    (visible) => visible && products.reload(),
  )
  watch(
    () => order.cartInfo,
    () => products.data?.forEach((product) => (product.cart_num = countInOrder(product))),
  )

  /** One more for direction 1, one less for 0, of a product that has one SKU. */
  async function step(product: AddOnProduct, direction: 0 | 1) {
    const before = toNumber(product.cart_num)
    const wanted = direction ? before + 1 : before - 1
    if (wanted < 0) return
    product.cart_num = wanted
    const accepted = await order.queue.add(async () => {
      const { data, msg } = await setProductCartNum({
        product_id: product.id,
        num: 1,
        type: direction,
        unique: '',
        store_id: order.storeId,
        new: order.news,
      })
      void Tips(msg)
      onAdded(String(product.id), data?.cartId)
    })
    if (!accepted) product.cart_num = countInOrder(product)
  }

  async function addChosenSku() {
    const { id, sku } = picker
    const { cart_num: num, unique } = sku.attr.productSelect
    const { data, msg } = await setProductCartNum({
      product_id: id,
      num,
      type: -1,
      unique,
      store_id: order.storeId,
    })
    void Tips(msg)
    if (picker.id === id) sku.close()
    onAdded(`${id},${unique}`, data?.cartId)
  }

  const confirmSku = useWrite(() => order.queue.add(addChosenSku))

  return { tab, products, picker, step, confirmSku }
}
