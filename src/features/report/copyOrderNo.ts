import type { Id } from '@/api/client/types'
import { copyText } from '@/services/copyAndSave'

/** Copies an order or refund number. An empty one does nothing. */
export function copyOrderNo(orderNo?: Id | null): void {
  const text = String(orderNo ?? '').trim()
  if (text) void copyText(text, { success: '订单号已复制', failure: '复制失败，请长按选择' })
}
