/*
 * Tests what happens when two people act on the same thing and the second one comes too late. Each
 * row of a table becomes one test: it opens a page, walks up to the final write, lets somebody
 * else change the demo shop directly, and then finishes. The page must then tell the latecomer why
 * it failed and show the new state. The change has to fall after the page has loaded and before
 * the last tap, as the page would otherwise never offer the step.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { cancelSignup, signups } from '#demo/marketing/salon/state'
import { packetCode, PACKETS, writeOffPacket } from '#demo/money/red-packets/state'
import { withdrawals } from '#demo/money/withdrawals/state'
import { partner } from '#demo/partners/reports/partners'
import { reportIn } from '#demo/partners/reports/state'
import { audit, collect, purchase, resubmit } from '#demo/partners/reports/steps'
import { refundSale, saleIn } from '#demo/trade/after-sales/state'
import {
  BY_COURIER,
  orderByNumber,
  orders,
  ORDERS,
  receiveOrder,
  settleOrder,
  shipOrder,
} from '#demo/trade/orders/state'
import { cancelReservation, reservations, RESERVATIONS } from '#demo/trade/reservations/state'
import type { AccountName, App } from '../../support/app'
import { ROUTES } from '../../support/routes'
import { asStaff } from '../../support/staff'
import { awaitingCourier, ORDER_ROUTES, shippingPage } from '../../support/staffOrders'
import { REFUND_ROUTES } from '../../support/staffRefunds'
import { STOCK_ROUTES } from '../../support/staffStock'
import { expect, testInKeptTab as test } from '../../support/test'
import { pickUpOrder, useUp, WRITE_OFF_ROUTES } from '../../support/writeOff'

/** Taps a button, or does something else. */
type Step = string | RegExp | ((app: App) => Promise<unknown>)

/**
 * One row of the table. The page function runs before the app opens, so it may also prepare the
 * shop. The offer and the steps after it are taken one by one, and the last of them is the write
 * that must be refused.
 */
interface Case {
  as: AccountName
  page(shop: Shop): string
  /** On the way to the offer. */
  before?: Step[]
  /** The button that offers the step, and of several like it the first. */
  offer: string
  /** From the offer to the write. */
  then?: Step[]
  /** What somebody else does before the last of them. */
  meanwhile(shop: Shop): unknown
  /**
   * The toast that the latecomer must get.
   */
  says: string
  /** By default there is one offer less. */
  sees?: string
}

/**
 * Decides whether the account is opened through the staff sign-in or as a plain one.
 */
const isStaff = (as: AccountName) => as === 'admin' || as === 'storeOwner' || as === 'clerk'
/**
 * Gives back a step to be run later, so a row can list typing beside button names.
 */
const type = (field: string, text: string) => (app: App) => app.textbox(field).fill(text)
const payOffline = (shop: Shop) => settleOrder(shop, ORDERS.unpaid)
const underReview = (shop: Shop) => saleIn(shop, 'underReview').order_id
const refund = (shop: Shop) => refundSale(shop, underReview(shop))
/**
 * Looked up anew at each call, in the shop of the running test, so a row holds no reservation from
 * another test.
 */
const waiting = (shop: Shop) => reservations(shop).find(({ id }) => id === RESERVATIONS.waiting)!

const CASES: Record<string, Case> = {
  'ship an order': {
    as: 'admin',
    page: (shop) => shippingPage(shop),
    before: [type('快递单号', 'QH20260001')],
    offer: '确认提交',
    // This row has no further steps, so the shipment happens just before the tap on the offer
    // itself.
    meanwhile: (shop) => shipOrder(shop, ORDERS.toShip),
    says: '订单状态不支持发货',
    sees: '该订单无需再发货',
  },
  'dispatch an order': {
    as: 'storeOwner',
    page: (shop) => `${ORDER_ROUTES.details}?id=${awaitingCourier(shop).order_id}&storeNum=0`,
    offer: '派单',
    then: [/^孙立夏/],
    meanwhile: (shop) => shipOrder(shop, ORDERS.withForm, BY_COURIER),
    says: '订单状态不支持发货',
  },
  'take money for an order': {
    as: 'admin',
    page: () => `${ORDER_ROUTES.details}?id=${ORDERS.unpaid}`,
    offer: '确认付款',
    then: ['确认'],
    meanwhile: payOffline,
    says: '订单已支付',
  },
  'change a price': {
    as: 'admin',
    page: () => `${ORDER_ROUTES.details}?id=${ORDERS.unpaid}`,
    offer: '一键改价',
    then: ['确定'],
    meanwhile: payOffline,
    says: '改价失败',
  },
  'decide a refund': {
    as: 'admin',
    page: (shop) => `${REFUND_ROUTES.details}?id=${underReview(shop)}`,
    offer: '退款审核',
    then: ['确定'],
    meanwhile: refund,
    says: '该售后已处理',
  },
  'start a service': {
    as: 'clerk',
    page: () => `${STOCK_ROUTES.reservation}?id=${RESERVATIONS.waiting}`,
    offer: '开始服务',
    then: ['确认'],
    meanwhile: (shop) => cancelReservation(waiting(shop)),
    says: '预约单状态已变更，请刷新后重试',
  },
  'hand over goods': {
    as: 'clerk',
    // The page function also creates the pick-up order with one item, which the offer's (1)
    // reflects.
    page: (shop) => `${WRITE_OFF_ROUTES.goods}?auth=4&id=${pickUpOrder(shop, [[GOODS.pickUp, 1]]).id}`,
    offer: '一键核销(1)',
    then: ['确认'],
    // Takes the first order in the list, which has to be the one that the page function has just
    // created.
    meanwhile: (shop) => useUp(shop, orders(shop)[0]!, [1]),
    says: '核销数量超出剩余可核销数量',
  },
  'use up a course': {
    as: 'storeOwner',
    page: (shop) => `${STOCK_ROUTES.writeOff}?id=${orderByNumber(shop, ORDERS.reservation).id}`,
    offer: '确认核销',
    // Uses up both visits of the course, which is why the page must end on 2/2.
    meanwhile: (shop) => useUp(shop, orderByNumber(shop, ORDERS.reservation), [2]),
    says: '核销数量超出剩余可核销数量',
    sees: '已核销：2/2',
  },
  'pay out a red packet': {
    as: 'clerk',
    page: () => WRITE_OFF_ROUTES.redPacket,
    before: [(app) => app.tab('手动输入').click(), type('核销码', packetCode(PACKETS.waiting)), '查询'],
    offer: '确认核销并发放',
    then: ['确认核销'],
    meanwhile: (shop) => writeOffPacket(shop, packetCode(PACKETS.waiting), ACCOUNTS.storeOwner.uid),
    says: '核销失败，请重试',
    sees: '该红包已核销，不能重复操作',
  },
  'cancel an order': {
    as: 'shopper',
    page: () => `${ROUTES.order}?order_id=${ORDERS.unpaid}`,
    offer: '取消订单',
    then: ['确定'],
    meanwhile: payOffline,
    says: '订单已支付',
  },
  'withdraw a request': {
    as: 'shopper',
    page: (shop) => `${ROUTES.refund}?order_id=${underReview(shop)}`,
    offer: '撤销售后',
    then: ['确定'],
    meanwhile: refund,
    says: '该售后已处理',
  },
  'withdraw a request in the list': {
    as: 'shopper',
    page: () => ROUTES.refundList,
    offer: '撤销售后',
    then: ['确定'],
    meanwhile: refund,
    says: '该售后已处理',
  },
  'cancel a reservation': {
    as: 'shopper',
    page: () => `pages/trade/reservation_details/index?id=${RESERVATIONS.waiting}`,
    offer: '取消预约',
    then: ['确认'],
    // The status is set directly, which stands for a change made elsewhere while the shopper's
    // page still offers the cancel.
    meanwhile: (shop) => (waiting(shop).status = 1),
    says: '该预约无法取消',
  },
  'pay for an event': {
    as: 'shopper',
    page: () => ROUTES.mySignups,
    offer: '立即支付',
    then: ['立即支付'],
    meanwhile: (shop) => cancelSignup(shop, signups(shop)[0]!),
    says: '该报名无需支付',
  },
  'take back a withdrawal': {
    as: 'distributor',
    // The withdrawal is first set back to status 0, because the page offers to take it back only
    // while it is open; the comma then returns the route.
    page: (shop) => (Object.assign(withdrawals(shop)[0]!, { status: 0 }), ROUTES.withdrawals),
    offer: '取消提现',
    then: ['确认'],
    meanwhile: (shop) => (withdrawals(shop)[0]!.status = 1),
    says: '该提现已审核，不能取消',
  },
  'collect a payment': {
    as: 'middleStore',
    page: (shop) => `${ROUTES.collectDetail}?store_id=${partner(shop, ACCOUNTS.lowerStore.uid).store_id}`,
    offer: '单笔收单',
    then: ['确定'],
    // The report is looked up at the moment of the change, while it still is in the state that the
    // page offered.
    meanwhile: (shop) => collect(shop, reportIn(shop, 'submitted')),
    says: '订单状态已变化，请刷新',
  },
  'submit a purchase': {
    as: 'lowerStore',
    page: () => ROUTES.purchaseList,
    offer: '单笔进货',
    then: ['确定'],
    meanwhile: (shop) => purchase(shop, reportIn(shop, 'owed')),
    says: '该单已提交进货',
  },
  'submit a rejected purchase again': {
    as: 'lowerStore',
    page: () => ROUTES.purchaseHub,
    before: [/有 1 笔报单被驳回/],
    offer: '重新提交',
    then: ['确定'],
    // The other person resubmits the same rejected report, so it is no longer rejected when the
    // latecomer confirms.
    meanwhile: (shop) => resubmit(shop, reportIn(shop, 'rejected')),
    says: '该单没有被驳回',
  },
  'receive a purchase': {
    as: 'lowerStore',
    page: () => `${ROUTES.reportList}?report_status=4`,
    offer: '确认收货',
    then: ['确认收货'],
    meanwhile: (shop) => receiveOrder(shop, reportIn(shop, 'shipped').order_id),
    says: '订单状态不支持确认收货',
  },
  'audit a refund': {
    as: 'middleStore',
    page: () => `${ROUTES.reportFlow}?tab=audit`,
    offer: '审核通过',
    then: [type('同意说明', '情况属实'), '确认同意退单申请'],
    // The refund is approved here first, so the latecomer's own approval, with its reason already
    // typed, must not count again.
    meanwhile: (shop) => audit(shop, reportIn(shop, 'inRefund'), true, '同意'),
    says: '该退单已处理',
  },
}

async function take(app: App, step: Step) {
  // A name stands for a button, and the last match is tapped. A dialog may repeat the wording of
  // the page, as with 立即支付, where the offer is the first match and the confirmation the last.
  if (typeof step === 'function') await step(app)
  else await app.button(step).last().click()
}

for (const [name, row] of Object.entries(CASES))
  test(`who comes second to ${name} sees how things stand`, async ({ app, shop }) => {
    const { as, page, before = [], offer, then = [], meanwhile, says, sees } = row
    await app.open(page(shop), isStaff(as) ? asStaff(as) : { as })
    for (const step of before) await take(app, step)
    // The offers are counted only when the page has settled, since the count serves as the measure
    // at the end.
    await app.settled()
    // The name has to match exactly, or 确认核销 would also find 确认核销并发放.
    const offers = app.screen.getByRole('button', { name: offer, exact: true })
    await expect(offers.first()).toBeVisible()
    const count = await offers.count()
    // Without further steps the tap on the offer is the write, so the other person has to act
    // before it.
    if (!then.length) meanwhile(shop)
    await offers.first().click()
    for (const step of then) {
      // The last step is found by comparing values, so it must not occur earlier in the same list,
      // or the change would come too soon.
      if (step === then.at(-1)) meanwhile(shop)
      await take(app, step)
    }
    await app.expectToast(says)
    // Some pages show the new state as a text. On the others the stale offer has to vanish while
    // its neighbours stay: of three, two are left.
    if (sees) await expect(app.text(sees)).toBeVisible()
    else await expect(offers).toHaveCount(count - 1)
  })
