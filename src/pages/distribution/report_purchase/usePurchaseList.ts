import { computed } from 'vue'
import { cancelReport, type PurchaseOrder } from '@/api/report'
import { moneySum } from '@/features/report/amounts'
import { confirmed, dropOrder } from '@/features/report/orderWrites'
import { NO_DISCOUNT } from '@/features/report/reportTexts'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { dotted } from '@/utils/texts'
import { isOn } from '@/utils/values'
import { usePurchases } from './usePurchases'

/** The purchase list asks before every write. */
export function usePurchaseList() {
  const { writing, submitOne, submitAll, ...purchases } = usePurchases({ keyword: '' })
  const { info, upper, pending, result } = purchases

  const pendingAmount = computed(() => moneySum(pending.value.map(({ amount }) => amount)))
  const roleLine = computed(() => {
    const { name, level_name, discount } = upper.value
    const level = level_name?.trim()
    return dotted(level !== name?.trim() && level, discount !== NO_DISCOUNT && discount)
  })

  const purchaseOne = useWrite(async (order: PurchaseOrder) => {
    if (isOn(order.purchased)) return Tips('该单已提交进货，等待收款方确认')
    if (await confirmed('确认已线下付款给上级？提交后等上级确认收单。')) await submitOne(order, '已提交进货')
  }, writing)

  const purchaseAll = useWrite(async () => {
    const batch = pending.value
    if (!batch.length || !(await confirmed(`确认已线下付款给上级？将提交 ${batch.length} 笔进货。`))) return
    result.value = (await submitAll(batch)).outcome
  }, writing)

  const cancelOrder = useWrite(async (order: PurchaseOrder) => {
    if (!(await confirmed('是否确认取消该订单？'))) return
    await cancelReport(order.id)
    void Tips('订单已取消')
    dropOrder(info, order)
  }, writing)

  return { ...purchases, pendingAmount, roleLine, purchaseOne, purchaseAll, cancelOrder }
}
