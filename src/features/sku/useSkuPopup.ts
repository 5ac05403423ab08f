import { computed, reactive, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getProductAttr } from '@/api/goods'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { sortDeliveryTypes } from './skuRules'
import { useSkuSelection, type SkuSelectionOptions } from './useSkuSelection'

export interface SkuPopupOptions extends SkuSelectionOptions {
  /** Hand the product's delivery types to the popup, which then offers them. */
  offersDelivery?: MaybeRefOrGetter<boolean>
}

/**
 * The SKU popup of a list, which fetches each product as it opens:
 * `<ProductWindow v-bind="picker.popup" :type="2" i-scart @go-cat="…" />`.
 */
export function useSkuPopup(options: SkuPopupOptions = {}) {
  const sku = useSkuSelection(options)
  const latest = useLatest()
  /** The product in the popup. */
  const id = ref<Id>(0)

  /** Shows the popup at once, empty until the SKUs arrive. The SKU under `keep` is preferred while it has stock. */
  async function open(productId: Id, keep?: string) {
    id.value = productId
    sku.clear()
    sku.show()
    try {
      await latest.run(getProductAttr(productId, 0).then(recordOf), (data) => {
        sku.load(data, keep)
        if (toValue(options.offersDelivery)) {
          sku.attr.deliveryType = sortDeliveryTypes(sku.storeInfo.delivery_type)
        }
      })
    } catch (rejection) {
      sku.close()
      toastFailure(rejection)
    }
  }

  return reactive({ sku, id, open, popup: computed(() => ({ ...sku.popup, loading: latest.pending })) })
}
