import type { ProductAttr, ProductDetailInfo, SkuValue } from '../goods'
import { path } from '@/api/client/path'
import { READS, request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { ReservationOrder, ReservationQuery } from '@/api/trade/reservation'

export interface MerchantReservation extends ReservationOrder {
  /** Who is named for the service; 0 for nobody. */
  service_staff_id?: Numeric | null
  /** The signed-in staff member. */
  now_staff_id?: Numeric | null
  /** The planned end, in Unix seconds. */
  service_stop_time?: Numeric
}

export interface ServiceChange {
  /** 1 starts the service, 2 ends it. */
  status: 1 | 2
  service_describe: string
  service_images: string[]
}

export interface ServiceStaff {
  id: Id
  staff_name: string
}

export interface BookableProduct {
  product_id: Id
  image?: string
  store_name: string
  price: Money
  stock: Numeric
}

export interface ReservationTimeSlot {
  id: Id
  show_time: string
  /** The clock time at which the slot ends. */
  end: string
}

export interface BookableSku extends SkuValue {
  reservationTimeData?: ReservationTimeSlot[] | null
}

export interface BookableDetail {
  productInfo: OrEmpty<ProductDetailInfo>
  productAttr?: ProductAttr[] | null
  productValue?: OrEmpty<Record<string, BookableSku>>
}

export interface BookingForm {
  reservation_time: string
  /** 0 while no slot is chosen. */
  reservation_time_id: Id
  real_name: string
  phone: string
  reservation_type: number
  remark: string
}

interface BookingRequest extends BookingForm {
  /** One for each unit; "" where nobody is chosen. */
  service_staff_id: Id[]
  productId: Id
  cartNum: number
  uniqueId: string
  new: 1
  /** Stands for a walk-in guest; 0 for a customer. */
  tourist_uid: number
}

export const getStoreReservations = (query: ReservationQuery) =>
  request.get<MerchantReservation[]>('store/reservation/list', query)

export const reservationOrderDetail = (id: Id) =>
  request.get<OrEmpty<MerchantReservation>>(path`store/reservation/detail/${id}`)

export const serviceSet = (id: Id, change: ServiceChange) =>
  request.post(path`store/reservation/service/set/${id}`, change)

export const getServiceStaff = () => request.get<ServiceStaff[]>('store/staff/list')

export const storeProductList = (query: Paging & { product_type: number; keyword: string }) =>
  request.get<BookableProduct[]>('store/product/list', query)

export const reservationProductDetail = (id: Id) =>
  request.get<OrEmpty<BookableDetail>>(path`store/reservation/product/detail/${id}`)

export const reservationCompute = (choice: {
  product_id: Id | undefined
  unique: string
  cart_num: number
  reservation_time_id: Id
}) =>
  request.post<{ computed?: OrEmpty<{ deduction?: OrEmpty<{ sum_price: Money }> }> } | null>(
    'store/reservation/product/compute',
    choice,
    READS,
  )

/** Makes a buy-now cart line for a customer, or with `uid` 0 for a walk-in guest. */
export const addBookingLine = (uid: Id, booking: BookingRequest) =>
  request.post(path`store/order/cart/add/${uid}`, booking)
