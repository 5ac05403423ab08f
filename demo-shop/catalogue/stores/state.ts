/*
 * Holds the stores with their settings and sorts them by distance from a position. Other code
 * refers to a store by its id, which is its place in the table counted from 1. The distance is
 * added to copies for each request and never kept in the state.
 */
import type { ShopStore } from '@/api/goods/store'
import { refuse } from '../../core/call'
import { defineState, type Shop } from '../../core/shop'

interface Store extends ShopStore {
  latitude: number
  longitude: number
  delivery_type: string[]
  /** The least that the goods of a delivered order must come to. */
  min_delivery_amount: string
}

/**
 * Append new rows at the end: inserting one shifts the ids after it, and the goods a store has of
 * its own are tied to id 1.
 */
const STORES = [
  ['西湖文三店', '西湖区', '文三路258号', 30.2768, 120.1302, ['1', '2', '3']],
  ['滨江星光店', '滨江区', '江南大道228号', 30.2084, 120.2119, ['1', '2', '3']],
  ['武林广场店', '拱墅区', '延安路609号', 30.2712, 120.1636, ['1', '2', '3']],
  ['未来科技城店', '余杭区', '文一西路1218号', 30.2815, 120.0049, ['2']],
] as const

export const stores = defineState((shop): Store[] =>
  STORES.map(([name, district, street, latitude, longitude, deliveryTypes], i) => ({
    id: i + 1,
    name: `禾岚${name}`,
    image: shop.url(`/uploads/stores/${i + 1}.png`),
    background_image: shop.url('/uploads/banners/fresh.png'),
    phone: `0571-8800100${i + 1}`,
    address: `浙江省杭州市${district}`,
    detailed_address: street,
    day_time: '08:00 - 22:00',
    day_start: '08:00',
    day_end: '22:00',
    latitude,
    longitude,
    delivery_type: [...deliveryTypes],
    business_status: 1,
    is_alone: 0,
    delivery_config: {
      delivery_time_type: i === 1 ? 2 : 1,
      selectable_days: 3,
      delivery_prompt: '下单后60分钟内送达',
    },
    min_delivery_amount: '99.00',
  })),
)

/** Mode 1: the goods do not depend on the store. Tests switch it to try the other modes. */
export const storeSettings = defineState(() => ({ shop_operation_type: 1, is_change_store: 1 }))

export const storeById = (shop: Shop, id: number): Store =>
  stores(shop).find((store) => store.id === id) ?? refuse('门店不存在')

const METRES_PER_DEGREE = 111_195

/** The stores, nearest first and with their distances when the position is known. */
export function storesNear(shop: Shop, latitude: number, longitude: number): Store[] {
  // A coordinate of 0 counts as unknown. The stored array itself is returned then, without
  // distances, so callers must not sort or change it.
  if (!latitude || !longitude) return stores(shop)
  return stores(shop)
    .map((store) => {
      // A degree of longitude shrinks with the cosine of the latitude, to about 0.86 of a degree
      // of latitude here. Treating the rest as flat is close enough within a city: from the first
      // store to the third comes to roughly 3270 metres, a range of "3.3".
      const east = (store.longitude - longitude) * Math.cos((latitude * Math.PI) / 180)
      const distance = Math.round(Math.hypot(east, store.latitude - latitude) * METRES_PER_DEGREE)
      return { ...store, distance, range: (distance / 1000).toFixed(1) }
    })
    .sort((a, b) => a.distance - b.distance)
}
