import { computed, reactive, ref } from 'vue'
import type { Id } from '@/api/client/types'
import { REMOVED_CART_ID, type CartItem } from '@/api/trade/cart'
import { useQueue } from '@/composables/useQueue'
import { sameId } from '@/utils/values'

/** The lines that were added to reach a store's minimum amount, and the drawer that offers them. */
export function useAddOnEntries(onChange: () => void) {
  const groupDrawerVisible = ref(false)
  /** The drawer's changes. */
  const queue = useQueue()
  /** The cart id of each product key, in the order of adding. */
  const groupCartId = reactive(new Map<string, Id>())
  const cartIds = computed(() => [...groupCartId.values()].map(String))

  function groupOrderSuccess(productKey: string, cartId: Id | undefined) {
    if (sameId(cartId, REMOVED_CART_ID)) groupCartId.delete(productKey)
    else if (cartId && !groupCartId.has(productKey)) groupCartId.set(productKey, cartId)
    onChange()
  }

  return reactive({
    groupDrawerVisible,
    queue,
    cartIds,
    groupOrderSuccess,
    isAddOn: (line: CartItem) => cartIds.value.includes(String(line.id)),
    openGroupDrawer: () => (groupDrawerVisible.value = true),
    closeGroupDrawer: () => (groupDrawerVisible.value = false),
  })
}
