/*
 * Builds the shop's catalogue from the seed tables and answers lookups in it. A table row and its
 * traits become a full product in createProduct, on which wholesale cases and stores' own goods
 * also rest, while a store's version is a changed copy of a finished product. Such a version
 * points to the mall's product through pid and to its store through relation_id, and the lookups
 * move between the two along these fields. Ids follow positions in the seed objects, here as in
 * GOODS, so both shift together when a seed object is reordered.
 */
import { refuse } from '../../core/call'
import { countOver } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { stores } from '../stores/state'
import type { Product, Sku } from './product'
import { EXTRAS, FIRST_ID, SOLD_BY_THE_CASE, STORE_GOODS, TRAITS, type Traits } from './seed'
import { TABLE, type Picture } from './table'

export { GOODS } from './seed'

export const goodsPicture = (shop: Shop, picture: Picture, view = ''): string =>
  shop.url(`/uploads/goods/${picture}${view}.png`)

export const VIEWS = ['', '-2', '-3']

/** Every choice of one value from each row, with the sum of the surcharges. */
const combinations = (rows: Record<string, number>[]) =>
  rows.reduce(
    (found, row) =>
      found.flatMap(({ values, extra }) =>
        Object.entries(row).map(([value, more]) => ({ values: [...values, value], extra: extra + more })),
      ),
    [{ values: [] as string[], extra: 0 }],
  )

/**
 * Traits override the table in two ways: rows, soldOut, svip and basePrice steer the SKUs and are
 * taken out here, while the remaining fields are spread last over the defaults. The default for
 * basePrice applies only to undefined, so the 0 of a points item stays 0.
 */
export function createProduct(shop: Shop, id: number, picture: Picture, traits: Traits = {}): Product {
  const [category, name, tablePrice, unit, brand, labels, origin, info] = TABLE[picture]
  const { rows = {}, soldOut = [], svip, basePrice = tablePrice, ...fields } = traits
  // Wraps around after the last view, so a fourth value in the first row shows the first picture
  // again.
  const view = (i: number) => goodsPicture(shop, picture, VIEWS[i % VIEWS.length])
  const firstRow = Object.keys(Object.values(rows)[0] ?? {})

  // Without rows, combinations yields one empty choice, hence one SKU named "默认". With rows the
  // last one varies fastest: the apple has 3 × 2 = 6 SKUs, and "特大果,10斤装" is the sixth, at the
  // base price + 20 + 26. The names in soldOut must match this joined text exactly.
  const skus = combinations(Object.values(rows)).map(({ values, extra }, i): Sku => {
    const suk = values.join(',') || '默认'
    const price = basePrice + extra
    const image = fields.image ?? view(Math.max(0, firstRow.indexOf(values[0] ?? '')))
    // Everything is computed from id and index, so the figures are the same on each run. Product
    // 101 has 60 + (3737 % 140) = 157 of its first SKU, and stock that is not sold out lies
    // between 60 and 199. A price of 15 gives an ot_price of 19.00, and a price of 0 gives 12.00.
    // For product_type 4, parseInt reads the uses from the name: "10次" gives 10.
    return {
      suk,
      unique: `p${id}s${i + 1}`,
      price: price.toFixed(2),
      ot_price: (Math.ceil(price * 1.25) || 12).toFixed(2),
      vip_price: (svip ? price * 0.9 : 0).toFixed(2),
      stock: soldOut.includes(suk) ? 0 : 60 + ((id * 37 + i * 53) % 140),
      integral: fields.integral ?? 0,
      image,
      small_image: image,
      is_show: 1,
      is_default_select: Number(i === 0),
      ...(fields.product_type === 4 && {
        write_times: parseInt(suk),
        write_valid: 2,
        write_days: 90 * (i + 1),
      }),
    }
  })

  // The spread of fields must stay last, or traits such as delivery_type would lose to the
  // defaults. Category 21 becomes [2, 21], parent first, while a category up to 10 stands alone.
  // Only the first attribute row carries pictures, and is_pic is set only when that row has more
  // than two values.
  return {
    id,
    pid: 0,
    relation_id: 0,
    type: 0,
    product_type: 0,
    picture,
    image: view(0),
    store_name: name,
    store_info: info,
    unit_name: unit,
    origin,
    cate_ids: category > 10 ? [Math.floor(category / 10), category] : [category],
    brand_id: brand,
    label_ids: labels,
    sales: 80 + ((id * 7919) % 3200),
    star: (5 - ((id * 7) % 5) / 10).toFixed(1),
    is_show: 1,
    delivery_type: ['1'],
    is_store_buy: 0,
    min_buy_num: 1,
    limit_num: 0,
    integral: 0,
    is_presale_product: 0,
    presale_pay_status: 2,
    isReportGoods: false,
    attrs: Object.entries(rows).map(([attr_name, row], i) => ({
      attr_name,
      attr_values: Object.keys(row),
      attr_value: Object.keys(row).map((attr, j) => ({ attr, pic: i === 0 ? view(j) : '' })),
      is_pic: Number(i === 0 && firstRow.length > 2),
    })),
    skus: skus as Product['skus'],
    ...fields,
  }
}

/**
 * Passes no rows and ignores TRAITS, so a case has the single SKU "默认". Its delivery_type stays at
 * the default ['1'], which keeps cases out of the stores.
 */
function wholesaleCase(shop: Shop, id: number, picture: Picture): Product {
  const [, name, price] = TABLE[picture]
  return createProduct(shop, id, picture, {
    store_name: `${name.split(' ')[0]} 整件批发`,
    store_info: '五份一件，供应商产地直发',
    image: goodsPicture(shop, picture, '-2'),
    unit_name: '件',
    type: 2,
    basePrice: Math.round(price * 4),
  })
}

/** The id of a store's version of a product: 2021 is product 21 at store 2. */
export const storeProductId = (productId: number, storeId: number): number => storeId * 1000 + productId

/** A store sells at the mall's prices, from a stock of its own. */
function storeVersion(product: Product, storeId: number): Product {
  const id = storeProductId(product.id, storeId)
  // The deep clone is needed because the SKUs are changed below; with a shallow copy the mall's
  // own stock would change too.
  const version = { ...structuredClone(product), id, pid: product.id, relation_id: storeId, type: 1 }
  // SKU ids are rebuilt on the new product id, so p21s1 becomes p2021s1 at store 2. A stock of 0
  // stays 0, and any other becomes 20 plus the store's id.
  version.skus.forEach((sku, i) =>
    Object.assign(sku, { unique: `p${id}s${i + 1}`, stock: sku.stock && 20 + storeId }),
  )
  return version
}

/** The first store also sells goods of its own. */
function storeGoods(shop: Shop): Product[] {
  return Object.values(STORE_GOODS).map(([picture, stock, traits], i) => {
    const own = { relation_id: 1, type: 1, delivery_type: ['2'], unlisted: true }
    // The traits come after own, so a seed entry can override these values. With pid left at 0, it
    // is unlisted that keeps these goods out of listedProducts.
    const product = createProduct(shop, FIRST_ID.storeGoods + i, picture, { ...own, ...traits })
    // Replaces the computed stock: each SKU gets the full number, so 18 with three cup sizes means
    // 18 of each.
    product.skus.forEach((sku) => (sku.stock = stock))
    return product
  })
}

/** Every product: the mall's, the stores' own, then their versions of those that they hand out or deliver. */
export const products = defineState((shop): Product[] => {
  const pictures = Object.keys(TABLE) as Picture[]
  const mall = [
    ...pictures.map((picture, i) => createProduct(shop, FIRST_ID.table + i, picture, TRAITS[picture])),
    ...Object.values(EXTRAS).map(([picture, traits], i) =>
      createProduct(shop, FIRST_ID.extras + i, picture, traits),
    ),
    ...SOLD_BY_THE_CASE.map((picture, i) => wholesaleCase(shop, FIRST_ID.cases + i, picture)),
  ]
  // Only goods with a way of delivery other than '1' get a version per store. The stores' own
  // goods are not in mall, so they are never copied.
  const inStores = mall.filter((product) => product.delivery_type.some((type) => type !== '1'))
  return [
    ...mall,
    ...storeGoods(shop),
    ...stores(shop).flatMap((store) => inStores.map((product) => storeVersion(product, store.id))),
  ]
})

export const productById = (shop: Shop, id: number): Product =>
  products(shop).find((product) => product.id === id) ?? refuse('商品不存在或已下架')

/** The id under which the mall knows a product, also for a store's version. */
export const mallId = (product: Product): number => product.pid || product.id

/** A store's version of a product; the mall's for store 0 and where the store has none. */
export function productAtStore(shop: Shop, id: number, storeId: number): Product {
  // Accepts the id of either version: 2021 and 21 both lead to 21.
  const pid = mallId(productById(shop, id))
  // Store 0 finds nothing here, as products with relation_id 0 have pid 0. Neither does a store's
  // own product such as 301, which then comes back as itself for whichever store is asked.
  const version = products(shop).find((product) => product.pid === pid && product.relation_id === storeId)
  return version ?? productById(shop, pid)
}

/** The SKU with this id; the first for an empty one. */
export const skuOf = (product: Product, unique = ''): Sku =>
  unique
    ? (product.skus.find((sku) => sku.unique === unique) ?? refuse('请选择有效的商品属性'))
    : product.skus[0]

export const stockOf = (product: Product): number => countOver(product.skus, (sku) => sku.stock)

/** The goods that lists show: the mall's, on sale, for money. */
export const listedProducts = (shop: Shop): Product[] =>
  products(shop).filter(
    (product) => product.is_show && !product.pid && !product.integral && !product.unlisted,
  )
