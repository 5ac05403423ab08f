import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { LotteryPrize } from '@/api/marketing/lottery'
import { addToCart, type CartAddRequest } from '@/api/trade/cart'
import { Tips } from '@/services/tips'
import { errorText } from '@/utils/errorText'

type PrizeDelivery = Pick<CartAddRequest, 'store_id' | 'delivery_type' | 'addressId'>

/** Makes the buy-now line of a goods prize, and gives its id. */
export async function addPrizeToCart(
  prize: LotteryPrize,
  luckRecordId: Id | undefined,
  delivery?: PrizeDelivery,
) {
  const goods = { productId: prize.product_id, uniqueId: prize.unique, luckRecordId }
  return recordOf(await addToCart({ cartNum: 1, new: 1, is_new: 1, ...goods, ...delivery })).cartId
}

export const toastClaimFailure = (rejection: unknown) => Tips(`${errorText(rejection)},请联系客服`)
