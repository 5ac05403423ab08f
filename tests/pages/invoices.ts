import { ORDERS } from '#demo/orders/state'
import type { PageCase } from '../support/pages'

const as = 'shopper'
const list = '/pages/mine/user_invoice_list/index'
const form = '/pages/mine/user_invoice_form/index'
const details = '/pages/mine/user_invoice_order/index?order_id='
const salon = '/pages/mine/user_salon_invoice/index'

export default [
  { name: 'invoice-records', url: list, as, shows: '重新开票' },
  { name: 'invoice-records-empty', url: list, as: 'newcomer', shows: '暂无发票信息' },
  { name: 'invoice-titles', url: `${list}?from=invoice_form`, as, shows: '专用发票抬头-企业' },
  { name: 'invoice-form', url: form, as, shows: '抬头类型' },
  { name: 'invoice-form-special', url: `${form}?id=3`, as, shows: '开户银行' },
  { name: 'invoice-details-issued', url: details + ORDERS.done, as, shows: '发票备注' },
  { name: 'invoice-details-refused', url: details + ORDERS.deliveredWithProof, as, shows: '拒绝原因' },
  { name: 'invoice-recharges', url: '/pages/mine/user_recharge_invoice/index', as, shows: '充值单号' },
  { name: 'invoice-training', url: salon, as, shows: '时令家宴烹饪课' },
  { name: 'invoice-picker', url: `${salon}?signup_id=2`, as, shows: '普通发票抬头-个人' },
  {
    name: 'invoice-picker-empty',
    url(shop) {
      shop.spoil('v2/invoice', { data: [] })
      return list
    },
    as,
    act: (app) => app.button('重新开票').click(),
    shows: '您还没有添加发票信息哟~',
  },
  { name: 'invoice-apply', url: '/pages/mine/user_invoice_apply/index', as, shows: '小满' },
] satisfies PageCase[]
