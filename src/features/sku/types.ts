import type { Id, Money, Numeric, OrEmpty } from '@/api/client/types'
import type { DeliveryType, ProductAttr, ProductDetailInfo, SkuMap } from '@/api/goods'

/** The chosen SKU, as the popup shows it and the cart requests read it. */
export interface SelectedSku {
  image?: string
  price?: Money
  ot_price?: Money
  vip_price?: Money
  stock: number
  /** Empty while no SKU is chosen. */
  unique: string
  cart_num: number
  /** The estimate after discounts. The host sets it, and it stands until the host sets the next. */
  pay_price?: Money
  integral?: Numeric
  quota?: Numeric
  write_times?: Numeric
  write_valid?: Numeric
  write_days?: Numeric
  /** Service goods: the period of validity, as one text. */
  section_time?: string
  /** The SKU key of a lottery prize. */
  sku?: string
  id?: Id
}

export interface AttrPopupState {
  /** The popup is shown. */
  cartAttr: boolean
  productAttr: ProductAttr[]
  productSelect: SelectedSku
  /** In the order of preference. Without any the popup has no delivery section. */
  deliveryType?: DeliveryType[]
  /** The product's `type`. */
  isType?: Numeric
}

export type SkuProduct = Partial<ProductDetailInfo>

/** A product with its SKUs, as a reply carries them. */
export interface SkuData {
  storeInfo?: OrEmpty<SkuProduct>
  productAttr?: ProductAttr[] | null
  productValue?: OrEmpty<SkuMap>
}

/** A tapped value: the position of its row, and its position in that row. */
export interface AttrTap {
  indexw: number
  indexn: number
}
