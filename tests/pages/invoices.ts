/*
 * Lists page cases for invoice records, titles, forms, details and the recharge and training
 * invoices. Rows carry their account themselves, since the export adds no default. The invoice
 * list address serves both records and titles: `from=invoice_form` selects the titles.
 */
import { ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const as = 'shopper'
/**
 * Ends in `order_id=` so that an order number can be appended directly; a further parameter would
 * have to follow that number.
 */
const details = 'pages/mine/user_invoice_order/index?order_id='

export default [
  { name: 'invoice-records', url: ROUTES.invoiceList, as, shows: '重新开票' },
  { name: 'invoice-records-empty', url: ROUTES.invoiceList, as: 'newcomer', shows: '暂无发票信息' },
  { name: 'invoice-titles', url: `${ROUTES.invoiceList}?from=invoice_form`, as, shows: '专用发票抬头-企业' },
  { name: 'invoice-form', url: ROUTES.invoiceForm, as, shows: '抬头类型' },
  { name: 'invoice-form-special', url: `${ROUTES.invoiceForm}?id=3`, as, shows: '开户银行' },
  { name: 'invoice-details-issued', url: details + ORDERS.done, as, shows: '发票备注' },
  { name: 'invoice-details-refused', url: details + ORDERS.deliveredWithProof, as, shows: '拒绝原因' },
  { name: 'invoice-recharges', url: ROUTES.rechargeInvoices, as, shows: '充值单号' },
  { name: 'invoice-training', url: ROUTES.trainingInvoices, as, shows: '时令家宴烹饪课' },
  { name: 'invoice-picker', url: `${ROUTES.trainingInvoices}?signup_id=2`, as, shows: '普通发票抬头-个人' },
  {
    name: 'invoice-picker-empty',
    url(shop) {
      // Spoiled before the address is returned, so the empty `data` is in place by the time 重新开票
      // is tapped. The records themselves must still load, or there would be no button to tap.
      shop.spoil('v2/invoice', { data: [] })
      return ROUTES.invoiceList
    },
    as,
    act: tapping('重新开票'),
    shows: '您还没有添加发票信息哟~',
  },
  { name: 'invoice-apply', url: 'pages/mine/user_invoice_apply/index', as, shows: '小满' },
] satisfies PageCase[]
