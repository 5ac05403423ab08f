import type { RefundRow } from '@/api/trade/afterSales'
import { isOn, toNumber } from '@/utils/values'

export const APPLY_TYPE = { refundOnly: 1, byExpress: 2, inStore: 3, byMerchant: 4 } as const

/** A record's `refund_type`, and its status code. From 0 to 2 it is under review. */
export const REFUND_STAGE = { withdrawn: -1, refused: 3, awaitsGoods: 4, goodsSent: 5, refunded: 6 }
const { refused, awaitsGoods, goodsSent, refunded } = REFUND_STAGE
const UNDER_REVIEW = [0, 1, 2]

export type RefundAction = 'delete' | 'withdraw' | 'sendBack' | 'trace' | 'reapply'

type Progress = Pick<RefundRow, 'apply_type' | 'refund_type' | 'is_cancel' | 'is_again_apply'>

function factsOf(record: Progress) {
  const stage = toNumber(record.refund_type)
  const standing = !isOn(record.is_cancel)
  const byExpress = toNumber(record.apply_type) === APPLY_TYPE.byExpress
  return {
    stage,
    standing,
    byExpress,
    pending: [...UNDER_REVIEW, awaitsGoods, goodsSent].includes(stage),
    mayReapply: stage === refused && isOn(record.is_again_apply),
    sendBack: stage === awaitsGoods && standing && byExpress,
  }
}

const offered = (rules: Partial<Record<RefundAction, boolean>>) =>
  (Object.keys(rules) as RefundAction[]).filter((action) => rules[action])

/** The buttons of a list card, in their order. */
export function listActions(record: Progress): RefundAction[] {
  const { stage, pending, mayReapply, sendBack } = factsOf(record)
  return offered({ reapply: mayReapply, withdraw: pending, trace: stage === goodsSent, sendBack })
}

/** The buttons of the details, in their order. Unlike the list, they heed a withdrawal throughout. */
export function detailActions(record: Progress): RefundAction[] {
  const { stage, standing, byExpress, pending, mayReapply, sendBack } = factsOf(record)
  return offered({
    delete: stage === refunded,
    withdraw: pending && standing,
    sendBack,
    trace: [goodsSent, refunded].includes(stage) && byExpress,
    reapply: mayReapply && standing,
  })
}
