import { until } from '@vueuse/core'
import { computed, reactive } from 'vue'
import { getErpConfig } from '@/api/staff/orders'
import { useResource } from '@/composables/useResource'
import { isOn } from '@/utils/values'

export interface ErpLock {
  /** An outside system manages the orders. Off until the server has said so; a failed request changes nothing. */
  readonly openErp: boolean
  /** For a write: waits for an answer that is still on its way. */
  isOpen(): Promise<boolean>
}

export function useErpLock(options: { reloadOnShow?: boolean } = {}): ErpLock {
  const config = useResource(async () => isOn((await getErpConfig()).data?.open_erp), options)
  const openErp = computed(() => config.data ?? false)

  async function isOpen() {
    await until(() => config.loading).toBe(false)
    return openErp.value
  }

  return reactive({ openErp, isOpen })
}
