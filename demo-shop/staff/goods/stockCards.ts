import type { Product, Sku } from '../../catalogue/goods/product'
import { GOODS, mallId, products } from '../../catalogue/goods/state'
import { percentOf } from '../../core/money'
import { defineState, type Shop } from '../../core/shop'

/** What only staff know of a SKU. Its good stock is the SKU's own `stock`. */
interface StockCard {
  cost: string
  /** The bounds of a store's price for its version; "0.00" is no bound. */
  price_range_min: string
  price_range_max: string
  /** 1 when a store may price its version. */
  price_range_status: number
  /** An EAN-13, the same for the mall's SKU and its versions in the stores. */
  bar_code: string
  defective_stock: number
}

const PERCENT = { cost: 60, lowest: 80, highest: 120 }

/** Stores sell these at the mall's prices. */
const FIXED_PRICE = [GOODS.cardItem, GOODS.service]

function ean13(twelveDigits: string): string {
  const weighted = [...twelveDigits].reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 3 : 1), 0)
  return twelveDigits + ((10 - (weighted % 10)) % 10)
}

function seededCard(product: Product, sku: Sku): StockCard {
  const position = product.skus.indexOf(sku)
  const isStoresOwn = product.relation_id > 0 && !product.pid
  const bound = (percent: number) => (isStoresOwn ? '0.00' : percentOf(sku.price, percent))
  return {
    cost: percentOf(sku.price, PERCENT.cost),
    price_range_min: bound(PERCENT.lowest),
    price_range_max: bound(PERCENT.highest),
    price_range_status: Number(!FIXED_PRICE.includes(mallId(product))),
    bar_code: ean13(String(697_000_000_000 + mallId(product) * 100 + position + 1)),
    defective_stock: product.relation_id ? (product.id + position) % 4 : 0,
  }
}

const stockCards = defineState(() => new Map<string, StockCard>())

/** A SKU's card, to be read or changed in place. Take it before changing the SKU's price. */
export function stockCardOf(shop: Shop, product: Product, sku = product.skus[0]): StockCard {
  const card = stockCards(shop).get(sku.unique) ?? seededCard(product, sku)
  stockCards(shop).set(sku.unique, card)
  return card
}

/** Every SKU of a store's goods, with its product and its card. */
export const specsInStore = (shop: Shop, storeId: number) =>
  products(shop)
    .filter((product) => product.relation_id === storeId)
    .flatMap((product) =>
      product.skus.map((sku) => ({ product, sku, card: stockCardOf(shop, product, sku) })),
    )

export const findByBarcode = (shop: Shop, storeId: number, code: string) =>
  specsInStore(shop, storeId).find(({ card }) => code && card.bar_code === code)
