import { computed, reactive, type Ref } from 'vue'
import type { Id } from '@/api/client/types'
import { addToCart, type CartAddRequest, type CartItem } from '@/api/trade/cart'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { useQueue } from '@/composables/useQueue'
import { useTimers } from '@/composables/useTimers'
import { Tips } from '@/services/tips'
import { debounce } from '@/utils/debounce'
import { isUnanswered } from '@/utils/errorText'
import { toNumber } from '@/utils/values'
import type { Preview } from './preview'

/** How long after a typed quantity the price is computed once more, in ms. */
const RECOMPUTE_DELAY = 500

interface QuantityOptions {
  isAddOn(line: CartItem): boolean
  getConfirm(): void
  computedPrice(): void
}

/** The steppers of the lines. A quantity shows at once, and gives way to the server's when it is refused. */
export function useQuantities(params: CheckoutParams, order: Ref<Preview>, page: QuantityOptions) {
  const { news, cartId, storeId } = params
  const queue = useQueue()
  const timers = useTimers()
  /** The quantities that the server has not answered yet, by line. */
  const asked = reactive(new Map<Id, { quantity: number }>())
  const typedLines = new Map<Id, CartItem>()

  const quantityOf = (line: CartItem) => asked.get(line.id)?.quantity ?? Math.trunc(toNumber(line.cart_num))
  const totalGoodsNum = computed(() => order.value.cartInfo.reduce((sum, line) => sum + quantityOf(line), 0))

  async function send(line: CartItem, quantity: number, fields: Pick<CartAddRequest, 'key' | 'store_id'>) {
    const wish = reactive({ quantity })
    asked.set(line.id, wish)
    const accepted = await queue.add(async () => {
      await addToCart({
        cartNum: quantity,
        new: news,
        uniqueId: line.product_attr_unique,
        productId: line.productInfo?.id,
        is_set: 1,
        ...fields,
      }).catch((rejection) => {
        // The server may have changed it all the same.
        if (isUnanswered(rejection)) page.getConfirm()
        throw rejection
      })
      const shown = order.value.cartInfo.find(({ id }) => id === line.id)
      if (shown) shown.cart_num = quantity
      page.getConfirm()
    })
    if (asked.get(line.id) === wish) asked.delete(line.id)
    return accepted
  }

  /** One more for direction 1, one less for 0. */
  function addCart(direction: 0 | 1, line: CartItem) {
    const present = quantityOf(line)
    if (direction && present === toNumber(line.productInfo?.stock)) return void Tips('该产品没有更多库存了！')
    if (!direction && present <= 1) return
    typedLines.delete(line.id)
    void send(line, direction ? present + 1 : present - 1, { key: news ? line.id : '', store_id: storeId })
  }

  async function sendTyped(line: CartItem) {
    const limit = toNumber(line.productInfo?.limit_num)
    const overLimit = limit > 0 && quantityOf(line) > limit
    if (overLimit) void Tips('购物车数量不能大于限购数量')
    if (overLimit && !queue.busy && toNumber(line.cart_num) === limit) return void asked.delete(line.id)
    // The page's `cartId` does not name the add-on lines.
    const key = page.isAddOn(line) ? line.id : cartId
    const accepted = await send(line, overLimit ? limit : quantityOf(line), { key: news ? key : '' })
    if (accepted) timers.after(RECOMPUTE_DELAY, page.computedPrice)
  }

  const afterTyping = debounce(() => {
    typedLines.forEach((line) => void sendTyped(line))
    typedLines.clear()
  })

  function setValue(quantity: number, line: CartItem) {
    asked.set(line.id, { quantity })
    typedLines.set(line.id, line)
    afterTyping()
  }

  return reactive({ totalGoodsNum, pending: computed(() => asked.size > 0), quantityOf, addCart, setValue })
}
