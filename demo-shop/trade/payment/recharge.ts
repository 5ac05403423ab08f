/*
 * Creates a recharge that waits to be paid and returns its number, with which the cashier finds it
 * again. Nothing is credited here: grant runs once the payment settles, books the compute units
 * and lists the payment as one that can be invoiced.
 */
import Big from 'big.js'
import type { createRecharge } from '@/api/wallet/recharge'
import { RECHARGE_RATE } from '../../ai/wallet'
import { refuse } from '../../core/call'
import { MINUTE, now } from '../../core/clock'
import { post } from '../../core/routes'
import { book } from '../../money/ledgers/state'
import { invoiceablePayments } from '../invoices/payments'
import { topUps } from './topUps'

export const rechargeRoutes = [
  post<typeof createRecharge>('recharge/recharge', (call) => {
    const { shop, uid } = call
    const price = Big(call.number('price'))
    if (price.lte(0)) refuse('充值金额有误')
    // Counted before the push. With the two seeded top-ups in the list, the first new one gets id
    // 103 and number CZ260000000103.
    const id = 101 + topUps(shop).length
    const number = `CZ${260_000_000_000 + id}`
    const amount = price.toFixed(2)
    const reason = { kind: 'recharge', mark: '算力充值', link: number }
    topUps(shop).push({
      ...{ number, uid, kind: 'recharge', amount, paid: false },
      deadline: now() + 30 * MINUTE,
      grant() {
        book(shop, uid, 'compute', price.times(RECHARGE_RATE), reason)
        const payment = { id, uid, number, subject: '', price: amount, paidAt: now() }
        invoiceablePayments(shop).unshift({ kind: 'recharge', ...payment })
      },
    })
    return { order_id: number }
  }),
]
