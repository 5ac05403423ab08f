import { computed, watch } from 'vue'
import type { PurchaseOrder } from '@/api/report'
import { money } from '@/features/report/amounts'
import { useWrite } from '@/composables/useWrite'
import { dodgeTaps, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'
import { usePurchases } from './usePurchases'

/** The purchase detail submits without asking, and shows the server's own count and sum. */
export function usePurchaseDetail() {
  const page = usePage()
  const { writing, submitOne, submitAll, pending, ...purchases } = usePurchases()
  const { info, result } = purchases

  const pendingCount = computed(() => toNumber(info.data?.pending_count))
  const pendingSum = computed(() => money(info.data?.pending_sum))

  // An order that was cancelled meanwhile leaves the list, and the next one moves up under the finger.
  watch(
    () => purchases.orders.value.length,
    (now, before) => now < before && dodgeTaps(),
    { flush: 'sync' },
  )

  const purchaseOne = useWrite(async (order: PurchaseOrder) => {
    if (!isOn(order.purchased)) await submitOne(order, '进货已提交')
  }, writing)

  const purchaseAll = useWrite(async () => {
    if (!pendingCount.value || !pending.value.length) return
    const { outcome, message } = await submitAll(pending.value)
    if (outcome.fail > 0) result.value = outcome
    const text = message || (!outcome.fail && '一键进货已提交')
    // A user who has left is reading how many failed.
    if (text && (page.isOnTop || !outcome.fail)) void Tips(text)
  }, writing)

  return { ...purchases, pendingCount, pendingSum, purchaseOne, purchaseAll }
}
