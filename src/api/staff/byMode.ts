/*
 * Builds one set of staff requests for orders, refunds, deliveries, products and customers, and
 * instantiates it twice, with "admin" and with "store" as the first part of the path. Code that
 * learns its mode at run time picks a set through `staffCalls`; code that is tied to one mode
 * imports the renamed functions at the end. Both routes lead to the same function objects, so a
 * change inside `callsOf` reaches every caller.
 */
import { path } from '../path'
import { request } from '../request'
import type { Id, Money, Numeric, Paging } from '../types'
import type {
  Courier,
  Customer,
  CustomerLabelGroup,
  CustomerQuery,
  DeliveryInfo,
  ExpressTemplate,
  LineQuantity,
  MerchantCategory,
  MerchantOrder,
  MerchantSpec,
  OpenLine,
  OrderRemark,
  ProductLabel,
  RefundDecision,
  Shipment,
} from './types'

/** The calls that exist once for the administrator's workbench and once for a store's. */
const callsOf = (mode: 'admin' | 'store') => ({
  setOrderPrice: (data: { order_id: Id; price: Money }) => request.post(path`${mode}/order/price`, data),
  // The server has no store path for remarks.
  setOrderRemark: (data: OrderRemark) => request.post('admin/order/remark', data),
  // Keeps the admin path in both modes, as the order remark does, so `setStoreRefundRemark` and
  // `setAdminRefundRemark` send the same request.
  setRefundRemark: (data: OrderRemark) => request.post('admin/refund_order/remark', data),
  // The rows come as a bare array, whereas `getUserList` finds its rows under `list`.
  getRefundOrderList: (query: Paging) => request.get<MerchantOrder[]>(path`${mode}/refund_order/list`, query),
  getRefundOrderDetail: (id: Id) => request.get<MerchantOrder>(path`${mode}/refund_order/detail/${id}`),
  confirmOfflinePay: (data: { order_id: Id }) => request.post(path`${mode}/order/offline`, data),
  refundOrder: (decision: RefundDecision) => request.post(path`${mode}/order/refund`, decision),
  agreeRefund: (id: Id) => request.post(path`${mode}/order/refund_agree/${id}`),
  queryWriteOffRecords: (id: Id, query: Partial<Paging> & { product_type: number }) =>
    request.post<{ list: unknown[] }>(path`${mode}/order/writeoff/records/${id}`, query),

  // The templates sit one level down, under `data`.
  getExpressTemplates: (query: { com: string }) =>
    request.get<{ data: ExpressTemplate[] }>(path`${mode}/order/export_temp`, query),
  // Only the administrator's request carries the query. In store mode an `id` is accepted but
  // dropped: `getStoreDeliveryInfo({ id: 5 })` sends an empty object.
  getDeliveryInfo: (query?: { id: Id }) =>
    request.get<DeliveryInfo>(path`${mode}/order/delivery_info`, mode === 'admin' ? query : {}),
  getDeliveryStaff: () => request.get<Courier[]>(path`${mode}/order/delivery`),
  getSplitCartInfo: (id: Id) => request.get<OpenLine[]>(path`${mode}/order/split_cart_info/${id}`),
  // The order's id goes into the path; the shipment goes into the body together with `cart_ids`,
  // the lines and quantities to send.
  splitDelivery: (id: Id, shipment: Shipment & { cart_ids: LineQuantity[] }) =>
    request.put(path`${mode}/order/split_delivery/${id}`, shipment),

  getProductList: (query: Paging & { store_name?: string; type?: Id }) =>
    request.get(path`${mode}/product/admin_list`, query),
  // A single id and an array of ids are both passed on as given, as in `batchProducts`.
  setProductShow: (data: { id: Id | Id[]; is_show: 0 | 1 }) =>
    request.post(path`${mode}/product/set_show`, data),
  getProductLabels: () => request.get<ProductLabel[]>(path`${mode}/product/product_label`),
  batchProducts: (change: { type: number; data: unknown; ids: Id | Id[] }) =>
    request.post(path`${mode}/product/batch_process`, change),
  getProductAttrs: (id: Id) => request.get<MerchantSpec[]>(path`${mode}/product/get_attr/${id}`),
  // The rows may be partial, so a caller can send just the fields it edits; `type` can mark the
  // change as one of price or of stock.
  updateProductAttrs: (id: Id, data: { attr_value: Partial<MerchantSpec>[]; type?: 'price' | 'stock' }) =>
    request.post(path`${mode}/product/update_attrs/${id}`, data),
  // The reverse of `getDeliveryInfo`: here the store's request carries the query, and an
  // administrator's `relation_id` is dropped.
  getProductCategory: (query?: { relation_id?: Id }) =>
    request.get<MerchantCategory[]>(path`${mode}/product/category`, mode === 'store' ? query : {}),

  getUserList: (query: CustomerQuery) => request.get<{ list: Customer[] }>(path`${mode}/user/list`, query),
  getUserGroups: () => request.get<{ id: number; group_name: string }[]>(path`${mode}/user/group/list`),
  getUserLabels: () => request.get<CustomerLabelGroup[]>(path`${mode}/user/label/0`),
  getUserLevels: () => request.get<{ list: { id: number; name: string }[] }>(path`${mode}/user/level/list`),
  getUserDetail: (uid: Id) => request.get<Customer>(path`${mode}/user/info/${uid}`),
})

/**
 * Built once when the module loads. Each function closes over its `mode` and none uses `this`,
 * which is why they can be destructured below and still work when called on their own.
 */
const adminCalls = callsOf('admin')
/**
 * Also the fallback of `staffCalls`: 1 and "1" both convert to the number 1 and select
 * `adminCalls`, while 0, 2 or undefined end up here.
 */
const storeCalls = callsOf('store')

/** The calls of the workbench in use: `storeNum` 1 is the administrator's, 0 a store's. */
export const staffCalls = (storeNum: Numeric) => (Number(storeNum) === 1 ? adminCalls : storeCalls)

/**
 * Gives the administrator's calls names of their own, so that both modes can be imported side by
 * side. A call added to `callsOf` is available through `staffCalls` at once, but gets a fixed-mode
 * name only when it is listed here and in the store's list below.
 */
export const {
  setOrderPrice: setAdminOrderPrice,
  setOrderRemark: setAdminOrderRemark,
  setRefundRemark: setAdminRefundRemark,
  getRefundOrderList: getAdminRefundOrderList,
  getRefundOrderDetail: getAdminRefundOrderDetail,
  confirmOfflinePay: confirmAdminOfflinePay,
  refundOrder: refundAdminOrder,
  agreeRefund: agreeAdminRefund,
  queryWriteOffRecords: queryAdminWriteOffRecords,
  getExpressTemplates: getAdminExpressTemplates,
  getDeliveryInfo: getAdminDeliveryInfo,
  getDeliveryStaff: getAdminDeliveryStaff,
  getSplitCartInfo: getAdminSplitCartInfo,
  splitDelivery: splitAdminDelivery,
  getProductList: getAdminProductList,
  setProductShow: setAdminProductShow,
  getProductLabels: getAdminProductLabels,
  batchProducts: batchAdminProducts,
  getProductAttrs: getAdminProductAttrs,
  updateProductAttrs: updateAdminProductAttrs,
  getProductCategory: getAdminProductCategory,
  getUserList: getAdminUserList,
  getUserGroups: getAdminUserGroups,
  getUserLabels: getAdminUserLabels,
  getUserLevels: getAdminUserLevels,
  getUserDetail: getAdminUserDetail,
} = adminCalls

/**
 * Mirrors the list above for the store. The names tell which set a function belongs to, not always
 * its path: the two remark calls still post to admin addresses.
 */
export const {
  setOrderPrice: setStoreOrderPrice,
  setOrderRemark: setStoreOrderRemark,
  setRefundRemark: setStoreRefundRemark,
  getRefundOrderList: getStoreRefundOrderList,
  getRefundOrderDetail: getStoreRefundOrderDetail,
  confirmOfflinePay: confirmStoreOfflinePay,
  refundOrder: refundStoreOrder,
  agreeRefund: agreeStoreRefund,
  queryWriteOffRecords: queryStoreWriteOffRecords,
  getExpressTemplates: getStoreExpressTemplates,
  getDeliveryInfo: getStoreDeliveryInfo,
  getDeliveryStaff: getStoreDeliveryStaff,
  getSplitCartInfo: getStoreSplitCartInfo,
  splitDelivery: splitStoreDelivery,
  getProductList: getStoreProductList,
  setProductShow: setStoreProductShow,
  getProductLabels: getStoreProductLabels,
  batchProducts: batchStoreProducts,
  getProductAttrs: getStoreProductAttrs,
  updateProductAttrs: updateStoreProductAttrs,
  getProductCategory: getStoreProductCategory,
  getUserList: getStoreUserList,
  getUserGroups: getStoreUserGroups,
  getUserLabels: getStoreUserLabels,
  getUserLevels: getStoreUserLevels,
  getUserDetail: getStoreUserDetail,
} = storeCalls
