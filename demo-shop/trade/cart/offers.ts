/*
 * Turns an add-to-cart request into purchases: product, SKU, quantity and, where one applies, the
 * offer that sets its type and price. A request with a `discountId` becomes one purchase for each
 * item of the bundle, any other a single purchase with whatever `offerOf` finds. What does not
 * hold is refused here, before the cart is touched.
 */
import type { CartAddRequest } from '@/api/trade/cart'
import { BUNDLES } from '../../catalogue/goods/offers'
import type { Product } from '../../catalogue/goods/product'
import { productById, skuOf } from '../../catalogue/goods/state'
import { refuse, type Call } from '../../core/call'
import { percentOf } from '../../core/money'
import { entryOnSale, priceIn } from '../../marketing/activities/entries'
import { unclaimedPrize } from '../../marketing/lottery/state'
import { ORDER_TYPE } from '../checkout/state'
import type { Offer, Purchase } from './types'

/**
 * Request fields and the order types they stand for. If several are filled, the first in this
 * order wins.
 */
const ACTIVITY_KEYS = {
  secKillId: ORDER_TYPE.flashSale,
  combinationId: ORDER_TYPE.groupBuy,
  newcomerId: ORDER_TYPE.newcomer,
}

/**
 * The order of the tests is the order of precedence: a prize, then points goods, then an activity.
 * The first two return before the presale test, so that only concerns the rest.
 */
function offerOf(call: Call, product: Product): Offer | undefined {
  const record = call.number('luckRecordId')
  if (record) {
    const { id } = unclaimedPrize(call.shop, call.uid, record, product.id)
    return { orderType: ORDER_TYPE.prize, id, price: '0.00' }
  }
  if (product.integral) return { orderType: ORDER_TYPE.points, id: product.id }
  if (product.is_presale_product && product.presale_pay_status !== 2) refuse('不在预售时间内')

  // With none of the fields filled both names are undefined, and the purchase is an ordinary one
  // without an offer.
  const [key, orderType] = Object.entries(ACTIVITY_KEYS).find(([name]) => call.number(name)) ?? []
  if (!key || !orderType) return undefined
  const entry = entryOnSale(call.shop, orderType, call.number(key))
  // The entry and the product are named separately in the request, so they must be shown to belong
  // together before the entry's price is used.
  if (entry.product.id !== product.id) refuse('活动已下架')
  return { orderType, id: entry.id, price: priceIn(entry, skuOf(product, call.text('uniqueId'))) }
}

function bundlePurchases(call: Call): Purchase[] {
  const bundle = BUNDLES.find(({ id }) => id === call.number('discountId')) ?? refuse('套餐已下架')
  const { discountInfos = [] } = call.input<CartAddRequest>()
  const chosen = discountInfos.map((item) => Number(item.product_id))
  // An optional bundle needs only its first product, plus at least one more. With products 7, 8
  // and 9, choosing 7 and 8 passes, 8 and 9 lacks 7, and 7 alone is too few.
  const required = bundle.optional ? bundle.productIds.slice(0, 1) : bundle.productIds
  const isWhole = chosen.length > 1 && required.every((id) => chosen.includes(id))
  if (!isWhole || chosen.some((id) => !bundle.productIds.includes(id))) refuse('请先选择套餐商品')

  return discountInfos.map(({ product_id, unique }) => {
    const product = productById(call.shop, Number(product_id))
    // The price is worked out from the SKU and the bundle's discount; the request supplies none.
    const price = percentOf(skuOf(product, unique).price, bundle.discount)
    return {
      productId: product.id,
      unique,
      num: 1,
      offer: { orderType: ORDER_TYPE.bundle, id: bundle.id, price },
    }
  })
}

/** What a `CartAddRequest` asks for. */
export function askedPurchases(call: Call): Purchase[] {
  if (call.number('discountId')) return bundlePurchases(call)
  const product = productById(call.shop, call.number('productId'))
  // `unique` is read from the SKU that was found, not from the request's text.
  const { unique } = skuOf(product, call.text('uniqueId'))
  return [{ productId: product.id, unique, num: call.number('cartNum'), offer: offerOf(call, product) }]
}
