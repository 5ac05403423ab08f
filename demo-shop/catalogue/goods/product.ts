import type { CustomFormField } from '@/api/trade/customForm'
import type { ProductActivity, ProductAttr, SkuValue } from '@/api/goods'
import type { Picture } from './table'

/** Amounts are texts with two decimals; `vip_price` is "0.00" without a member price. */
export interface Sku extends SkuValue {
  price: string
  ot_price: string
  vip_price: string
  stock: number
  integral: number
}

export interface Product {
  id: number
  /** In a store's version, the id of the mall's; otherwise 0. */
  pid: number
  /** In a store's version, the store; otherwise 0. */
  relation_id: number
  /** 0 the headquarters', 1 a store's, 2 a supplier's. */
  type: number
  /** 0 ordinary, 1 a card number with a password, 4 service, 5 card item, 6 reservation. */
  product_type: number
  picture: Picture
  image: string
  store_name: string
  store_info: string
  unit_name: string
  origin: string
  /** The category and the one above it. */
  cate_ids: number[]
  brand_id: number
  label_ids: number[]
  sales: number
  star: string
  is_show: number
  delivery_type: string[]
  is_store_buy: number
  min_buy_num: number
  /** The most that one order may hold; 0 for no limit. */
  limit_num: number
  /** Above 0 for a points item, whose id in the points mall is its own. */
  integral: number
  is_presale_product: number
  /** Of a presale: 1 not started, 2 running, 3 ended. */
  presale_pay_status: number
  isReportGoods: boolean
  activity?: ProductActivity
  /** Its places among its store's own categories. */
  store_cate_ids?: number[]
  /** Kept out of the mall's lists: shoppers reach it only through its link. */
  unlisted?: boolean
  /** What staff have uploaded, in place of the drawn pictures. */
  content?: { slider_image: string[]; video_link: string; description: string }
  /** To be filled in at checkout. */
  form?: { title: string; fields: CustomFormField[] }
  attrs: ProductAttr[]
  /** Never empty: a product without attribute rows has the one SKU "默认". */
  skus: [Sku, ...Sku[]]
}
