/*
 * Serves the user's invoice titles and the invoices for orders, recharges and training sign-ups.
 * An order carries its invoice itself, made by `requestFor` from a title; the other two kinds are
 * left to the payments module. Titles, orders and payments are looked up among the caller's own,
 * so an id that belongs to another user is treated as unknown.
 */
import type * as api from '@/api/trade/invoice'
import { refuse, type Call } from '../../core/call'
import { now } from '../../core/clock'
import { nextId } from '../../core/lists'
import { get, post } from '../../core/routes'
import { ordersOf, ownOrder, type Order } from '../orders/state'
import { applicationsOf, invoiceablePage, requestInvoice } from './payments'
import { invoiceRequest, NO_BANK, ownTitle, titles, titlesOf } from './titles'

/**
 * The caller's title whose id stands under this key of the call; refuses when there is none.
 */
const titleIn = (call: Call, key: string) => ownTitle(call.shop, call.uid, call.number(key))

/**
 * Replaces any invoice the order has, so callers must first check that it may have a new one.
 */
function requestFor(call: Call, order: Order): void {
  order.invoice = invoiceRequest(order.id, titleIn(call, 'invoice_id'), now())
}

export const invoiceRoutes = [
  get<typeof api.getInvoiceList>('v2/invoice', (call) => titlesOf(call.shop, call.uid)),

  get<typeof api.getInvoiceDetail>('v2/invoice/detail/:id', (call) => titleIn(call, 'id')),

  post<typeof api.saveInvoice>('v2/invoice/save', (call) => {
    const all = titles(call.shop)
    // An id of 0 or none means a new title.
    const edited = call.number('id') ? titleIn(call, 'id') : undefined
    const id = edited?.id ?? nextId(all)
    // The order of the parts matters: bank fields left out of the input become empty, and `id` and
    // `uid` come last so that the input can't override them.
    const saved = { ...NO_BANK, ...call.input<api.InvoiceTitleSave>(), id, uid: call.uid }
    if (!saved.name) refuse('请填写发票抬头')
    // Done before the new values are stored. The other way round, an edited title would lose the
    // default flag it has just been given.
    if (saved.is_default) for (const title of titlesOf(call.shop, call.uid)) title.is_default = 0
    // Edits the stored object, so the title keeps its place in the list.
    if (edited) Object.assign(edited, saved)
    else all.push(saved)
    return { id }
  }),

  get<typeof api.deleteInvoice>('v2/invoice/del/:id', (call) => {
    const all = titles(call.shop)
    // `titleIn` returns the stored object itself, which is why `indexOf` finds it. An unknown id
    // is refused before `splice` runs; an index of -1 would remove the last title.
    all.splice(all.indexOf(titleIn(call, 'id')), 1)
  }),

  get<typeof api.getOrderInvoiceList>('v2/order/invoice_list', (call) =>
    call.page(
      ordersOf(call.shop, call.uid).flatMap(({ invoice, order_id, pay_price, cartInfo }) =>
        invoice ? { ...invoice, order: { order_id, pay_price, cartInfo } } : [],
      ),
    ),
  ),

  get<typeof api.getOrderInvoiceDetail>('v2/order/invoice_detail/:order_id', (call) => {
    const { invoice, pay_price } = ownOrder(call.shop, call.uid, call.text('order_id'))
    return { invoice, pay_price }
  }),

  post<typeof api.makeUpInvoice>('v2/order/make_up_invoice', (call) => {
    const order = ownOrder(call.shop, call.uid, call.text('order_id'))
    if (!order.paid) refuse('订单未支付')
    // Covers refused invoices too; those go through the route for applying again.
    if (order.invoice) refuse('已申请过发票')
    requestFor(call, order)
  }),

  post<typeof api.reapplyInvoice>('v2/order/make_once_invoice', (call) => {
    // An order's invoice has the same id as the order, as `requestFor` passes it on.
    const order = ordersOf(call.shop, call.uid).find(({ invoice }) => invoice?.id === call.number('id'))
    // -1 marks a refused invoice, the one state that allows another request. An unknown id gives
    // undefined and is turned away here as well.
    if (order?.invoice?.is_invoice !== -1) refuse('该发票无需重新申请')
    requestFor(call, order)
  }),

  get<typeof api.getInvoiceableRecharges>('v2/order/recharge_invoice_able_list', (call) =>
    invoiceablePage(call, 'recharge', ({ id, number }) => ({ recharge_id: id, order_sn: number })),
  ),
  get<typeof api.getRechargeInvoices>('v2/order/recharge_invoice_list', (call) =>
    applicationsOf(call, 'recharge'),
  ),
  post<typeof api.applyRechargeInvoice>('v2/order/recharge_invoice', (call) =>
    requestInvoice(call, 'recharge', call.number('recharge_id')),
  ),

  get<typeof api.getInvoiceableSignups>('v2/order/salon_invoice_able_list', (call) =>
    invoiceablePage(call, 'salon', ({ id, number, subject }) => ({
      signup_id: id,
      sign_no: number,
      salon_title: subject,
    })),
  ),
  get<typeof api.getSalonInvoices>('v2/order/salon_invoice_list', (call) => applicationsOf(call, 'salon')),
  post<typeof api.applySalonInvoice>('v2/order/salon_invoice', (call) =>
    requestInvoice(call, 'salon', call.number('signup_id')),
  ),
]
