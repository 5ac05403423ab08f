import type { CartItem } from '@/api/trade/cart'
import type { UserOrder } from '@/api/trade/order'
import { splitGifts } from '@/features/order/cartLines'
import { openPage } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

const RETURN_FORM = '/pages/trade/goods_return/index'

export const openProduct = (line?: CartItem) =>
  openPage('/pages/goods_details/index', { id: line?.product_id })

/** After-sales for what is left of one line. */
export function openSubcribe({ order_id, id, product_type, store_id }: UserOrder, line: CartItem) {
  const cart_num = toNumber(line.cart_num) - toNumber(line.refund_num)
  const cartIds = JSON.stringify([{ cart_id: line.id, cart_num }])
  openPage(RETURN_FORM, { orderId: order_id, id, cartIds, productType: product_type, store_id })
}

/** After-sales for the whole order; among several lines the shopper chooses first. */
export function openAfter({ order_id, id, store_id, cartInfo }: UserOrder) {
  const several = splitGifts(cartInfo).cartInfo.length > 1
  openPage(several ? '/pages/trade/goods_return_list/index' : RETURN_FORM, {
    orderId: order_id,
    id,
    store_id,
  })
}
