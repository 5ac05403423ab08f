/*
 * Answers the client's questions about stores: lists, counts, the nearest one, and the one to
 * enter the shop with. Each handler starts from the same list, sorted by distance from the
 * position in the request, or in stored order when that is unknown.
 */
import type {
  countStoresFor,
  getEntryStore,
  getHomeStores,
  getNearbyStoreInfo,
  getStoresByPosition,
} from '@/api/goods/store'
import type { Call } from '../../core/call'
import { get } from '../../core/routes'
import { listItem } from '../goods/records'
import { listedProducts } from '../goods/state'
import { storeSettings, storesNear } from './state'

const nearestFirst = (call: Call) => storesNear(call.shop, call.number('latitude'), call.number('longitude'))

function wantedOrNearest(call: Call, id: number) {
  const list = nearestFirst(call)
  // An id of 0 or one that matches no store falls back to the first in the list, so the result is
  // undefined only when there are no stores.
  return list.find((store) => store.id === id) ?? list[0]
}

export const storeRoutes = [
  get<typeof getStoresByPosition>('store_list', (call) => {
    const list = nearestFirst(call)
    // The count covers all stores, not just the page sent.
    return { list: { list: call.page(list), count: list.length } }
  }),

  get<typeof countStoresFor>('store/list', (call) => {
    // The number travels as text in the message, and the handler returns no data.
    call.msg = String(nearestFirst(call).length)
  }),

  get<typeof getHomeStores>('home/store_list', (call) =>
    call.page(nearestFirst(call)).map((store) => ({
      ...store,
      product: listedProducts(call.shop)
        .filter(({ id }) => id % 4 === store.id % 4)
        .slice(0, call.number('product_num'))
        .map(listItem),
    })),
  ),

  get<typeof getNearbyStoreInfo>('nearby_store', (call) => ({
    info: wantedOrNearest(call, call.number('store_id')) ?? [],
  })),

  get<typeof getEntryStore>('get_entry_store', (call) => {
    const { shop_operation_type, is_change_store } = storeSettings(call.shop)
    const rule = 'user_location_store'
    // A select_store_id other than 0 wins over store_id; without a match for the chosen id, the
    // nearest store is entered.
    return {
      store_id: wantedOrNearest(call, call.number('select_store_id') || call.number('store_id'))?.id ?? 0,
      shop_operation_type,
      user_entry_name: rule,
      user_entry_rules: [{ name: rule, is_change_store }],
    }
  }),
]
