import { path } from '../path'
import { request } from '../request'
import type { Id, Numeric, Paging } from '../types'
import type { StaffSide } from './mode'
import type { LineQuantity, OpenLine } from './orders'

/** Who writes off. With `atOnce` the entry page looks its code up unasked, and the server finds the role. */
export const VERIFY_AUTH = { admin: 1, courier: 2, atOnce: 3, storeStaff: 4 } as const

export type VerifyAuth = Numeric

export interface WriteOffCartInfo {
  id: number
  order_id: string
  product_type: number
  total_num: number
  writeoff_count: Numeric
  cart_info: OpenLine[]
}

/** An order or a reservation that a code leads to. */
export interface FoundRecord {
  id: Id
  order_id: string
  /** 2 once the order is written off completely. */
  status: Numeric
}

export interface VerifyLookupResult {
  /** The role in which the write-off goes on; it may differ from the one that was sent. */
  auth?: VerifyAuth
  /** What the code was found on: "reservation", "order", "user" or something else. */
  verify_code_type?: string
  /** 0 or absent when the code does not lead to one order. */
  product_type?: Numeric
  data?: FoundRecord[] | null
}

export const writeOffCalls = (side: StaffSide) => ({
  queryWriteOffRecords: (id: Id, query: Partial<Paging> & { product_type: number }) =>
    request.post<{ list: unknown[] }>(path`${side}/order/writeoff/records/${id}`, query),
})

/** Looks up what a write-off code belongs to. */
export const verifyOrderCode = (code: string, auth: VerifyAuth) =>
  request.post<VerifyLookupResult>('admin/order/order_verific', { code, auth })

export const queryWriteOffCartInfo = (data: { oid: Id; auth: VerifyAuth }) =>
  request.post<WriteOffCartInfo>('store/order/cart_info', data)

export const writeOffOrder = (data: { auth: VerifyAuth; oid: Id; cart_ids: LineQuantity[] }) =>
  request.post('store/order/writeoff', data)
