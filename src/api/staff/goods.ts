import { path } from '../path'
import { request } from '../request'
import type { Flag, Id, Money, Numeric, Paging } from '../types'
import type { StaffSide } from './mode'

export interface MerchantSpec {
  id: number
  suk: string
  unique: string
  price: Money
  cost: Money
  ot_price: Money
  stock: Numeric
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
    request.get(path`${side}/product/admin_list`, query),
  setProductShow: (data: { id: Id | Id[]; is_show: 0 | 1 }) =>
    request.post(path`${side}/product/set_show`, data),
  getProductLabels: () => request.get<ProductLabel[]>(path`${side}/product/product_label`),
  batchProducts: (change: { type: number; data: unknown; ids: Id | Id[] }) =>
    request.post(path`${side}/product/batch_process`, change),
  getProductAttrs: (id: Id) => request.get<MerchantSpec[]>(path`${side}/product/get_attr/${id}`),
  updateProductAttrs: (id: Id, data: { attr_value: Partial<MerchantSpec>[]; type?: 'price' | 'stock' }) =>
    request.post(path`${side}/product/update_attrs/${id}`, data),
  getProductCategory: (query?: { relation_id?: Id }) =>
    request.get<MerchantCategory[]>(path`${side}/product/category`, side === 'store' ? query : {}),
})

export const getProductTypeConfig = () =>
  request.get<{ store_product_type_4?: Flag }>('store/product/product_type_config')
