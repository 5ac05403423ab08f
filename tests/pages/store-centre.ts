/*
 * Describes the page cases for store partners: their centre, payee, purchase zone, profit sharing,
 * reports, purchases and the flow of reports. What a page shows depends on who looks, so every row
 * carries its own account and there is no default. Two rows need a user in an unusual state and
 * get both account and address from one helper. Acts that need a certain report look it up in the
 * app's shop.
 */
import { ACCOUNTS, userById, type AccountName, type User } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { reportIn } from '#demo/partners/reports/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const { storeCentre: centre, purchaseZone: zone, businessReport: report, reportFlow: flow } = ROUTES
const audits = `${flow}?tab=audit`

/**
 * Returns the account and the address together, to be spread into a row. That way the user who is
 * changed is surely the one who signs in.
 */
const changing = (account: AccountName, fields: Partial<User>, url: string) => ({
  as: account,
  url(shop: Shop) {
    // Object.assign writes into the user it is given and leaves the other fields alone. For
    // "partner-centre-locked" only is_biz_user of lowerStore becomes 0. The change waits until url
    // is called, so building the rows alters nothing.
    Object.assign(userById(shop, ACCOUNTS[account].uid), fields)
    return url
  },
})

export default [
  { name: 'partner-centre', url: centre, as: 'middleStore', shows: '月进货金额' },
  {
    name: 'partner-centre-locked',
    ...changing('lowerStore', { is_biz_user: 0 }, centre),
    shows: '该功能需要门店身份',
  },
  { name: 'partner-payee', url: ROUTES.payee, as: 'storeOwner', shows: '删除重传' },
  { name: 'partner-payee-refused', url: ROUTES.payee, as: 'shopper', shows: '还不能设置联系方式' },
  {
    name: 'partner-zone',
    url: zone,
    as: 'storeOwner',
    // Looked up by its text, since app.tap would find only elements with the role of a button.
    act: (app) => app.text('报单积分').click(),
    shows: /^\+\d+$/,
  },
  {
    name: 'partner-zone-member',
    ...changing('distributor', { open_store_step: 1 }, zone),
    shows: '还差开店这一步',
  },
  { name: 'partner-zone-unreachable', url: zone, as: 'lowerStore', shows: '收款方还没填联系方式' },
  { name: 'partner-zone-prompt', url: zone, as: 'middleStore', shows: '点击上传好友码' },
  { name: 'partner-zone-wechat', url: zone, as: 'storeOwner', act: tapping('加微信'), shows: '联系公司' },
  { name: 'partner-profit', url: ROUTES.profitSharing, as: 'storeOwner', shows: '2 单待线下结算' },
  {
    name: 'partner-report',
    url: `${report}?period=custom`,
    as: 'middleStore',
    shows: '数据口径：麦香小铺',
  },
  { name: 'purchase-list', url: ROUTES.purchaseList, as: 'lowerStore', shows: '共 4 笔订单 · 2 笔待提交' },
  { name: 'purchase-list-no-upper', url: ROUTES.purchaseList, as: 'newcomer', shows: '你暂无归属上级' },
  {
    name: 'purchase-list-result',
    url: ROUTES.purchaseList,
    as: 'lowerStore',
    act: tapping('一键进货', '确定'),
    shows: '进货提交结果',
  },
  { name: 'purchase-detail', url: ROUTES.purchaseDetail, as: 'lowerStore', shows: '共 4 笔' },
  { name: 'flow-orders', url: flow, as: 'middleStore', shows: /笔停滞超过 24 小时/ },
  {
    name: 'flow-track',
    url: flow,
    as: 'middleStore',
    // Several orders may offer 查看流转轨迹, so the search is narrowed to the one labelled with the
    // order number of the stalled report. The number is read from the shop only when the act runs.
    act: (app) =>
      app.screen
        .getByLabel(`订单${reportIn(app.shop, 'stalled').order_id}`)
        .getByText('查看流转轨迹')
        .click(),
    shows: '全程时长',
  },
  { name: 'flow-audits', url: audits, as: 'middleStore', shows: '客户临时取消了团购' },
  {
    name: 'flow-audits-rejected',
    url: audits,
    as: 'middleStore',
    // The pattern is tied to the start only, so the tab is found whatever follows 已拒绝 in its name.
    act: (app) => app.tab(/^已拒绝/).click(),
    shows: '审核拒绝原因',
  },
  { name: 'flow-audit-dialog', url: audits, as: 'middleStore', act: tapping('审核通过'), shows: '0/200' },
] satisfies PageCase[]
