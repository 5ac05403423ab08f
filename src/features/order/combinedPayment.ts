import { recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'

const CHANNELS = { yue: '余额: ', weixin: '微信: ', alipay: '支付宝: ', offline: '线下: ' }
const LABELS: Record<'pay_price' | 'refund_price', Record<string, string | undefined>> = {
  pay_price: { ...CHANNELS, cash: '现金支付: ', online_pay: '微信/支付宝支付: ' },
  refund_price: { ...CHANNELS, cash: '现金: ', online_pay: '微信/支付宝: ' },
}

/** The parts of a combined payment ("pay_price") or of its refund ("refund_price") as one line. */
export function combinedPaymentText<Field extends keyof typeof LABELS>(
  parts: readonly ({ pay_type: string } & Record<Field, Money>)[] | null | undefined,
  field: Field,
): string {
  return recordsOf(parts)
    .map(
      (part, index) => `${index === 1 ? '+ ' : ''}${LABELS[field][part.pay_type] ?? ''}￥${part[field] ?? 0}`,
    )
    .join(' ')
}
