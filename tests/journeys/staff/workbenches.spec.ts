import { ACCOUNTS, revokeTokens } from '#demo/account/users/state'
import { findStaff } from '#demo/staff/state'
import { verifyCodeOf } from '#demo/trade/orders/order'
import { orderByNumber, ORDERS, shipOrder } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { scan, scannerOf } from '../../support/scanner'
import { signOn } from '../../support/signOn'
import { asStaff, STAFF_ROUTES } from '../../support/staff'
import { expect, test } from '../../support/test'

const { adminWorkbench, storeWorkbench } = STAFF_ROUTES
const LOOKUP = 'admin/order/order_verific'

const menu = (app: App) => app.screen.getByRole('region', { name: '店铺管理' }).getByRole('button')
const tabs = (app: App) => app.screen.getByRole('navigation', { name: '商家导航' }).getByRole('button')

test('the administrator’s workbench follows the orders and the permissions at each show', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('平台工作台')
  await expect(menu(app)).toHaveText(['商品管理', '商品选品', '订单管理', '售后维权', '用户管理'])
  const toShip = app.button(/^待发货 [1-9]\d*$/)
  const waiting = Number((await toShip.innerText()).replace(/\D/g, ''))
  await toShip.click()
  expect(await app.expectRoute(STAFF_ROUTES.orders)).toEqual({ types: '1' })

  shipOrder(shop, ORDERS.toShip)
  findStaff(shop, ACCOUNTS.admin.uid)!.permissions = [
    'mall-admin-home',
    'mall-admin-order',
    'mall-admin-user',
  ]
  await app.back()
  await expect(app.button(`待发货 ${waiting - 1}`)).toBeVisible()
  await expect(menu(app)).toHaveText(['订单管理', '用户管理'])
  await expect(tabs(app)).toHaveText(['工作台', '订单', '用户'])

  await app.tap('工作台', '用户')
  await app.expectRoute(STAFF_ROUTES.customers)
  await app.back()
  await app.expectRoute(ROUTES.centre)
  await app.open(ROUTES.centre)
  expect(await app.stored('STORE_NUM'), 'the mode survives a restart').toBe(1)
})

test('a clerk finds a short menu, and the store’s mode and record are kept', async ({ app, shop }) => {
  await app.open(ROUTES.centre, { as: 'clerk', storage: { STORE_NUM: 1 } })
  const answer = hold(shop, 'store/staff/info')
  await app.tap('门店工作台')
  await expect.poll(() => app.stored('STORE_NUM'), 'before any reply').toBe(0)
  await expect(tabs(app)).toHaveCount(0)
  answer()

  await expect(menu(app)).toHaveText(['订单管理', '订单核销', '红包核销', '预约管理'])
  await expect(tabs(app)).toHaveText(['工作台', '订单'])
  await expect(app.button('店员')).toHaveCount(0)
  expect(await app.stored('STORE_STAFF_INFO')).toContain('许小禾')
})

test('a manager’s figures belong to the view chosen last, also after a return', async ({ app, shop }) => {
  const choose = (name: string) => app.screen.getByRole('option', { name }).click()
  const late = hold(shop, 'store/staff/staging')
  await app.open(storeWorkbench, { as: 'storeOwner' })
  await expect(app.text('返点金额')).toBeVisible()
  await expect(app.button('预约管理')).toBeHidden()
  await expect.poll(() => shop.sent('store/staff/staging')).toHaveLength(1)
  await app.tap('店长')
  await choose('店员')
  await expect(app.text('198.00', { exact: true })).toBeVisible()
  late()
  await app.settled()
  await expect(app.text(/594\.00|返点金额/)).toBeHidden()
  await expect(app.button('预约管理')).toBeVisible()

  await app.tap('今日销售额(元)')
  expect(await app.expectRoute('pages/merchant/order/store')).toEqual({ isManager: '0' })
  await app.back()
  await expect
    .poll(() => shop.sent('store/staff/staging').map((query) => query.is_manager))
    .toEqual(['1', '0', '0'])

  const slow = hold(shop, 'store/staff/staging')
  await app.tap('店员')
  await choose('店长')
  await expect(app.text('198.00', { exact: true })).toBeHidden()
  slow()
  await expect(app.text(/594\.00/)).toBeVisible()
})

test('a failed permission call keeps the old list and can be retried', async ({ app, shop }) => {
  shop.spoil('admin/service/info', { refuse: '系统繁忙', times: 1 })
  await app.open(adminWorkbench, asStaff('admin', ['mall-admin-user']))
  await app.expectToast('系统繁忙')
  await expect(menu(app)).toHaveText(['用户管理'])
  await expect(tabs(app)).toHaveCount(0)
  await app.tap('重新加载')
  await expect(tabs(app)).toHaveCount(4)
})

test('whoever signs on after an expired login inherits nothing of the staff member', async ({
  app,
  shop,
}) => {
  await app.open(storeWorkbench, asStaff('storeOwner'))
  await app.settled()
  revokeTokens(shop, ACCOUNTS.storeOwner.uid)
  await app.tap('店长')
  await app.screen.getByRole('option', { name: '店员' }).click()
  await app.expectRoute(ROUTES.login)
  await signOn(app, ACCOUNTS.shopper)

  await app.expectRoute(storeWorkbench)
  await expect(app.button('重新加载')).toBeVisible()
  await expect(menu(app)).toHaveCount(0)
  expect([await app.stored('mall_unique_auth'), await app.stored('STORE_STAFF_INFO')]).toEqual([null, '{}'])
})

test('a clerk who follows the administrator gets none of their menus, nor their mode', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('平台工作台')
  await expect(tabs(app)).toHaveCount(4)
  await app.back()
  await app.tap('设置', '退出登录', '确定', '我的', '请点击授权')
  await signOn(app, ACCOUNTS.clerk)
  await expect(app.button('门店工作台')).toBeVisible()
  await expect(app.button(/平台工作台|区域统计/)).toHaveCount(0)
  expect(await app.stored('STORE_NUM')).toBe(0)

  const answer = hold(shop, 'store/staff/info')
  await app.tap('门店工作台')
  await expect(app.text('推广业绩')).toBeVisible()
  await expect(menu(app).or(app.button(/^(待发货|扫码核销)/))).toHaveCount(0)
  answer()
  await expect(menu(app)).toHaveText(['订单管理', '订单核销', '红包核销', '预约管理'])
})

test('the administrator who signs on again goes on in their mode, with their tabs', async ({ app, shop }) => {
  await app.open(STAFF_ROUTES.customers, asStaff('admin'))
  await app.settled()
  revokeTokens(shop, ACCOUNTS.admin.uid)
  await app.tap('订单')
  await signOn(app, ACCOUNTS.admin)
  await app.expectRoute(STAFF_ROUTES.orders)
  await expect(tabs(app)).toHaveCount(4)
  await app.tap('工作台')
  await app.expectRoute(adminWorkbench)
})

test('a scanned code opens its write-off page, once; a wrong one is refused', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.toWriteOff)
  const code = verifyCodeOf(order)
  await app.open(storeWorkbench, { as: 'clerk' })
  await app.tap('扫码核销')
  await scan(app, 'A1')
  await app.expectToast('核销码不存在')

  const answer = hold(shop, LOOKUP)
  await app.tap('扫码核销')
  await scan(app, `https://shop.test/pages/merchant/order_cancellation/index?auth=3&code=${code}`)
  await app.expectToast('查询中')
  await app.tap('扫码核销')
  await expect
    .poll(() => shop.sent(LOOKUP))
    .toEqual([
      { code: 'A1', auth: 4 },
      { code, auth: 4 },
    ])
  await expect(scannerOf(app)).toBeHidden()
  answer()
  const query = await app.expectRoute('pages/merchant/distribution/scanning/detail/index')
  expect(query).toEqual({ auth: '4', id: String(order.id), let: '1', code, storeNum: '0' })
})

test('a lookup that answers after the clerk has moved on opens nothing', async ({ app, shop }) => {
  const answer = hold(shop, LOOKUP)
  await app.open(storeWorkbench, { as: 'clerk' })
  await app.tap('扫码核销')
  await scan(app, verifyCodeOf(orderByNumber(shop, ORDERS.toWriteOff)))
  await expect.poll(() => shop.sent(LOOKUP)).toHaveLength(1)
  await app.tap('订单管理')
  answer()
  await app.settled()
  await app.expectRoute(STAFF_ROUTES.orders)
})
