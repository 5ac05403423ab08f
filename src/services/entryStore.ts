import type { EntryStoreInfo } from '@/api/goods/store'
import { storage } from '@/platform/storage'
import { toNumber, type Numeric } from '@/utils/values'

/** The values of `shop_operation_type`: all stores sell the same goods, or each has its own goods and cart. */
export const SHOP_MODE = { sharedGoods: 1, ownGoods: 3 }

/** Keeps the server's word on which store the shopper is in, for the screens that sell. */
export function saveEntryStore(entry: EntryStoreInfo): void {
  storage.set('user_store_id', entry.store_id)
  storage.set('shop_operation_type', entry.shop_operation_type)
}

/** Empty until a designed page has asked the server. */
export const entryStoreId = () => storage.get<Numeric>('user_store_id') ?? ''

/** 0 until a designed page has asked the server. */
export const shopMode = () => toNumber(storage.get('shop_operation_type'))
