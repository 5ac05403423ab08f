import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

/** 1 the store sells the product, 0 it does not. */
export type SaleStatus = 0 | 1

/** A product of the pool that all stores choose from. */
export interface PoolProduct {
  id: Id
  image?: string
  store_name: string
  stock?: Numeric | null
  price: Money
  is_select: Flag
}

/** The goods in the pool, and how many of them the store has on and off sale. */
export type PoolStat = Partial<Record<'total' | 'on' | 'off', Numeric | null>>

export interface PoolQuery extends Paging {
  keyword: string
  /** 0 for all. */
  cate_id: Id
  is_select: SaleStatus | ''
}

export const getPoolProducts = (query: PoolQuery) =>
  request.get<{ select_stat?: OrEmpty<PoolStat>; count?: Numeric; list?: PoolProduct[] }>(
    'store/product_select/list',
    query,
  )

export const selectPoolProduct = (id: Id, status: SaleStatus) =>
  request.put<OrEmpty<PoolStat>>(path`store/product_select/${id}/${status}`)

export const selectPoolProducts = (data: { ids: number[]; status: SaleStatus }) =>
  request.post<OrEmpty<PoolStat>>('store/product_select/batch', data)
