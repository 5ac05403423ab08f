import type { ProductListItem } from '../goods'
import { path } from '@/api/client/path'
import { request, type RequestOptions } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { StaffSide } from './mode'

export interface MerchantSpec {
  id: number
  suk: string
  unique: string
  price: Money
  cost: Money
  ot_price: Money
  stock: Numeric
  product_id?: Id
  product_type?: Numeric
  /** The bounds of the price that a store may set for its copy; 0 is no bound. */
  price_range_min?: Money
  price_range_max?: Money
  /** Set when the store may change the price of its copy. */
  price_range_status?: Numeric
}

/** A row of the staff's goods list. */
export interface MerchantGoods extends Pick<ProductListItem, 'is_presale_product' | 'activity'> {
  id: number
  image: string
  store_name: string
  sales: Numeric
  stock: Numeric
  star: Numeric
  price: Money
  is_show: Numeric
  /** In a store's copy, the id of the platform's product; otherwise 0. */
  pid: Numeric
  relation_id: Id
  product_type: Numeric
  /** Set when it has several specs; otherwise `attr_value` is its one spec. */
  spec_type: Numeric
  attr_value?: OrEmpty<MerchantSpec>
  /** Ids joined by ",". */
  cate_id?: string | null
  store_cate_id?: string | null
  store_label_id?: { id: Id }[] | null
}

export type BatchChange = { ids: Id | Id[] } & (
  { type: 1; data: { cate_id: Id[]; store_cate_id: Id[] } } | { type: 2; data: { store_label_id: Id[] } }
)

export interface SpecsChange {
  attr_value: Partial<MerchantSpec>[]
  type?: 'price' | 'stock'
}

export interface ProductLabel {
  id: number
  label_name: string
  children?: ProductLabel[]
}

export interface MerchantCategory {
  id: number
  cate_name: string
  children: MerchantCategory[]
}

export const goodsCalls = (side: StaffSide) => ({
  getProductList: (query: Paging & { store_name?: string; type?: Id }) =>
    request.get<{ list?: MerchantGoods[] }>(path`${side}/product/admin_list`, query),
  setProductShow: (data: { id: Id | Id[]; is_show: 0 | 1 }) =>
    request.post(path`${side}/product/set_show`, data),
  getProductLabels: () => request.get<ProductLabel[]>(path`${side}/product/product_label`),
  batchProducts: (change: BatchChange) => request.post(path`${side}/product/batch_process`, change),
  getProductAttrs: (id: Id, options?: RequestOptions) =>
    request.get<MerchantSpec[]>(path`${side}/product/get_attr/${id}`, {}, options),
  updateProductAttrs: (id: Id, data: SpecsChange) =>
    request.post(path`${side}/product/update_attrs/${id}`, data),
  getProductCategory: (query?: { relation_id?: Id }) =>
    request.get<MerchantCategory[]>(path`${side}/product/category`, side === 'store' ? query : {}),
})

export const getProductTypeConfig = () =>
  request.get<{ store_product_type_4?: Flag }>('store/product/product_type_config')
