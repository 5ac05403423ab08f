import { recordOrNull } from '@/api/client/reply'
import type { DeliveryType, ProductDetail, ProductDetailInfo } from '@/api/goods'
import { isKind, isStoreGoods } from '@/features/goods/productTypes'
import { productPictures } from '@/features/product/productFacts'
import { MALL_DELIVERY, offers } from '@/features/sku/delivery'
import { sortDeliveryTypes } from '@/features/sku/skuRules'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { isPositive } from '@/utils/money'
import { listOf, toNumber } from '@/utils/values'

export const hasMemberPrice = ({ vip_price, price_type }: Partial<ProductDetailInfo>) =>
  isPositive(vip_price) && price_type === 'member'

/** The first one is preselected, so a store's own goods list mall delivery last. */
export function orderDeliveryTypes(product: Partial<ProductDetailInfo>): DeliveryType[] {
  const sorted = sortDeliveryTypes(product.delivery_type)
  if (!isStoreGoods(product.type)) return sorted
  return offers(sorted, MALL_DELIVERY)
    ? [...sorted.slice(1), ...sorted.slice(0, 1)]
    : listOf(product.delivery_type)
}

/** A reply as the page uses it. A points item goes by post only, and has no reviews. */
export function readDetail(detail: ProductDetail, isPoints: boolean): ProductDetail {
  const product = recordOrNull(detail.storeInfo)
  if (!product) throw SYSTEM_ERROR
  if (!isPoints) return { ...detail, storeInfo: { ...product, delivery_type: orderDeliveryTypes(product) } }
  return {
    ...detail,
    storeInfo: { ...product, delivery_type: [MALL_DELIVERY], slider_image: productPictures(product) },
    is_store_buy: 0,
    reply: [],
    replyCount: 0,
  }
}

interface BarButton {
  label: string
  /** Absent for a grey, inert button. */
  action?: 'selecAttr' | 'joinCart' | 'goBuy'
}

export interface BarFacts {
  product: Partial<ProductDetailInfo>
  /** Of the chosen SKU. */
  stock: number
  showCart?: boolean
  isPoints?: boolean
  isStorePurchase?: boolean
  isReportUser?: boolean
}

const SOLD_OUT: BarButton = { label: '已售罄' }
const JOIN_CART: BarButton = { label: '加入购物车', action: 'joinCart' }

/** The buttons at the right of the bottom bar. */
export function barButtons({ product, stock, ...facts }: BarFacts): BarButton[] {
  if (isKind(product, 'cardItem', 'reservation')) {
    return [toNumber(product.stock) > 0 ? { label: '立即购买', action: 'selecAttr' } : SOLD_OUT]
  }
  const label = facts.isStorePurchase ? '门店购买' : facts.isReportUser ? '立即进货' : '立即购买'
  const buy: BarButton = { label, action: 'goBuy' }

  if (toNumber(product.cart_button)) {
    const cart = facts.showCart ? [JOIN_CART] : []
    if (stock <= 0) return [...cart, facts.isStorePurchase ? buy : SOLD_OUT]
    if (facts.showCart) return [JOIN_CART, buy]
  }
  return [facts.isPoints ? { ...buy, label: '立即兑换' } : buy]
}
