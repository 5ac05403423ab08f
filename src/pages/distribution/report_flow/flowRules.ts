import type { FlowOrder } from '@/api/report'
import type { Tone } from '@/components/figures/tones'
import { toNumber } from '@/utils/values'

export const STALL_TABS = [
  { value: 'all', label: '全部' },
  { value: 'gt24', label: '大于24小时' },
  { value: 'lt24', label: '小于24小时' },
]

export const REFUND_STATUSES = {
  pending: { label: '待审核', tone: 'warning', none: '暂无待审核的退单申请' },
  passed: { label: '已通过', tone: 'success', none: '暂无记录' },
  rejected: { label: '已拒绝', tone: 'ended', none: '暂无记录' },
  revoked: { label: '已撤销', tone: 'neutral', none: '暂无已撤销的退单申请' },
} satisfies Record<string, { label: string; tone: Tone; none: string }>

export type RefundStatus = keyof typeof REFUND_STATUSES

export const VERDICTS = {
  agree: {
    pass: 1,
    title: '同意退单申请',
    missing: '请填写同意原因',
    done: '已同意退单申请',
    label: '同意说明',
    note: '同意后本店写负向流水冲正（审一级冲一级），待办转链上上一级。',
  },
  reject: {
    pass: 0,
    title: '拒绝退单申请',
    missing: '请填写拒绝原因',
    done: '已拒绝退单申请',
    label: '拒绝原因',
    note: '拒绝后恢复原流转状态、清待办，不产生任何流水。',
  },
} as const

export type Verdict = keyof typeof VERDICTS

/** A tab's text, with its count unless that is 0. */
export const counted = (label: string, count: number) => (count > 0 ? `${label}（${count}）` : label)

export function stallLook({ stuck_text, stuck_hours }: Pick<FlowOrder, 'stuck_text' | 'stuck_hours'>) {
  if (stuck_text === '已完成流转') return 'finished'
  return toNumber(stuck_hours) >= 24 ? 'danger' : 'warning'
}
