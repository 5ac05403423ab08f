import { path } from '@/api/client/path'
import { READS, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { CartItem } from '@/api/trade/cart'
import type { StaffSide } from './mode'
import type { LineQuantity } from './orders'

/** Who writes off. With `atOnce` the entry page looks its code up unasked, and the server finds the role. */
export const VERIFY_AUTH = { admin: 1, courier: 2, atOnce: 3, storeStaff: 4 } as const

export type VerifyAuth = Numeric

export interface WriteOffLine {
  cart_id: Id
  cart_num: Numeric
  /** What may be written off now. */
  surplus_num: Numeric
  /** What is left, the uses held by reservations included. */
  write_surplus_times: Numeric
  is_writeoff: Flag
  write_times?: Numeric
  writeoffed_num?: Numeric
  /** Reservations that wait for their service. */
  unservice_num?: Numeric
  product_type?: Numeric
  cart_info: CartItem | null
}

export interface WriteOffCartInfo {
  id: Id
  order_id: string
  product_type: Numeric
  total_num: Numeric
  /** The quantity written off so far. */
  writeoff_count: Numeric
  cart_info: WriteOffLine[] | null
}

/** An order or a reservation that a code leads to. */
export interface FoundRecord {
  id: Id
  order_id: string
  /** 2 once the order is written off completely, 5 while it is in part. */
  status: Numeric
  _status?: Numeric
  type?: Numeric
  image?: string
  add_time?: string
  pay_price?: Money
}

/** One line of one write-off. The lines of a write-off share their `time`. */
interface WriteOffRecord {
  id: Id
  time: string
  add_time: string
  writeoff_num: Numeric
  storeInfo?: { name?: string; staff?: string } | null
  cartInfo: CartItem | null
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
    request.post<{ list?: WriteOffRecord[] } | null>(
      path`${side}/order/writeoff/records/${id}`,
      query,
      READS,
    ),
})

/** Looks up what a write-off code belongs to. */
export const verifyOrderCode = (code: string, auth: VerifyAuth) =>
  request.post<OrEmpty<VerifyLookupResult>>('admin/order/order_verific', { code, auth }, READS)

export const queryWriteOffCartInfo = (data: { oid: Id; auth: VerifyAuth }) =>
  request.post<OrEmpty<WriteOffCartInfo>>('store/order/cart_info', data, READS)

export const writeOffOrder = (data: { auth: VerifyAuth; oid: Id; cart_ids: LineQuantity[] }) =>
  request.post('store/order/writeoff', data)
