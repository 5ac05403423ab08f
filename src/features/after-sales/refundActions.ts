import type { RefundRow } from '@/api/afterSales'
import { toNumber } from '@/utils/values'

export const APPLY_TYPE = { refundOnly: 1, byExpress: 2, inStore: 3, byMerchant: 4 } as const

export type RefundAction = 'delete' | 'withdraw' | 'sendBack' | 'trace' | 'reapply'

type Progress = Pick<RefundRow, 'apply_type' | 'refund_type' | 'is_cancel' | 'is_again_apply'>

function factsOf(record: Progress) {
  const stage = toNumber(record.refund_type)
  const standing = !toNumber(record.is_cancel)
  const byExpress = toNumber(record.apply_type) === APPLY_TYPE.byExpress
  return {
    stage,
    standing,
    byExpress,
    pending: [0, 1, 2, 4, 5].includes(stage),
    mayReapply: stage === 3 && !!toNumber(record.is_again_apply),
    sendBack: stage === 4 && standing && byExpress,
  }
}

const offered = (rules: Partial<Record<RefundAction, boolean>>) =>
  (Object.keys(rules) as RefundAction[]).filter((action) => rules[action])

/** The buttons of a list card, in their order. */
export function listActions(record: Progress): RefundAction[] {
  const { stage, pending, mayReapply, sendBack } = factsOf(record)
  return offered({ reapply: mayReapply, withdraw: pending, trace: stage === 5, sendBack })
}

/** The buttons of the details, in their order. Unlike the list, they heed a withdrawal throughout. */
export function detailActions(record: Progress): RefundAction[] {
  const { stage, standing, byExpress, pending, mayReapply, sendBack } = factsOf(record)
  return offered({
    delete: stage === 6,
    withdraw: pending && standing,
    sendBack,
    trace: [5, 6].includes(stage) && byExpress,
    reapply: mayReapply && standing,
  })
}
