import dayjs from 'dayjs'
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { GOODS, productAtStore } from '#demo/catalogue/goods/state'
import { findStaff } from '#demo/staff/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { RESERVATIONS } from '#demo/trade/reservations/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { scan } from '../../support/scanner'
import { asStaff, STAFF_ROUTES } from '../../support/staff'
import { addService, STOCK_ROUTES as PAGES } from '../../support/staffStock'
import { expect, test } from '../../support/test'
import { leftOf } from '../../support/writeOff'

const manager = asStaff('storeOwner')
const SERVICE = `store/reservation/service/set/${RESERVATIONS.waiting}`
const COMPUTE = 'store/reservation/product/compute'
const BOOK = /^store\/order\/cart\/add/

const pick = (app: App, row: string, option: string) => app.tap(new RegExp(`^${row}`), option, '确定')

test("a colleague's reservation is served with a proof, and one use written off", async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.reservation)
  await app.open(STAFF_ROUTES.storeWorkbench, { as: 'clerk' })
  await app.tap('预约管理')
  await app.screen.getByRole('link').filter({ hasText: '待服务' }).click()

  await app.tap('开始服务')
  await expect(app.dialog).toContainText('你与指定服务人员不一致，是否确认？')
  shop.spoil(SERVICE, { refuse: '服务繁忙', times: 1 })
  await app.tap('确认')
  await app.expectToast('服务繁忙')
  await app.doubleTap(app.button('确认'))
  await expect(app.screen.getByRole('timer')).toHaveText(/0[12]\s*:\s*\d\d\s*:\s*\d\d/)

  await app.textbox('服务凭证').fill('孩子烤了六个小餐包')
  await addPictures(app, 1, '上传凭证')
  await expect(app.button('删除图片1')).toBeVisible()
  await app.doubleTap(app.button(/^结束服务/))
  await app.expectToast('服务已完成')
  await app.expectRoute(PAGES.reservations)
  expect(shop.sent(SERVICE).map(({ status }) => status)).toEqual([1, 1, 2])
  await app.back()
  await app.expectRoute(PAGES.reservation)
  await expect(app.button(/^结束服务/)).toBeHidden()

  await app.open(STAFF_ROUTES.orders, manager)
  await app.search(ORDERS.reservation)
  await expect(app.button('订单核销')).toHaveCount(1)
  await app.tap('订单核销')
  await expect(app.text('已核销：0/2')).toBeVisible()
  const answer = hold(shop, 'store/order/writeoff')
  await app.doubleTap(app.button('确认核销'))
  answer()
  await app.expectToast('核销成功')
  await expect(app.text('已核销：1/2')).toBeVisible()
  expect(leftOf(order)).toEqual([1])
  await app.tap(/^待处理/)
  await expect.poll(() => shop.sent('store/reservation/list').at(-1)?.oid).toBe(String(order.id))

  await app.open(`pages/trade/reservation_details/index?id=${RESERVATIONS.waiting}`, { as: 'shopper' })
  const proof = app.screen.locator('section', { hasText: '孩子烤了六个小餐包' })
  await expect(proof.locator('.lazy-image, img').first()).toBeVisible()
})

test('a start or a use whose answer was lost is not sent again by the next tap', async ({ app, shop }) => {
  const order = orderByNumber(shop, ORDERS.reservation)
  shop.spoil(SERVICE, { lost: true, times: 1 })
  await app.open(`${PAGES.reservation}?id=${RESERVATIONS.waiting}`, asStaff('clerk'))
  await app.tap('开始服务', '确认')
  await expect(app.button(/^结束服务/)).toBeVisible()
  await expect(app.dialog).toBeHidden()

  shop.spoil('store/order/writeoff', { lost: true, times: 1 })
  await app.open(`${PAGES.writeOff}?id=${order.id}`, manager)
  await expect(app.text('已核销：0/2')).toBeVisible()
  await app.tap('确认核销')
  await app.expectToast('系统错误，请核对已核销次数')
  await expect(app.text('已核销：1/2')).toBeVisible()
  await app.tap('确认核销')
  await app.settled()
  expect(leftOf(order)).toEqual([1])
})

test("the named staff member starts unasked, and another store's reservation stays shut", async ({
  app,
  shop,
}) => {
  orderByNumber(shop, ORDERS.timesCard).store_id = 2
  await app.open(`${PAGES.reservations}?orderStatus=1`, manager)
  await app.text('非本店预约单，无核销权限').click()
  await app.tab('待服务').click()
  await app.screen.getByRole('link').click()
  await app.tap('开始服务')
  await expect(app.textbox('服务凭证')).toBeVisible()
  expect(shop.sent(SERVICE)).toEqual([{ status: 1, service_describe: '', service_images: [] }])
})

test('a reservation that is booked while the list is read does not bring another one twice', async ({
  app,
  shop,
}) => {
  const rows = (from: number, count: number) =>
    Array.from({ length: count }, (_, index) => ({ id: from - index, status: 0, name: `${from - index}号` }))
  shop.spoil('store/reservation/list', { data: rows(29, 2) })
  shop.spoil('store/reservation/list', { data: rows(48, 20), times: 1 })
  await app.open(PAGES.reservations, manager)
  await expect(app.text('48号')).toBeVisible()
  await app.scroll()
  await expect(app.text('28号')).toBeVisible()
  await expect(app.text('29号')).toHaveCount(1)
})

test('a service past its planned end can still be ended, with no countdown', async ({ app, shop }) => {
  shop.spoil(/reservation\/detail/, { data: { id: 5, status: '1', service_stop_time: '1700000000' } })
  await app.open(`${PAGES.reservation}?id=5`, manager)
  await expect(app.button(/^结束服务/)).toHaveText('结束服务')
})

test('write-off numbers stop at what is left, and a typed 0 is sent', async ({ app, shop }) => {
  const showLeft = (left: Record<string, string>) => {
    const line = ([cart_id, surplus_num]: string[]) => ({ cart_id, surplus_num, cart_info: null })
    const cart_info = Object.entries(left).map(line)
    shop.spoil('store/order/cart_info', { data: { id: 7, order_id: 'HL7', cart_info } })
  }
  showLeft({ a: '3', b: '2', c: '0' })
  shop.spoil('store/order/writeoff', { refuse: '核销失败' })
  await app.open(`${PAGES.writeOff}?id=7`, manager)
  const field = (index: number) => app.textbox('数量').nth(index)

  await field(0).fill('5')
  await app.expectToast('已到达你核销的最大数')
  await app.button('增加数量').nth(2).click()
  await app.expectToast('已到达你核销的最大数')
  await field(1).fill('')
  await field(1).blur()
  await expect(field(1)).toHaveValue('1')
  await field(1).fill('0')
  shop.spoil('store/order/cart_info', { refuse: '系统繁忙', times: 1 })
  await app.tap('确认核销')
  await app.expectToast('核销失败')

  const cart_ids = Object.entries({ a: 3, b: 0, c: 0 }).map(([cart_id, cart_num]) => ({ cart_id, cart_num }))
  expect(shop.sent('store/order/writeoff')).toEqual([{ auth: 4, oid: '7', cart_ids }])
  await expect(field(0)).toHaveValue('3')

  // A colleague has used some of both.
  showLeft({ a: '2', b: '1', c: '0' })
  await app.tap('确认核销')
  await app.expectToast('核销失败')
  await expect(app.text('剩余数量：1')).toBeVisible()
  for (const index of [0, 1]) await expect(field(index)).toHaveValue('0')
  await app.tap('确认核销')
  await app.expectToast('请选择核销数量')
  expect(shop.sent('store/order/writeoff')).toHaveLength(2)
})

test('from a write-off an administrator returns to the workbench of the platform', async ({ app, shop }) => {
  const { id } = orderByNumber(shop, ORDERS.reservation)
  await app.open(`${PAGES.writeOff}?id=${id}`, asStaff('admin'))
  await app.tap('返回工作台')
  await app.expectRoute(STAFF_ROUTES.adminWorkbench)
})

test('a walk-in guest is booked into a slot that has not ended, with a staff row per unit', async ({
  app,
  page,
  shop,
}) => {
  const course = productAtStore(shop, GOODS.reservation, 1)
  const clerk = findStaff(shop, ACCOUNTS.clerk.uid)!
  await page.clock.setSystemTime(dayjs().hour(11).toDate())
  await app.open(PAGES.booking, manager)
  await addService(app)
  await app.tap('去结算')
  await app.expectToast('请填写手机号')
  await app.textbox('手机号').fill('13711112222')
  await app.textbox('到店人').fill('周女士')

  await app.tap(/^预约日期/, '确定')
  await pick(app, '预约时间', '09:00-10:30')
  await app.expectToast('该时间段已过期,请重选')
  await pick(app, '预约时间', '10:30-12:00')

  // Another SKU has other slots, with expiries of their own.
  await app.tap(/^规格/)
  await app.dialog.getByText('下午场').click()
  await app.back()
  await app.tap('去结算')
  await app.expectToast('请选择预约时间')
  await pick(app, '预约时间', '14:00-16:00')

  // The total is the last quantity's, whichever reply comes last.
  const answer = hold(shop, COMPUTE)
  await app.tap('增加数量')
  await expect.poll(() => shop.sent(COMPUTE).at(-1)?.cart_num).toBe(2)
  await app.tap('增加数量')
  await expect(app.text('合计：')).toContainText('474.00')
  answer()
  await pick(app, '服务人员2', clerk.name)
  await expect(app.text('合计：')).toContainText('474.00')

  await app.doubleTap(app.button('去结算'))
  await app.expectToast('代客下单暂未开放')
  expect(shop.sent('store/order/cart/add/0')).toEqual([
    {
      ...{ reservation_time: dayjs().format('YYYY-MM-DD'), reservation_time_id: 3, reservation_type: 2 },
      ...{ real_name: '周女士', phone: '13711112222', remark: '', service_staff_id: ['', clerk.id, ''] },
      ...{ productId: course.id, cartNum: 3, uniqueId: course.skus[1]!.unique, new: 1 },
      tourist_uid: expect.any(Number),
    },
  ])
})

test('a typed quantity is priced, and the next product brings none of the last one’s slots', async ({
  app,
  shop,
}) => {
  await app.open(PAGES.booking, manager)
  await addService(app)
  await app.textbox('数量').fill('0')
  await app.expectToast('购物车数量最小为1')
  await app.textbox('数量').fill('4')
  await expect(app.text('合计：')).toContainText('632.00')
  await expect(app.button(/^服务人员/)).toHaveCount(4)

  const row = (product_id: number, store_name: string, stock: string) => ({ product_id, store_name, stock })
  const productInfo = { id: 8, store_name: '茶会', price: '9.00', stock: '5', unique: 'tea' }
  shop.spoil('store/product/list', { data: [row(7, '约满的课', '0'), row(8, '茶会', '5')] })
  shop.spoil(/reservation\/product\/detail/, { data: { productInfo, productAttr: [], productValue: [] } })
  shop.spoil(COMPUTE, { data: { computed: { deduction: { sum_price: '9.00' } } } })
  await app.tap('删除', '添加服务', /约满的课/)
  await app.expectToast('商品库存为0，请重新选择')
  await app.tap(/茶会/)
  await expect(app.text('合计：')).toContainText('9.00')
  expect(shop.sent(COMPUTE).at(-1)).toEqual({
    product_id: 8,
    unique: 'tea',
    cart_num: 1,
    reservation_time_id: 0,
  })
  await app.tap(/^预约时间/)
  await expect(app.button('确定')).toBeDisabled()
})

test('a customer is found by phone or by code, and a code without one finds nobody', async ({
  app,
  shop,
}) => {
  const [shopper, member] = [userById(shop, ACCOUNTS.shopper.uid), userById(shop, ACCOUNTS.distributor.uid)]
  await app.open(PAGES.booking, manager)
  await app.textbox('手机号').fill(member.phone)
  await app.tap(new RegExp(member.phone))
  await expect(app.textbox('到店人')).toHaveValue(member.nickname)
  await app.textbox('手机号').fill(member.phone)
  await expect(app.button(new RegExp(member.phone))).toBeVisible()
  await app.textbox('手机号').fill('')
  await expect(app.button(new RegExp(member.phone))).toBeHidden()
  expect(shop.sent('store/user/list').map(({ nickname }) => nickname)).not.toContain('')

  await app.tap('扫码识别客户')
  await scan(app, 'pages/index/index?spid=1')
  await app.expectToast('未找到该用户')
  await app.tap('扫码识别客户')
  await scan(app, `pages/index/index?code=${shopper.phone}`)
  await expect(app.textbox('到店人')).toHaveValue(shopper.nickname)

  await addService(app)
  await app.tap(/^预约日期/, '确定')
  await pick(app, '预约时间', '10:30-12:00')
  await app.tap('去结算')
  await app.expectToast('代客下单暂未开放')
  expect(shop.sent(BOOK)).toMatchObject([{ tourist_uid: 0, phone: shopper.phone }])
  expect(shop.sent(`store/order/cart/add/${shopper.uid}`)).toHaveLength(1)
})
