import { STAFF_ACCOUNTS } from './account/users/state'
import { now } from './core/clock'
import { defineState, type Shop } from './core/shop'
import type { Step } from './core/step'
import { applicationSteps } from './partners/applications/state'
import { companySteps } from './partners/reports/state'
import { isPending } from './trade/after-sales/record'
import { acceptReturn, afterSales, APPLY, refundSale, STAGE } from './trade/after-sales/state'
import { BY_COURIER, BY_EXPRESS, orders, settleOrder, shipOrder, type Order } from './trade/orders/state'

/** How long the merchant takes to answer, in seconds. */
export const ANSWERS_AFTER = 15

function orderStep(shop: Shop, order: Order): Step | undefined {
  const number = order.order_id
  if (order.is_del || order.report || order.status !== 0 || order.refund.length) return
  if (!order.paid)
    return order.pay_type === 'offline'
      ? [`${number} paid offline`, () => settleOrder(shop, number)]
      : undefined
  // Staff write off pick-ups, cards and bookings.
  if (order.shipping_type === 2) return
  const shipment = order.shipping_type === 3 ? BY_COURIER : BY_EXPRESS
  return [`${number} shipped`, () => shipOrder(shop, number, shipment)]
}

function saleSteps(shop: Shop): Step[] {
  return afterSales(shop).flatMap(({ sale }): Step[] => {
    const { order_id: number, stage, apply_type } = sale
    if (!isPending(sale)) return []
    if (stage === STAGE.underReview && apply_type !== APPLY.refundOnly)
      return [[`${number} may be returned`, () => acceptReturn(shop, number)]]
    if (stage === STAGE.awaitingGoods && apply_type === APPLY.byExpress) return []
    return [[`${number} refunded`, () => refundSale(shop, number)]]
  })
}

const staff = defineState(() => ({ haveSignedOn: false }))

/** The work on orders and returns. From the first sign-on of a staff member it is left to them. */
function staffSteps(shop: Shop): Step[] {
  const signedOn = [...shop.tokens.values()]
  staff(shop).haveSignedOn ||= STAFF_ACCOUNTS.some(({ uid }) => signedOn.includes(uid))
  if (staff(shop).haveSignedOn) return []
  return [
    ...orders(shop)
      .map((order) => orderStep(shop, order))
      .filter((step) => !!step),
    ...saleSteps(shop),
  ]
}

/** Each area's steps that wait for the merchant. */
const AREAS: ((shop: Shop) => Step[])[] = [staffSteps, applicationSteps, companySteps]

const openSteps = (shop: Shop): Step[] => AREAS.flatMap((steps) => steps(shop))

/**
 * Plays the merchant for a person who tries the demo; a test plays that part itself. Each call of the
 * returned function takes the steps that have waited long enough, and says which. What was open at the
 * start stays so, as an example of its state.
 */
export function playMerchant(shop: Shop): (time?: number) => string[] {
  const dueAt = new Map(openSteps(shop).map(([report]) => [report, Infinity]))
  return (time = now()) =>
    openSteps(shop).flatMap(([report, take]) => {
      const due = dueAt.get(report) ?? time + ANSWERS_AFTER
      dueAt.set(report, due)
      if (time < due) return []
      take()
      return report
    })
}
