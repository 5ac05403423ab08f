import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Id, Numeric, OrEmpty, Paging } from '@/api/client/types'

export const COUNT_STATUS = { draft: 0, finished: 1 } as const

export type CountStatus = (typeof COUNT_STATUS)[keyof typeof COUNT_STATUS]

export interface InventoryCount {
  id: Id
  order_id: string
  status: Numeric
  remark?: string | null
  add_time: string
  over_count_stock: Numeric
  loss_count_stock: Numeric
  over_count_defective_stock: Numeric
  loss_count_defective_stock: Numeric
  /** -1 when that kind of stock was not counted, here and in the next. */
  count_stock: Numeric
  count_defective_stock: Numeric
}

/** One spec of a count, with its book stock of good and of defective goods. */
export interface InventoryLine {
  product_id: Id
  unique: string
  product_name: string
  image?: string
  suk?: string | null
  sku?: string | null
  stock: Numeric | null
  defective_stock: Numeric | null
  /** What was found. Not counted arrives as -1 and is sent as "", here and in the next. */
  count_stock?: Numeric | null
  count_defective_stock?: Numeric | null
}

export type SavedLine = Omit<InventoryLine, 'product_name' | 'image' | 'suk' | 'sku'>

export interface SavedCount {
  status: CountStatus
  remark: string
  product_detail: SavedLine[]
}

interface CountQuery extends Paging {
  keyword: string
  status: CountStatus | ''
  /** "YYYY/MM/DD HH:mm:ss-YYYY/MM/DD HH:mm:ss", or empty. */
  add_time: string
}

export const getInventoryCounts = (query: CountQuery) =>
  request.get<{ list?: InventoryCount[] }>('store/inventory/count/list', query)

export const getInventoryCount = (id: Id) =>
  request.get<OrEmpty<{ remark?: string | null; product_detail?: InventoryLine[] | null }>>(
    path`store/inventory/count/info/${id}`,
  )

export const getSpecByBarcode = (code: string) =>
  request.get<OrEmpty<InventoryLine>>('store/inventory/product/attrInfo', { code })

/** Id 0 makes a new count. The lines replace those that the count had. */
export const saveInventoryCount = (id: Id, count: SavedCount) =>
  request.post(path`store/inventory/count/save/${id}`, count)
