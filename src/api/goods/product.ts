import type { ProductReview } from './review'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { ProductLabel } from './label'

/** "1" mall delivery, "2" pick-up with write-off at the store, "3" store delivery. */
export type DeliveryType = string

export interface ProductActivity {
  /** 1 flash sale, 2 bargain, 3 group buy. A number in list rows, text in the offers. */
  type: Numeric
  /** The activity's own id, not the product's. */
  id: Id
  /** The flash sale's time slot. */
  time?: Id
  /** The size of a group. */
  people?: Numeric
}

/** A row of any goods list. Each list leaves out other fields. */
export interface ProductListItem {
  id: number
  store_name?: string
  /** A one-line description. */
  store_info?: string
  image?: string
  /** A frame laid over the picture. */
  activity_frame?: OrEmpty<{ image?: string }>
  price?: Money
  ot_price?: Money
  vip_price?: Money
  level_price?: Money
  sales?: Numeric
  unit_name?: string
  stock?: Numeric
  /** Set when there are several SKUs. */
  spec_type?: Flag
  /** 0: the product can only be bought on its own page. */
  cart_button?: Flag
  cart_num?: Numeric
  is_presale_product?: Flag
  activity?: OrEmpty<ProductActivity>
  /** 2 is wholesale, anything else retail. */
  type?: Numeric
  store_label?: ProductLabel[]
  brand_name?: string
  star?: Numeric
}

export interface ProductAttr {
  attr_name: string
  /** The values, in the order in which SKU keys name them. */
  attr_values: string[]
  /** The same values with their pictures. */
  attr_value: { attr: string; pic?: string }[]
  is_pic?: Flag
  /** The chosen value. Kept by the app, never sent by the server. */
  index?: string
}

export interface SkuValue {
  /** The key: one value of each attribute row, joined with ",". */
  suk: string
  /** The id that cart calls send. */
  unique: string
  price: Money
  ot_price?: Money
  vip_price?: Money
  stock: Numeric
  image: string
  small_image?: string
  is_show?: Flag
  is_default_select?: Flag
  /** Bundle items: the stock of the product behind the SKU. */
  product_stock?: Numeric
  /** What is left of an activity's allowance. */
  quota?: Numeric
  integral?: Numeric
  /** Service goods: the number of services. */
  write_times?: Numeric
  /** Service goods: 1 valid for ever, 2 for `write_days` after purchase, otherwise within `section_time`. */
  write_valid?: Numeric
  write_days?: Numeric
  section_time?: string[]
}

/** SKUs by key. The order of the keys decides which is the first. */
export type SkuMap = Record<string, SkuValue>

export interface ProductGuarantee {
  name: string
  image?: string
  desc?: string
}

export interface ProductParameter {
  name: string
  value: string
}

export interface ProductDetailInfo {
  /** A store's version of a product has an id of its own. */
  id: number
  /** In a store's version: the id of the mall's. */
  pid?: Id
  store_name: string
  store_info?: string
  image: string
  small_image?: string
  slider_image?: string[]
  /** Points items: the pictures, as a list or as the JSON text of one. */
  images?: string[] | string
  video_link?: string
  price: Money
  ot_price?: Money
  vip_price?: Money
  /** "member" when the member price applies. */
  price_type?: string
  stock: Numeric
  /** The SKU id of a product without attribute rows. */
  unique?: string
  min_buy_num?: Numeric
  unit_name?: string
  /** The sales figure to show. */
  fsales?: Numeric
  integral?: Numeric
  quota?: Numeric
  delivery_type?: DeliveryType[]
  /** 2 supplier goods, 1 a store's own, anything else the headquarters'. */
  type?: Numeric
  relation_id?: Id
  spec_type?: Flag
  brand_name?: string
  store_label?: ProductLabel[]
  ensure?: ProductGuarantee[]
  specs?: ProductParameter[]
  /** HTML as the merchant wrote it; sanitise before showing. */
  description?: string
  /** 4 service goods, 5 card item, 6 reservation goods; the rest are ordinary. */
  product_type?: Numeric
  is_brokerage?: Flag
  cart_button?: Flag
  userCollect?: Flag
  presale_start_time?: Numeric
  presale_end_time?: Numeric
  /** Days from the end of the presale to shipping. */
  presale_day?: Numeric
  /** 1 not started, 2 running, 3 ended. */
  presale_pay_status?: Numeric
}

/** What the SKU popup needs of a product. */
export interface ProductSkus {
  storeInfo: ProductDetailInfo
  productAttr?: ProductAttr[]
  productValue?: OrEmpty<SkuMap>
}

export interface ProductDetail extends ProductSkus {
  reply?: ProductReview[]
  replyCount?: Numeric
  /** The share of good reviews, in percent. */
  replyChance?: Numeric
  /** The most that a sharer earns. */
  priceName?: Money
  site_name?: string
  product_poster_title?: string
  is_store_buy?: Flag
  /** The shopper buys as a reporting store. */
  is_report_user?: Flag
}

export interface CardBenefit {
  id: number
  product_id: number
  write_times: Numeric
  price: Money
  productInfo?: { store_name?: string; attrInfo?: { image?: string; suk?: string } }
}

export interface ProductRecipe {
  id?: number
  title: string
  cover?: string
  cate_name_show?: string
  /** Minutes. */
  cook_time?: Numeric
  difficulty_text?: string
}

export interface PointsMallItem {
  id: number
  title: string
  image?: string
  brand_name?: string
  sales?: Numeric
  integral: Numeric
  /** Cash to pay on top of the points. */
  price?: Money
  packet_value?: Money
  /** Red packets: 0 or missing once withdrawn. */
  packet_id?: Id
}
