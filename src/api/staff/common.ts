// The calls that have one path for both workbenches.
import { path } from '../path'
import { request } from '../request'
import type { Flag, Id } from '../types'
import type {
  Courier,
  CourierChoice,
  CustomerChange,
  DeliveryOrder,
  DeliveryProof,
  LineQuantity,
  MerchantOrder,
  OrderTimeStats,
  Shipment,
  StaffInfo,
  VerifyAuth,
  WriteOffCartInfo,
} from './types'

/**
 * Takes no id, so whose details come back is settled by the request itself.
 */
export const getStaffInfo = () => request.get<StaffInfo>('store/staff/info')

/** While `open_erp` is set, staff cannot act on orders here. */
export const getErpConfig = () => request.get<{ open_erp: Flag }>('admin/erp/config')

export const getAdminOrderDetail = (id: Id) => request.get<MerchantOrder>(path`admin/order/detail/${id}`)

/** `type` is the length of the period: 1, 7 or 30 days. */
export const getOrderTimeStats = (query: { type: number }) =>
  request.get<OrderTimeStats>('admin/order/time', query)

export const getAdminDeliveryOrder = (id: Id) =>
  request.get<DeliveryOrder>(path`admin/order/delivery/gain/${id}`)

/**
 * `shipment` is posted as it stands, so the caller has to fill it before the call.
 */
export const saveAdminDelivery = (id: Id, shipment: Shipment) =>
  request.post(path`admin/order/delivery/keep/${id}`, shipment)

/**
 * The path holds no order id here, so `proof` has to name the order.
 */
export const confirmOrderDelivery = (proof: DeliveryProof) =>
  request.post('admin/order/confirm/delivery', proof)

/**
 * The couriers come wrapped in `list`, not as a bare array.
 */
export const searchDeliveryStaff = (query: { type: Id; relation_id: Id; keyword: string }) =>
  request.get<{ list: Courier[] }>('store/delivery/search/list', query)

export const reassignDelivery = (id: Id, courier: CourierChoice) =>
  request.post(path`admin/order/reassign/delivery/${id}`, courier)

/** Sends an order to delivery again. */
export const reissueOrder = (id: Id, query: { store_id: Id }) =>
  request.get(path`admin/order/reissue_order/${id}`, query)

/** Looks up what a write-off code belongs to. */
export const verifyOrderCode = (code: string, auth: VerifyAuth) =>
  request.post<{ auth?: VerifyAuth }>('admin/order/order_verific', { code, auth })

/**
 * Takes the same `oid` and `auth` as `writeOffOrder`, so both can be carried over to that call.
 */
export const queryWriteOffCartInfo = (data: { oid: Id; auth: VerifyAuth }) =>
  request.post<WriteOffCartInfo>('store/order/cart_info', data)

/**
 * `cart_ids` holds `LineQuantity` entries, not bare ids, so a line's quantity goes along with it.
 */
export const writeOffOrder = (data: { auth: VerifyAuth; oid: Id; cart_ids: LineQuantity[] }) =>
  request.post('store/order/writeoff', data)

/**
 * The flag is optional: a reply without it reads as undefined and so counts as off in a plain
 * truth test.
 */
export const getProductTypeConfig = () =>
  request.get<{ store_product_type_4?: Flag }>('store/product/product_type_config')

/**
 * One path serves every customer, so `change` itself has to say whose record it is for.
 */
export const updateAdminUser = (change: CustomerChange) => request.post('admin/user/update', change)
