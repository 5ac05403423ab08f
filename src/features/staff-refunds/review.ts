/*
 * Turns the kind and stage of a refund record into its buttons and its two texts. The exported
 * functions all read the record through `factsOf`, which makes numbers of the raw fields, so '2'
 * and 2 count alike. Nothing is kept between calls.
 */
import type { StaffRefundRow } from '@/api/staff/afterSales'
import { APPLY_TYPE, REFUND_STAGE } from '@/features/after-sales/refundActions'
import { shownButtons, type OrderButton } from '@/features/staff-orders/orderButton'
import { toNumber } from '@/utils/values'

export type ReviewAction = 'remark' | 'reviewRefund' | 'reviewReturn' | 'trace' | 'receive'

type Progress = Pick<StaffRefundRow, 'apply_type' | 'refund_type'>

const { refundOnly, byExpress, inStore } = APPLY_TYPE
const { refused, awaitsGoods, goodsSent, refunded } = REFUND_STAGE
/** Stages 1 and 2 are under review too, but cannot be decided here. */
const UNDECIDED = 0
/**
 * Spread into both review entries. A record matches at most one of them, because its kind is
 * either refund-only or a return.
 */
const REVIEW = { label: '退款审核', auth: 'mall-admin-refund_order-refund', primary: true }

function factsOf(record: Progress) {
  const kind = toNumber(record.apply_type)
  // NaN equals no stage, so a record without one gets no decision button and an empty stage text.
  // Read as 0, it would pass for undecided.
  const stage = toNumber(record.refund_type, NaN)
  return {
    kind,
    stage,
    isReturn: kind === byExpress || kind === inStore,
    wasAgreed: stage === awaitsGoods || stage === goodsSent,
  }
}

/** A record's buttons, in their order. */
export function reviewButtons(record: Progress, { greysReturn = false } = {}): OrderButton<ReviewAction>[] {
  // Kind 2 at stage 5 meets the conditions of both `trace` and `receive`; kind 3 at that stage
  // meets only the latter.
  const { kind, stage, isReturn, wasAgreed } = factsOf(record)
  return shownButtons<ReviewAction>([
    [true, { action: 'remark', label: '订单备注', auth: 'mall-admin-refund_order-remark' }],
    [kind === refundOnly && stage === UNDECIDED, { action: 'reviewRefund', ...REVIEW }],
    [isReturn && stage === UNDECIDED, { action: 'reviewReturn', ...REVIEW, greyed: greysReturn }],
    [kind === byExpress && stage === goodsSent, { action: 'trace', label: '查看物流' }],
    [
      (kind === refundOnly || isReturn) && wasAgreed,
      { action: 'receive', label: '确认收货', auth: 'mall-admin-order-take', primary: true },
    ],
  ])
}

export const isFinished = (record: Progress): boolean => [refused, refunded].includes(factsOf(record).stage)

export function stageText(record: Progress): string {
  const { kind, stage, wasAgreed } = factsOf(record)
  // Whatever is not `byExpress` reads as 到店, so kind 1 at stage 4 gives 待退货(到店).
  if (wasAgreed) return `待退货(${kind === byExpress ? '快递' : '到店'})`
  if (isFinished(record)) return '已完成'
  return [0, 1, 2].includes(stage) ? '待审核' : ''
}

export function kindText(record: Progress): string {
  const { kind, isReturn } = factsOf(record)
  if (isReturn) return '退货退款'
  return kind === refundOnly ? '仅退款' : ''
}
