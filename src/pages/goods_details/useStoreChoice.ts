import { until } from '@vueuse/core'
import { computed, reactive, ref } from 'vue'
import type { DeliveryType, ProductSkus } from '@/api/goods'
import { getStoreDetail } from '@/api/goods'
import { recordOf, recordOrNull } from '@/api/reply'
import type { ShopStore } from '@/api/store'
import type { Id, Numeric } from '@/api/types'
import { goesThroughStore } from '@/features/sku/delivery'
import { useLatest } from '@/mixins/useLatest'
import { SHOP_MODE, shopMode } from '@/services/entryStore'
import { toastFailure } from '@/services/tips'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { toNumber } from '@/utils/values'

interface StoreChoiceOptions {
  id: Id
  /** A points item has no versions by store. */
  isPoints: boolean
  /** The id of the mall's version, while a store's is shown. */
  pid(): Id | undefined
  onVersion(version: ProductSkus): void
}

/** The delivery type, store and address that the popup reports, and the store's own version of the product. */
export function useStoreChoice({ id, isPoints, pid, onVersion }: StoreChoiceOptions) {
  const latest = useLatest()
  const delivery_type = ref<Numeric>(0)
  const addressId = ref<Id>('')
  /** Empty unless the goods go through a store. */
  const store_id = ref<Id>('')
  const store_name = ref('')
  /** The store that the popup is to keep chosen. */
  const storeId = ref<Id>(0)
  const store = ref<ShopStore>()
  const storeShow = ref(true)
  /** The store whose version is on screen; 0 for the mall's. */
  const shownStoreId = ref(0)

  const shopType = shopMode() || SHOP_MODE.sharedGoods
  const showsChosenStore = computed(() => shownStoreId.value === toNumber(store_id.value))

  async function reload() {
    if (isPoints) return
    const asked = store_id.value || 0
    const reply = getStoreDetail(asked ? id : pid() || id, { store_id: asked }).then(recordOf)
    await latest
      .run(reply, (version) => {
        if (!recordOrNull(version.storeInfo)) throw SYSTEM_ERROR
        shownStoreId.value = toNumber(asked)
        onVersion(version)
      })
      .catch(toastFailure)
  }

  function onstoreId(chosen: ShopStore, type: DeliveryType) {
    const throughStore = goesThroughStore(type)
    store.value = chosen
    store_id.value = throughStore ? chosen.id : ''
    store_name.value = throughStore ? chosen.name : ''
    if (throughStore) storeId.value = chosen.id
    void reload()
  }

  /** The properties and handlers that tie a `ProductWindow` to this choice. */
  const popup = computed(() => ({
    storeId: storeId.value,
    onDeliveryFun: (type: DeliveryType) => (delivery_type.value = type),
    onOnAddressId: (address: { id: Id }) => (addressId.value = address.id),
    onStoreCount: (count: number) => (storeShow.value = count !== 1),
    onOnstoreId: onstoreId,
  }))

  return reactive({
    delivery_type,
    addressId,
    store_id,
    store_name,
    store,
    showsChosenStore,
    popup,
    reload,
    hasOtherStores: computed(() => shopType === SHOP_MODE.sharedGoods && storeShow.value),
    settled: () => until(() => latest.pending).toBe(false),
  })
}
