/** Finds the reports that a call names, among those that its user may touch. */
import type { BatchResult } from '@/api/report'
import { Refusal, refuse, type Call } from '../../core/call'
import { flowLevel, type ReportedOrder } from './record'
import { reportBy } from './state'

type Role = 'buyer' | 'payer' | 'payee'

function holderOf(order: ReportedOrder, role: Role): number | undefined {
  return role === 'buyer' ? order.uid : order.report.legs[flowLevel(order)]?.[role]
}

/** `payer` and `payee` are those of the payment that is due. */
export function askedReport(call: Call, role: Role, key: string | number = call.text('id')): ReportedOrder {
  const order = reportBy(call.shop, key)
  return holderOf(order, role) === call.uid ? order : refuse('订单状态已变化，请刷新')
}

export const askedReason = (call: Call, key = 'reason'): string =>
  call.text(key).trim() || refuse('请填写原因')

/** Takes a step for each of `order_ids`; one that is refused does not stop the others. */
export function runBatch(call: Call, role: Role, step: (order: ReportedOrder) => void): BatchResult {
  const ids = call.ids('order_ids')
  const failList = ids.flatMap((id) => {
    try {
      step(askedReport(call, role, id))
      return []
    } catch (error) {
      if (!(error instanceof Refusal) || !call.visitor) throw error
      return { order_id: id, message: error.msg }
    }
  })
  return { success: ids.length - failList.length, fail: failList.length, failList }
}
