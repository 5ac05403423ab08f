/*
 * Lists page cases for order reports passed between partner stores, seen from two sides. Buyer
 * rows run as the lower store and receiver rows as the middle store, and both groups visit the
 * same hub page. Addresses that depend on record ids are computed from the shop.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { partner } from '#demo/partners/reports/partners'
import { cancelReport, reportIn } from '#demo/partners/reports/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const { purchaseHub: hub, reportList: list } = ROUTES
const lower = ACCOUNTS.lowerStore.uid
/**
 * The page is addressed by the submitter's store id, which differs from the uid and is therefore
 * looked up. The `diff` amount is fixed in the address.
 */
const receivables = (shop: Shop) =>
  `${ROUTES.collectDetail}?store_id=${partner(shop, lower).store_id}&diff=111.52`

const buyerRows: PageCase[] = [
  { name: 'report-list', url: list, shows: '待确认订单' },
  { name: 'report-list-bought', url: `${list}?report_status=4,8`, shows: '申请退单：已拒绝' },
  { name: 'report-list-no-upper', url: list, as: 'newcomer', shows: '暂无上级，暂无订单' },
  {
    name: 'report-list-refund',
    url: list,
    // Several orders may offer this button, and `first()` keeps the click from failing on more
    // than one match.
    act: (app) => app.button('申请退单').first().click(),
    shows: '申请说明',
  },
  {
    name: 'report-detail',
    url: (shop) => `${ROUTES.report}?id=${reportIn(shop, 'shipped').id}`,
    shows: '流转链',
  },
  { name: 'report-hub-empty', url: hub, shows: '暂无待收订单' },
  { name: 'report-hub-purchase', url: `${hub}?side=purchase`, shows: '4 笔订单待处理' },
  {
    name: 'report-hub-rejected',
    url: hub,
    act: tapping(/笔报单被驳回/),
    shows: '货款未到账，请核对转账记录',
  },
]

const receiverRows: PageCase[] = [
  { name: 'report-hub-collect', url: hub, act: tapping('筛选'), shows: '待收 2 笔 · 1 位提交人' },
  { name: 'report-hub-call', url: hub, act: tapping('打电话'), shows: ACCOUNTS.lowerStore.phone },
  { name: 'report-hub-wechat', url: hub, act: tapping('加微信'), shows: '扫码或长按识别' },
  { name: 'report-collect', url: receivables, shows: /联系客服（\d\d:\d\d）/ },
  {
    name: 'report-collect-reject',
    url: receivables,
    act: (app) => app.button('驳回').first().click(),
    shows: '0/100',
  },
  {
    name: 'report-collect-result',
    url: receivables,
    async act(app) {
      await app.tap('一键收单')
      // Cancels the submitted report between opening the confirmation and confirming it. The page
      // still counts the order as collectable, so the result has to report it as cancelled;
      // cancelling earlier would remove that conflict.
      cancelReport(app.shop, reportIn(app.shop, 'submitted'))
      await app.tap('确定')
    },
    shows: '订单已取消',
  },
  { name: 'report-history', url: ROUTES.collectHistory, shows: '条历史收单订单' },
  {
    name: 'report-history-detail',
    url: `${ROUTES.collectHistoryDetail}?submitter_uid=${lower}`,
    shows: '进要多少钱',
  },
]

/**
 * The side's account is a default that a row can replace, as `report-list-no-upper` does with
 * `newcomer`. The groups stay apart because they need different defaults.
 */
export default [
  ...buyerRows.map((row): PageCase => ({ as: 'lowerStore', ...row })),
  ...receiverRows.map((row): PageCase => ({ as: 'middleStore', ...row })),
]
