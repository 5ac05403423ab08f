import { setCartItemNum, type CartItem } from '@/api/trade/cart'
import { useQueue } from '@/composables/useQueue'
import { Tips } from '@/services/tips'
import { debounce } from '@/utils/debounce'
import { toNumber } from '@/utils/values'
import { isAtStock } from './cartRules'
import type { Cart } from './useCart'

/** The steppers of the lines. A line shows its new quantity at once, and the reload confirms it. */
export function useQuantity(cart: Pick<Cart, 'reload'>) {
  const queue = useQueue()

  async function send(line: CartItem, quantity: number) {
    line.cart_num = quantity
    if (await queue.add(() => setCartItemNum(line.id, quantity))) cart.reload({ keepSelection: true })
  }

  /** Tells whether the quantity passes the purchase limit, and then puts the line back to that. */
  function stoppedByLimit(line: CartItem, quantity: number) {
    const limit = toNumber(line.productInfo?.limit_num)
    if (limit <= 0 || quantity <= limit) return false
    line.cart_num = limit
    void Tips('购物车数量不能大于限购数量')
    return true
  }

  function subCart(line: CartItem) {
    const quantity = toNumber(line.cart_num) - 1
    if (quantity < 1) line.cart_num = 1
    else void send(line, quantity)
  }

  function addCart(line: CartItem) {
    const quantity = toNumber(line.cart_num) + 1
    if (stoppedByLimit(line, quantity) || isAtStock(line)) return
    void send(line, Math.min(quantity, toNumber(line.productInfo?.attrInfo?.stock, Infinity)))
  }

  // A typed quantity may pass the stock; the server decides on it.
  const sendTyped = debounce((line: CartItem) => {
    const quantity = toNumber(line.cart_num)
    if (quantity < 1) void Tips('购物车数量最小为1')
    else if (!stoppedByLimit(line, quantity)) void send(line, quantity)
  })

  return {
    subCart: debounce(subCart, { leading: true }),
    addCart: debounce(addCart, { leading: true }),
    typeIn(line: CartItem, quantity: number) {
      line.cart_num = quantity
      sendTyped(line)
    },
  }
}
