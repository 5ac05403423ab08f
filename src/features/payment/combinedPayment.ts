import { recordsOf } from '@/api/client/reply'
import type { Money } from '@/api/client/types'
import { PAY_CHANNELS } from './payChannels'

interface Part {
  pay_type: string
}

/** What a part of a payment can also be; the cashier offers neither. */
const TAKEN_BY_STAFF = { cash: { short: '现金' }, online_pay: { short: '微信/支付宝' } }
const NAMES: Record<string, { short: string } | undefined> = { ...PAY_CHANNELS, ...TAKEN_BY_STAFF }

/** The parts of a combined payment as one line. Only the second has a `plus` before it. */
export const joinParts = <P extends Part>(
  parts: readonly P[] | null | undefined,
  plus: string,
  textOf: (name: string, part: P) => string,
): string =>
  recordsOf(parts)
    .map(
      (part, index) => ['', plus, ' '][Math.min(index, 2)] + textOf(NAMES[part.pay_type]?.short ?? '', part),
    )
    .join('')

/** What the shopper reads of a combined payment ("pay_price") or of its refund ("refund_price"). */
export const combinedPaymentText = <Field extends 'pay_price' | 'refund_price'>(
  parts: readonly (Part & Record<Field, Money>)[] | null | undefined,
  field: Field,
): string =>
  joinParts(parts, ' + ', (name, part) => {
    const verb = field === 'pay_price' && part.pay_type in TAKEN_BY_STAFF ? '支付' : ''
    return `${name && `${name}${verb}: `}￥${part[field] ?? 0}`
  })
