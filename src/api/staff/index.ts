import { afterSalesCalls } from './afterSales'
import { customerCalls } from './customers'
import { goodsCalls } from './goods'
import type { StaffSide, StoreNum } from './mode'
import { orderCalls } from './orders'
import { shippingCalls } from './shipping'
import { writeOffCalls } from './writeOff'

const callsOf = (side: StaffSide) => ({
  ...afterSalesCalls(side),
  ...customerCalls(side),
  ...goodsCalls(side),
  ...orderCalls(side),
  ...shippingCalls(side),
  ...writeOffCalls(side),
})

const ADMIN_CALLS = callsOf('admin')
const STORE_CALLS = callsOf('store')

export type StaffCalls = typeof ADMIN_CALLS

/**
 * The calls that have a path for each mode; screens get them from `useStaffMode`.
 * Types, and calls with one path, are imported from their area's file.
 */
export const staffCalls = (storeNum: StoreNum): StaffCalls => (storeNum ? ADMIN_CALLS : STORE_CALLS)
