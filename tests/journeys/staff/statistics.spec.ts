import Big from 'big.js'
import dayjs from 'dayjs'
import { orderByNumber, ORDERS, settleOrder } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { asStaff } from '../../support/staff'
import { STATISTICS_ROUTES } from '../../support/staffRefunds'
import { expect, test } from '../../support/test'

/** Not the zero that stands in until the figures have come. */
const SOME_AMOUNT = /[1-9]\d*\.\d\d/

const tableRows = (app: App) => app.screen.locator('tbody tr')
const headings = (app: App) => app.screen.getByRole('columnheader')
const tiles = (app: App) => app.screen.getByRole('group', { name: '统计项目' }).getByRole('button')
const amountIn = (text: string) => Big(text.match(/\d+\.\d\d/)![0])

/** The drawing code comes after the page, so an early touch finds nothing. */
async function expectTooltip(app: App, name: string, text: RegExp) {
  await expect(async () => {
    await app.screen.getByRole('figure', { name }).tap()
    await expect(app.screen.getByRole('tooltip')).toContainText(text, { timeout: 1000 })
  }).toPass()
}

test('a paid order shows in the platform’s figures, whose trend and table can be explored', async ({
  app,
  shop,
}) => {
  const sales = app.screen.getByRole('region', { name: '销售概况' })
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('平台工作台', '今日销售额(元)')
  await expect(sales).toContainText(SOME_AMOUNT)
  const before = amountIn(await sales.innerText())
  await app.back()
  settleOrder(shop, ORDERS.unpaid)
  await app.tap('今日销售额(元)')
  const today = before.plus(orderByNumber(shop, ORDERS.unpaid).pay_price).toFixed(2)
  await expect(sales).toContainText(today)
  await expect(tableRows(app).first()).toContainText(`¥ ${today}`)

  shop.spoil('admin/order/time', {
    data: { after_price: '8.00', growth_rate: 12, increase_time_status: '2' },
  })
  await app.tap('今天')
  await app.dialog.getByText('近7天').click()
  await app.tap('确定')
  await expect(sales).toContainText('较昨日同比增长：-12%')
  await expectTooltip(app, '销售订单趋势图', /^\d\d-\d\d\s*销售额：\d+\.\d\d\s*订单量：\d+$/)

  shop.spoil('admin/order/data', { refuse: '系统繁忙', times: 1 })
  await app.scroll()
  await app.expectToast('系统繁忙')
  await app.tap('加载更多')
  await expect.poll(() => tableRows(app).count()).toBeGreaterThan(15)
})

test('a store’s tiles follow the role and the orders, and its table the last tile', async ({ app, shop }) => {
  await app.open(`${STATISTICS_ROUTES.store}?isManager=0`, asStaff('clerk'))
  await expect(tiles(app)).toHaveCount(7)

  await app.open(`${STATISTICS_ROUTES.store}?isManager=1`, asStaff('storeOwner'))
  await expect(tiles(app)).toHaveCount(10)
  await expect(tiles(app).first()).toContainText(SOME_AMOUNT)
  const before = amountIn(await tiles(app).first().innerText())
  const order = Object.assign(orderByNumber(shop, ORDERS.unpaid), { store_id: 1 })
  settleOrder(shop, order.order_id)
  await app.tap('今日')
  await expect(tiles(app).first()).toContainText(before.plus(order.pay_price).toFixed(2))
  await app.settled()

  const late = hold(shop, 'store/staff/data/1')
  await app.tap('昨日', /^推广用户数/)
  await expect(headings(app)).toHaveText(['日期', '数量'])
  late()
  await app.settled()
  await expect(headings(app)).toHaveText(['日期', '数量'])
  expect(shop.sent('store/staff/statistics').at(-1)).toEqual({ is_manager: '1', data: 'yesterday' })
  expect(shop.sent('store/staff/chart/9')).toEqual([{ is_manager: '1', time: 'yesterday' }])
})

test('the region’s figures follow period and store, and its ranking the sort', async ({ app, shop }) => {
  const last = (path: string) => () => shop.sent(`agent/home/${path}`).at(-1)
  await app.open(ROUTES.centre, { as: 'admin' })
  await app.tap('区域统计')
  await expect(tableRows(app)).toHaveCount(4)
  const best = await tableRows(app).first().getByRole('cell').first().innerText()
  await app.tap('营业额(¥)')
  await expect(tableRows(app).last()).toContainText(best)
  for (const column of ['营业额(¥)', '营业额(¥)', '销量']) {
    await app.tap(column)
    await app.settled()
  }
  expect(shop.sent('agent/home/store').map(({ orderby }) => orderby)).toEqual([
    '',
    'pay_price asc',
    'pay_price desc',
    'pay_price',
    'order_number asc',
  ])

  await app.tap(/^全部门店\s*\(4\)/)
  await app.screen.getByRole('option', { name: '禾岚滨江星光店' }).click()
  await app.tap(/^订单数/)
  await expect.poll(last('order')).toMatchObject({ type: '2', store_id: '2' })
  await expectTooltip(app, '趋势图', /订单数：\d+/)
  expect(shop.sent('agent/home/store')).toHaveLength(5)

  // The chips stay within reach over the open drawer.
  shop.spoil('agent/home/store', { data: [], times: 1 })
  await app.tap('自定义', '昨天')
  await expect(app.dialog).toBeHidden()
  await app.settled()
  await expect(tableRows(app), 'a list in place of the record changes nothing').toHaveCount(4)

  await app.tap('自定义', /^开始时间/)
  for (const day of ['1', '3']) await app.dialog.getByRole('gridcell', { name: RegExp(`^${day}$`) }).click()
  await app.dialog.getByRole('button', { name: '确定' }).click()
  const month = dayjs().format('YYYY/MM')
  const data = `${month}/01-${month}/03`
  await expect.poll(last('header')).toEqual({ store_id: '2', data })
  await expect.poll(last('store')).toEqual({ orderby: 'order_number asc', data })
  await expect(app.dialog).toBeHidden()
})
