import dayjs from 'dayjs'
import { GOODS, productAtStore, productById } from '#demo/catalogue/goods/state'
import { stockCardOf } from '#demo/staff/goods/stockCards'
import { COUNTS, counts } from '#demo/staff/inventory/state'
import type { App } from '../../support/app'
import { gate, hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { scan } from '../../support/scanner'
import { asStaff } from '../../support/staff'
import { cardOf, tick } from '../../support/staffGoods'
import { STOCK_ROUTES as PAGES } from '../../support/staffStock'
import { expect, test } from '../../support/test'

const manager = asStaff('storeOwner')
const SAVE = /^store\/inventory\/count\/save/

const switchOf = (app: App, name: string) => app.screen.getByRole('switch', { name })

async function scanIn(app: App, barcode: string) {
  await app.tap('扫码添加')
  await scan(app, barcode, 'EAN13')
}

test('a store takes two pool goods off sale, and the figures follow', async ({ app, shop }) => {
  const [apple, milk] = [productAtStore(shop, GOODS.apple, 1), productAtStore(shop, GOODS.milk, 1)]
  await app.open(ROUTES.storeCentre, manager)
  await app.tap(/^商品选品.*挑货上架/, '在售', '批量管理')
  await expect(app.checkbox(apple.store_name)).toBeVisible()
  await tick(app, '全选本页')
  await expect(app.checkbox(milk.store_name)).toBeChecked()
  await tick(app, '全选本页')
  await app.tap('批量下架')
  await app.expectToast('请先勾选商品')

  await tick(app, apple.store_name, milk.store_name)
  shop.spoil('store/product_select/batch', { refuse: '服务繁忙', times: 1 })
  await app.tap('批量下架')
  await app.expectToast('服务繁忙')
  await app.doubleTap(app.button('批量下架'))
  await app.expectToast('批量下架成功')
  const sent = { ids: [apple.pid, milk.pid], status: 0 }
  expect(shop.sent('store/product_select/batch')).toEqual([sent, sent])
  expect([apple.is_show, milk.is_show, productAtStore(shop, GOODS.apple, 2).is_show]).toEqual([0, 0, 1])
  await expect(app.text(/下架 2$/)).toBeVisible()
  await expect(app.checkbox(apple.store_name)).not.toBeChecked()

  // The rows stay under "在售". A refused switch goes back, and ignores taps until then.
  await app.tap('退出批量')
  const path = `store/product_select/${apple.pid}/1`
  const answer = hold(shop, path, { refuse: '该商品已停产' })
  await app.doubleTap(switchOf(app, apple.store_name))
  await expect(switchOf(app, apple.store_name)).toBeChecked()
  answer()
  await app.expectToast('该商品已停产')
  await expect(switchOf(app, apple.store_name)).not.toBeChecked()
  await switchOf(app, apple.store_name).click()
  await app.expectToast('已上架')
  expect(shop.sent(/product_select\/\d/)).toHaveLength(2)

  await app.tap('已下架')
  await expect(app.screen.getByRole('switch')).toHaveCount(1)
  await expect(app.text(/下架 1$/)).toBeVisible()

  // A switch may be answered only after the next tab has come without its product.
  const late = hold(shop, `store/product_select/${milk.pid}/1`)
  await switchOf(app, milk.store_name).click()
  await app.tap('在售')
  await expect(switchOf(app, apple.store_name)).toBeVisible()
  late()
  await expect(switchOf(app, milk.store_name)).toBeVisible()
})

test('a batch waits for the switches before it, and none of them for an answer that hangs', async ({
  app,
  page,
  shop,
}) => {
  const [apple, milk] = [productAtStore(shop, GOODS.apple, 1), productAtStore(shop, GOODS.milk, 1)]
  await app.open(PAGES.pool, manager)
  // The server takes the apples off sale at once, but says so last.
  const { delay, open } = gate()
  await page.route(/product_select\/\d+\/0/, async (route) => {
    const response = await route.fetch()
    if (route.request().url().includes(`/${apple.pid}/`)) await delay
    await route.fulfill({ response })
  })
  await switchOf(app, apple.store_name).click()
  await switchOf(app, milk.store_name).click()
  await app.tap('批量管理')
  await tick(app, '全选本页')
  await app.tap('批量上架')
  await app.expectToast('已下架')
  await app.expectToast('批量上架成功')
  const paths = shop.calls.map(({ path }) => path).filter((path) => /product_select\/(\d|batch)/.test(path))
  expect(paths).toEqual([
    `store/product_select/${apple.pid}/0`,
    `store/product_select/${milk.pid}/0`,
    'store/product_select/batch',
  ])
  open()
  await app.expectToast('已下架')
  await app.tap('退出批量')
  await expect(app.text(/下架 0$/)).toBeVisible()
  await expect(switchOf(app, apple.store_name)).toBeChecked()
})

test('the pool ends by its count, not by a short page', async ({ app, shop }) => {
  const list = [{ id: 9001, store_name: '第一页的商品', price: '1.00', is_select: '0' }]
  shop.spoil('store/product_select/list', { data: { count: '30', list } })
  await app.open(PAGES.pool, manager)
  await expect(switchOf(app, '第一页的商品')).not.toBeChecked()
  await app.tap('上拉加载更多')
  await expect.poll(() => shop.sent('store/product_select/list').map(({ page }) => page)).toEqual(['1', '2'])
})

test('scrolling the goods column loads the pool to its count', async ({ app, shop }) => {
  const LIST = 'store/product_select/list'
  const list = Array.from({ length: 20 }, (_, index) => ({ id: 9001 + index, store_name: '货', price: '1' }))
  shop.spoil(LIST, { data: { count: 21, list }, times: 1 })
  await app.open(PAGES.pool, manager)
  await expect(app.screen.getByRole('switch')).toHaveCount(20)
  const next = hold(shop, LIST, { data: { count: 21, list: [{ ...list[0], id: 9021 }] }, times: Infinity })
  await app.scroll(1e7, app.screen.locator('.goods'))
  // A switch that is tapped meanwhile costs neither the page nor its own row.
  shop.spoil('store/product_select/9001/1', { data: [], times: 1 })
  await app.screen.getByRole('switch').first().click()
  await app.expectToast('已上架')
  next()
  await expect(app.text('没有更多了')).toBeVisible()
  await expect(app.screen.getByRole('switch')).toHaveCount(21)
  await expect(app.screen.getByRole('switch').first()).toBeChecked()

  // A switch without an answer is looked up where it stands.
  shop.spoil(/product_select\/\d/, { offline: true, times: 1 })
  await app.screen.getByRole('switch').last().click()
  await expect.poll(() => shop.sent(LIST).map(({ page }) => page)).toEqual(['1', '2', '1', '2'])
})

test('two barcodes are scanned, saved as a draft, reopened and submitted', async ({ app, shop }) => {
  const [bread, corn] = [productById(shop, GOODS.ownSingleSpec), productById(shop, GOODS.ownLowStock)]
  const [breadCard, cornCard] = [stockCardOf(shop, bread), stockCardOf(shop, corn)]
  const { defective_stock } = breadCard
  const good = (name: string) => cardOf(app, name).getByRole('group', { name: '良品实际库存' })

  await app.open('pages/user/index', manager)
  await app.tap('新增盘点', '暂存草稿')
  await app.expectToast('请添加商品')
  await scanIn(app, breadCard.bar_code)
  await good(bread.store_name).getByRole('textbox').fill('39')
  await scanIn(app, breadCard.bar_code)
  await app.expectToast('商品已存在')
  const found = hold(shop, 'store/inventory/product/attrInfo')
  await scanIn(app, cornCard.bar_code)
  await app.tap('提交盘点单')
  await app.expectToast('正在加载中')
  found()
  await expect(app.screen.getByRole('article')).toHaveCount(2)
  await expect(app.screen.getByRole('status')).toHaveText(/\+3\s*盘亏 -0/)
  await app.textbox('单据备注').fill('早班盘点')

  const answer = hold(shop, SAVE)
  await app.doubleTap(app.button('暂存草稿'))
  answer()
  await app.expectToast('暂存草稿成功')
  await app.tapAgain('暂存草稿')
  await app.expectRoute('pages/user/index')
  expect(shop.sent(SAVE)).toHaveLength(1)

  const { id } = counts(shop)[0]!
  await app.open(`${PAGES.countEditor}?id=${id}`, manager)
  await expect(good(corn.store_name).getByRole('textbox')).toHaveValue('')
  await good(corn.store_name).getByRole('textbox').fill('2')
  shop.spoil(SAVE, { refuse: '服务繁忙', times: 1 })
  await app.tap('提交盘点单')
  await app.expectToast('服务繁忙')
  await app.tap('提交盘点单')
  await app.expectToast('提交盘点单成功')
  expect(shop.sent(`store/inventory/count/save/${id}`).at(-1)).toEqual({
    status: 1,
    remark: '早班盘点',
    product_detail: [
      {
        ...{ product_id: bread.id, unique: bread.skus[0].unique, stock: 36, defective_stock },
        ...{ count_stock: 39, count_defective_stock: '' },
      },
      expect.objectContaining({ product_id: corn.id, stock: 6, count_stock: 2 }),
    ],
  })
  expect([bread.skus[0].stock, corn.skus[0].stock, breadCard.defective_stock]).toEqual([
    39,
    2,
    defective_stock,
  ])

  await app.open(PAGES.counts, manager)
  const listed = app.screen.getByRole('article').first()
  await expect(listed).toContainText('已完成')
  await expect(listed.getByRole('definition')).toHaveText(['3', '4', '-', '-'])
})

test('a draft that has failed to load is not saved over', async ({ app, shop }) => {
  shop.spoil(/count\/info/, { refuse: '服务繁忙', times: 1 })
  await app.open(`${PAGES.countEditor}?id=${COUNTS.draft}`, manager)
  await app.expectToast('服务繁忙')
  await app.tap('暂存草稿')
  await expect(app.screen.getByRole('article')).toHaveCount(2)
  expect(shop.sent(SAVE)).toEqual([])
})

test('counts are filtered by status and by a range that can be cleared', async ({ app, shop }) => {
  const asked = () => shop.sent('store/inventory/count/list').at(-1)
  const today = dayjs().format('YYYY/MM/DD')
  await app.open(PAGES.counts, manager)
  await app.tap('盘点状态', '进行中', '确定')
  await expect(app.screen.getByRole('article')).toHaveCount(1)
  await app.tap('创建日期', '确定')
  await expect.poll(asked).toMatchObject({ status: '0', add_time: `${today} 00:00:00-${today} 23:59:59` })
  await app.tap('清除日期')
  await expect.poll(asked).toMatchObject({ status: '0', add_time: '' })
  await app.search(' PD1 ')
  await expect(app.text('暂无盘点记录～')).toBeVisible()
  expect(asked()).toMatchObject({ keyword: 'PD1', page: '1', limit: '10' })
})
