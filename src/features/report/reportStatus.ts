import type { ReportOrder } from '@/api/report'
import type { Tone } from '@/components/figures/tones'
import { toNumber } from '@/utils/values'

interface Status {
  tone: Tone
  /** What the buyer may do next: apply for a refund, or confirm receipt. */
  offers?: 'refund' | 'take'
  /** A waybill can be followed. */
  travels?: true
}

/** By `report_status`. The server words them; the app knows only their colour and their actions. */
const STATUSES: Record<number, Status> = {
  1: { tone: 'warning', offers: 'refund' },
  2: { tone: 'theme', offers: 'refund' },
  3: { tone: 'theme', offers: 'refund' },
  4: { tone: 'theme', offers: 'take', travels: true },
  5: { tone: 'ended' },
  6: { tone: 'warning' },
  7: { tone: 'ended' },
  8: { tone: 'theme', offers: 'refund', travels: true },
}

export function reportStatus(order: Pick<ReportOrder, 'report_status' | 'refund_state' | 'delivery_id'>) {
  const { tone = 'neutral', offers, travels }: Partial<Status> = STATUSES[toNumber(order.report_status)] ?? {}
  return {
    tone,
    canTake: offers === 'take',
    canRefund: offers === 'refund' && !order.refund_state,
    hasLogistics: Boolean(travels && order.delivery_id),
  }
}
