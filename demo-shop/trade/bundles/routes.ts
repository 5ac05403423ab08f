/*
 * Lists the bundles that a product belongs to, with every product of each bundle priced at that
 * bundle's discount. Only the bundles on the asked page have their products looked up.
 */
import type { BundleItem, getBundles } from '@/api/goods'
import { BUNDLES, type Bundle } from '../../catalogue/goods/offers'
import type { Product } from '../../catalogue/goods/product'
import { goodsPicture, mallId, productById } from '../../catalogue/goods/state'
import { percentOf } from '../../core/money'
import { get } from '../../core/routes'

/**
 * `productValue` is keyed by the SKU's `suk`, or by an empty text for a product without
 * attributes.
 */
function itemRecord(bundle: Bundle, product: Product): BundleItem {
  const skus = product.skus.map((sku) => {
    const price = percentOf(sku.price, bundle.discount)
    return [product.attrs.length ? sku.suk : '', { ...sku, price, product_stock: sku.stock }]
  })
  // Bundle 2 with product 15 gives 2015. The ids stay distinct as long as product ids are below
  // 1000.
  return {
    id: bundle.id * 1000 + product.id,
    product_id: product.id,
    title: product.store_name,
    image: product.image,
    productAttr: product.attrs,
    productValue: Object.fromEntries(skus),
  }
}

export const bundleRoutes = [
  get<typeof getBundles>('store_discounts/list/:id', (call) => {
    const id = mallId(productById(call.shop, call.number('id')))
    return call.page(BUNDLES.filter(({ productIds }) => productIds.includes(id))).map((bundle) => {
      const goods = bundle.productIds.map((productId) => productById(call.shop, productId))
      // The second product's drawing stands for the bundle; with only one product it falls back to
      // 'milk'.
      return {
        id: bundle.id,
        type: Number(bundle.optional),
        title: bundle.title,
        image: goodsPicture(call.shop, goods[1]?.picture ?? 'milk', '-2'),
        products: goods.map((product) => itemRecord(bundle, product)),
      }
    })
  }),
]
