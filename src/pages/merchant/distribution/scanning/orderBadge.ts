import type { FoundRecord } from '@/api/staff/writeOff'
import { toNumber } from '@/utils/values'

/** How far an order is written off; empty for a state that has no badge. */
export function orderBadge(record: Pick<FoundRecord, '_status' | 'status'>): string {
  const [stage, status] = [toNumber(record._status), toNumber(record.status)]
  if ((stage === 4 || stage === 12) && status === 5) return '部分核销'
  if ((stage === 4 && status === 1) || stage === 11) return '未核销'
  return stage === 5 ? '已核销' : ''
}
