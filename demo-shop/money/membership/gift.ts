import { userById } from '../../account/users/state'
import { GOODS } from '../../catalogue/goods/state'
import type { Shop } from '../../core/shop'
import { priceOrder } from '../../trade/checkout/pricing'
import { ORDER_TYPE } from '../../trade/checkout/state'

/** The bill and the details of the free order by which a member collects the tier's gift at the first store. */
export function giftOrder(shop: Shop, uid: number) {
  const { vip_type, real_name, nickname, phone } = userById(shop, uid)
  // Each is worth its tier's `gift_amount`.
  const productId = vip_type === 'partner' ? GOODS.crab : GOODS.honey
  const offer = { orderType: ORDER_TYPE.plain, id: 0, price: '0.00' }
  return {
    bill: priceOrder(shop, uid, [{ id: productId, productId, unique: '', num: 1, offer }]),
    details: {
      ...{ store_id: 1, shipping_type: 2, mark: '会员开卡礼品' },
      ...{ real_name: real_name || nickname, user_phone: phone },
    },
  }
}
