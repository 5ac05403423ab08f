/*
 * Keeps each shop's couriers and links them to orders in both directions. Handing out an order
 * looks a courier up by `uid` within a store and writes the phone into the shipment as
 * `delivery_id`. Finding out who has an order later compares that phone with the couriers' phones,
 * so two couriers must not share one.
 */
import type { Courier } from '@/api/staff/couriers'
import { ACCOUNTS, userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'
import type { Order, Shipment } from '../../trade/orders/order'

interface StoreCourier extends Courier {
  store_id: number
}

/** Only the first has an account to sign on with. */
const couriers = defineState((shop): StoreCourier[] => {
  const { uid, phone, avatar, real_name = '' } = userById(shop, ACCOUNTS.courier.uid)
  const portrait = (n: number) => shop.url(`/uploads/avatars/${n}.png`)
  return [
    { uid, wx_name: real_name, phone, avatar, store_id: 1 },
    { uid: 122, wx_name: '孙立夏', phone: '13900000022', avatar: portrait(3), store_id: 1 },
    { uid: 123, wx_name: '钱白露', phone: '13900000023', avatar: portrait(6), store_id: 1 },
    { uid: 124, wx_name: '李惊蛰', phone: '13900000024', avatar: portrait(8), store_id: 2 },
  ]
})

/** The couriers of a store; the platform (0) may call on all. */
export const couriersOf = (shop: Shop, storeId: number): StoreCourier[] =>
  couriers(shop).filter(({ store_id }) => !storeId || store_id === storeId)

/** Who has the order, or has delivered it. */
export const courierOf = (shop: Shop, order: Order): StoreCourier | undefined =>
  order.delivery_type === 'send' ? couriers(shop).find(({ phone }) => phone === order.delivery_id) : undefined

/**
 * The search covers the couriers of the order's own store: an order of store 1 refuses uid 124,
 * while one with `store_id` 0 accepts any of the four.
 */
export function byCourier(shop: Shop, order: Order, uid: number): Shipment {
  const { wx_name, phone } =
    couriersOf(shop, order.store_id).find((courier) => courier.uid === uid) ?? refuse('配送员不存在')
  return { delivery_type: 'send', delivery_name: wx_name, delivery_id: phone }
}
