import { until } from '@vueuse/core'
import { computed, reactive, ref, watch } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getStoreDetail, type ProductSkus } from '@/api/goods'
import type { Delivery } from '@/features/sku/useDelivery'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { toNumber } from '@/utils/values'

interface StoreVersionOptions {
  id: Id
  /** A points item has no versions by store. */
  isPoints: boolean
  /** The id of the mall's version, while a store's is shown. */
  pid(): Id | undefined
  onVersion(version: ProductSkus): void
}

/** The chosen store's own version of the product, which has other ids than the mall's. */
export function useStoreVersion(delivery: Delivery, { id, isPoints, pid, onVersion }: StoreVersionOptions) {
  const latest = useLatest()
  /** The store whose version is on screen; 0 for the mall's. */
  const shownStoreId = ref(0)
  const isShown = computed(() => shownStoreId.value === toNumber(delivery.choice.store_id))

  async function reload() {
    if (isPoints) return
    const asked = delivery.choice.store_id || 0
    const reply = getStoreDetail(asked ? id : toNumber(pid()) || id, { store_id: asked }).then(recordOf)
    await latest
      .run(reply, (version) => {
        if (!recordOrNull(version.storeInfo)) throw SYSTEM_ERROR
        shownStoreId.value = toNumber(asked)
        onVersion(version)
      })
      .catch(toastFailure)
  }

  /** Waits for the version, asking again after a failure, and tells whether it is on screen. */
  async function confirm(): Promise<boolean> {
    if (!isShown.value && !latest.pending) void reload()
    await until(() => isShown.value || !latest.pending).toBe(true)
    return isShown.value
  }

  watch([() => delivery.store, () => delivery.flag], ([store]) => (store || !isShown.value) && reload())

  return reactive({ shownStoreId, isShown, reload, confirm })
}
