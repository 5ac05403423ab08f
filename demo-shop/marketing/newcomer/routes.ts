/*
 * Serves the newcomers' page: the welcome gifts and the goods at newcomer prices. The gifts come
 * from the same constants that `grantNewcomerGifts` pays out, so a change there alters both the
 * promise and the delivery.
 */
import type * as api from '@/api/marketing/newcomer'
import { get } from '../../core/routes'
import { checkoutSettings } from '../../trade/checkout/state'
import { entriesOf, priceIn } from '../activities/entries'
import { NEWCOMER_GOODS, NEWCOMER_POINTS } from '../activities/state'
import { issueRecord } from '../coupons/records'
import { issueById } from '../coupons/state'
import { GIFT_COUPONS, GIFT_MONEY } from './gifts'

export const newcomerRoutes = [
  get<typeof api.getNewcomerInfo>('marketing/newcomer/info', ({ shop, visitor }) => ({
    register_give_coupon: GIFT_COUPONS.map((id) => issueRecord(shop, visitor, issueById(shop, id))),
    register_give_integral: NEWCOMER_POINTS,
    register_give_money: GIFT_MONEY,
    first_order_status: Number(Number(checkoutSettings(shop).firstOrderSaving) > 0),
    first_order_discount: 90,
  })),

  get<typeof api.getNewcomerProducts>('marketing/newcomer/product_list', (call) =>
    call.page(entriesOf(call.shop, NEWCOMER_GOODS)).map((entry) => {
      const { store_name, image, skus } = entry.product
      // Both prices belong to the first SKU, so the reduced price and the usual one compare like
      // with like.
      return { id: entry.id, store_name, image, price: priceIn(entry, skus[0]), ot_price: skus[0].price }
    }),
  ),
]
