import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { OrEmpty } from '@/api/client/types'
import type { BatchResult, ReportRow } from '@/api/report'
import { phrase } from '@/utils/texts'
import { sameId, toNumber } from '@/utils/values'

export interface BatchOutcome {
  success: number
  fail: number
  failList: { orderNo: string; message?: string }[]
}

/** For a user who has left the page, whose dialog would show the outcome. */
export const batchText = (action: string, { success, fail }: BatchOutcome): string =>
  `${action}成功 ${success} 笔${fail ? `，失败 ${fail} 笔` : ''}`

/** Reads the reply to a batch, naming each failed order by the number that it was shown with. */
export function batchOutcome(
  reply: OrEmpty<BatchResult>,
  sent: readonly Pick<ReportRow, 'id' | 'order_no'>[],
): BatchOutcome {
  const { success, fail, failList } = recordOrNull(reply) ?? {}
  return {
    success: toNumber(success),
    fail: toNumber(fail),
    failList: recordsOf(failList).map(({ order_id, message }) => ({
      orderNo: sent.find(({ id }) => sameId(id, order_id))?.order_no || phrase`订单 #${order_id}`,
      message,
    })),
  }
}
