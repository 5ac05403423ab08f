import { reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import {
  getEntryStore,
  getNearbyStoreInfo,
  type EntryStoreInfo,
  type EntryStoreQuery,
} from '@/api/goods/store'
import { useLatest } from '@/composables/useLatest'
import type { Position } from '@/platform/location'
import { storage } from '@/platform/storage'
import { saveEntryStore, SHOP_MODE } from '@/services/entryStore'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { isOn, toNumber } from '@/utils/values'

const OWN_STORE_RULE = 'user_belong_store'

/** Has the server decide which store the shopper is in, and leaves that in the storage for other screens. */
export function useEntryStore(onLookedUp?: () => unknown) {
  const app = useAppStore()
  const lookup = useLatest()
  const entryData: EntryStoreQuery = { store_id: '', latitude: '', longitude: '', select_store_id: '' }
  const storeInfor = reactive({ storeId: 0 as Id, storeName: '' })
  const belongIndex = ref(0)
  const storeChanges = ref(0)
  let hasOwnStore = false
  let lastAsked = 0
  let lastAnswered = 0

  function lookUp(store_id: Id, changeAllowed: boolean) {
    return lookup.run(getNearbyStoreInfo({ store_id }), ({ data }) => {
      const store = recordOrNull(data?.info)
      if (!store) return
      Object.assign(storeInfor, { storeId: store.id, storeName: String(store.name ?? '') })
      // Up to here `belongIndex` is the rank of the own-store rule or, without that rule, the last verdict.
      const bound = belongIndex.value === 0 || (belongIndex.value === 1 && !changeAllowed)
      belongIndex.value = isOn(store.is_alone) || (hasOwnStore && bound) ? 0 : 1
      storage.set('belongShow', belongIndex.value)
      onLookedUp?.()
    })
  }

  function enter(entry: EntryStoreInfo) {
    hasOwnStore ||= entry.user_entry_name === OWN_STORE_RULE
    saveEntryStore(entry)
    app.SET_NEARBY(entry.store_id)

    const rules = recordsOf(entry.user_entry_rules)
    const rank = rules.map((rule) => rule.name).lastIndexOf(OWN_STORE_RULE)
    if (rank >= 0) belongIndex.value = rank
    lookUp(entry.store_id, rank < 0 || isOn(rules[rank]?.is_change_store)).catch(() => {})
  }

  async function resolve({ reload = false } = {}) {
    const turn = ++lastAsked
    try {
      const entry = recordOf(
        await getEntryStore({ ...entryData, store_id: storage.get('rulesStoreId') ?? '' }),
      )
      // The answer for an unknown position must not replace the one for the shopper's.
      if (turn > lastAnswered) enter(entry)
      lastAnswered = Math.max(lastAnswered, turn)
      if (reload && toNumber(entry.shop_operation_type) !== SHOP_MODE.sharedGoods) storeChanges.value++
    } catch (rejection) {
      toastFailure(rejection)
    }
  }

  function locationTap({ latitude, longitude }: Position) {
    Object.assign(entryData, { latitude, longitude })
    return resolve({ reload: true })
  }

  function storeTap(storeId: Id) {
    entryData.select_store_id = storeId
    storage.remove('rulesStoreId')
    return resolve({ reload: true })
  }

  return { storeInfor, belongIndex, storeChanges, resolve, locationTap, storeTap }
}
