/*
 * Exercises the staff's goods list and the forms behind it for prices, stock, categories, labels
 * and sale state, as administrator and as store owner. Several tests edit the shop's own sku
 * objects while a form is open, which plays a sale or a colleague, and then check which figure the
 * form works from when it saves. The stock form takes a difference, looks up the current stock and
 * sends the resulting total; after an unclear answer the old entry is dropped, so that the same
 * goods are not added twice. The requests in shop.sent prove what went out and how often.
 */
import { GOODS, productById, storeProductId } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { hold, stopClock } from '../../support/gates'
import { asStaff } from '../../support/staff'
import { cardOf, editGoods, GOODS_ROUTES, tick } from '../../support/staffGoods'
import { expect, test } from '../../support/test'

const { list, prices, storePrices, stocks } = GOODS_ROUTES
const UPDATE = /product\/update_attrs/
const OVERDRAWN = '出库数量不能大于剩余库存'

/**
 * Returns the shop's own objects, not copies: a test that sets stock or price on them changes what
 * the next look-up answers.
 */
const skusOf = (shop: Shop, id: number) => productById(shop, id).skus

test('a price is saved once, without the stock, and stays typed after a refusal', async ({ app, shop }) => {
  // The server may keep its list of specs for goods with several.
  shop.spoil(/product\/get_attr/, { refuse: '该商品为单规格', status: 403 })
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '碱水包', '修改价格')
  await app.textbox('售价').fill('13.5')
  shop.spoil(UPDATE, { refuse: '服务繁忙', times: 1 })
  await app.tap('保存')
  await app.expectToast('服务繁忙')

  const answer = hold(shop, UPDATE)
  await app.doubleTap(app.button('保存'))
  answer()
  await expect(cardOf(app, '碱水包')).toContainText('13.50')
  const sent = shop.sent(`store/product/update_attrs/${GOODS.ownSingleSpec}`)
  expect(sent).toHaveLength(2)
  expect(sent[1]).toMatchObject({ type: 'price', attr_value: [{ price: '13.5' }] })
  // Sending the stock along would put back a figure that may have changed since the form was
  // opened.
  expect(sent[1]).not.toHaveProperty('attr_value.0.stock')
})

test('the administrator takes out no more than there is, by the store’s path', async ({ app, shop }) => {
  const [sku] = skusOf(shop, GOODS.kiwi)
  sku.stock = 10
  await app.open(list, asStaff('admin'))
  await editGoods(app, '猕猴桃', '修改库存')
  await app.tap('保存')
  await app.expectToast('请填写库存')
  await app.screen.getByRole('radio', { name: '出库' }).click()
  await app.textbox('库存').fill('11')
  await app.tap('保存')
  await app.expectToast(OVERDRAWN)

  await app.textbox('库存').fill('10')
  await app.doubleTap(app.button('保存'))
  await expect(cardOf(app, '猕猴桃')).toContainText('库存: 0')
  // The request names what remains, 10 - 10 = 0, rather than the 10 taken out. The path begins
  // with store/ although the administrator is at work, and the double tap has sent it once.
  expect(shop.sent(`store/product/update_attrs/${GOODS.kiwi}`)).toEqual([
    { type: 'stock', attr_value: [{ product_id: GOODS.kiwi, unique: sku.unique, stock: 0 }] },
  ])
  await app.tab('已售罄').click()
  await expect(app.screen.getByRole('article')).toHaveText([/猕猴桃/, /水蜜桃/])
})

test('what was sold or priced meanwhile stays under a change', async ({ app, shop }) => {
  const [bread] = skusOf(shop, GOODS.ownSingleSpec)
  const [small, medium] = skusOf(shop, GOODS.ownManySpecs)
  const saved = (id: number) => shop.sent(`store/product/update_attrs/${id}`)
  bread.stock = 10
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '碱水包', '修改库存')
  // The form was opened on 10. Taking out 5 fits that figure but not the 3 that are left, so the
  // check has to use a fresh look-up.
  bread.stock = 3
  await app.screen.getByRole('radio', { name: '出库' }).click()
  await app.textbox('库存').fill('5')
  await app.tap('保存')
  await app.expectToast(OVERDRAWN)
  await expect(app.dialog).toContainText(/剩余库存\s*3/)

  // A colleague takes goods in. A gateway's error page tells nothing of that, and is no refusal either.
  bread.stock = 8
  shop.spoil(/product\/get_attr/, { lost: true, times: 1 })
  await app.tap('保存')
  await app.expectToast('系统错误')
  expect(saved(GOODS.ownSingleSpec)).toEqual([])
  // The look-up works again and finds 8 instead of 3. This tap only shows the new figure; the next
  // one saves 8 - 5 = 3.
  await app.tap('保存')
  await expect(app.dialog).toContainText(/剩余库存\s*8/)
  await app.tap('保存')
  await expect(cardOf(app, '碱水包')).toContainText('库存: 3')

  await editGoods(app, '曲奇', '修改库存')
  await expect(app.textbox('库存')).toHaveValue('0')
  await app.textbox('库存').fill('5')
  shop.spoil(/product\/get_attr/, { lost: true, times: 1 })
  await app.tap('保存')
  await app.expectToast('系统错误')
  // Closed with 5 typed and a failed look-up behind it. None of this may pass to the next product.
  await app.tap('关闭')
  await editGoods(app, '碱水包', '修改库存')
  await expect(app.dialog).toContainText(/剩余库存\s*3/)
  await app.textbox('库存').fill('5')
  await app.tap('保存')
  await expect(cardOf(app, '碱水包')).toContainText('库存: 8')

  await editGoods(app, '碱水包', '修改价格')
  // The price changes while the form is open, and only the cost is typed. The untouched price goes
  // out as 15.00, the stored value, not as the one the form was opened with.
  bread.price = '15.00'
  await app.textbox('成本价').fill('6')
  await app.tap('保存')
  await expect(cardOf(app, '碱水包')).toContainText('15.00')
  expect(saved(GOODS.ownSingleSpec)).toMatchObject([
    { attr_value: [{ stock: 3 }] },
    { attr_value: [{ stock: 8 }] },
    { attr_value: [{ price: '15.00', cost: '6' }] },
  ])

  await editGoods(app, '现榨甜橙汁', '修改库存')
  // 中杯 is the first spec, the one held in small. Its 5 go on top of the 3 found later, making 8,
  // while medium, for which nothing is typed, keeps the 2 it has by then.
  await cardOf(app, '中杯').getByRole('textbox').fill('5')
  Object.assign(small, { stock: 3 })
  Object.assign(medium!, { stock: 2 })
  shop.spoil(/product\/get_attr/, { lost: true, times: 1 })
  await app.tap('保存')
  await app.expectToast('系统错误')
  await app.tap('保存')
  await expect(cardOf(app, '中杯')).toContainText(/剩余库存\s*3/)
  await app.tap('保存')
  await app.expectRoute(list)
  expect(saved(GOODS.ownManySpecs)).toMatchObject([{ attr_value: [{ stock: 8 }, { stock: 2 }, {}] }])

  // Back on the page below, the change is not on offer again. The list shows what has been sold since.
  await app.back()
  await expect(cardOf(app, '中杯')).toContainText(/剩余库存\s*8/)
  await expect(cardOf(app, '中杯').getByRole('textbox')).toHaveValue('0')
  bread.stock = 1
  await app.back()
  await expect(cardOf(app, '碱水包')).toContainText('库存: 1')
})

test('no stock is worked out from old figures once the user has left', async ({ app, shop, page }) => {
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '现榨甜橙汁', '修改库存')
  await cardOf(app, '中杯').getByRole('textbox').fill('5')
  const found = hold(shop, /product\/get_attr/)
  await stopClock(page)
  await app.tap('保存')
  // The look-up stays unanswered for ten seconds of page time, and then the user leaves. When the
  // answer comes, the form is no longer there to show the figures, so it leads to a toast and not
  // to a request.
  await page.clock.runFor(10_000)
  await app.back()
  await app.expectRoute(list)
  found()
  await app.expectToast('修改未保存，请重新操作')
  expect(shop.sent(UPDATE)).toEqual([])
})

test('a stock typed by the administrator is checked against a sale', async ({ app, shop }) => {
  const [first] = skusOf(shop, GOODS.milk)
  await app.open(`${prices}?id=${GOODS.milk}&storeNum=1`, asStaff('admin'))
  // In this form the number typed is the new stock itself, not an addition: the result is 50, not
  // 57. The first tap only reports the drop to 7, and the second saves regardless.
  await cardOf(app, '全脂').getByRole('textbox', { name: '库存' }).fill('50')
  first.stock = 7
  await app.tap('保存')
  await app.expectToast('全脂的库存已变为7，请核对后再保存')
  expect(shop.sent(UPDATE)).toEqual([])
  await app.tap('保存')
  await app.expectRoute(list)
  expect(first.stock).toBe(50)
})

test('a restocking without an answer is looked up before it can go out again', async ({ app, shop }) => {
  const [bread] = skusOf(shop, GOODS.ownSingleSpec)
  bread.stock = 3
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '碱水包', '修改库存')
  await app.textbox('库存').fill('5')
  // The answer is lost but the stock is stored: 3 + 5 = 8, as the dialog shows in the end.
  shop.spoil(UPDATE, { lost: true, times: 1 })
  await app.tap('保存')
  await expect.poll(() => shop.sent(UPDATE)).toHaveLength(1)
  // What is loaded anew after it is late or fails too. Nothing more can be added to the stock as it was.
  const reconnect = shop.spoil(/product\/get_attr/, { offline: true })
  // With the list held and the look-up offline, the page has no source for the true stock.
  const listed = hold(shop, /product\/admin_list/)
  await app.expectToast('系统错误，请核对后再试')
  await app.expectToast('请求失败')
  reconnect()
  await expect(app.textbox('库存')).toHaveValue('0')
  await app.textbox('库存').fill('5')
  await app.tap('保存')
  await app.expectToast('正在加载中')
  await expect(app.textbox('库存')).toHaveValue('0')
  await app.tap('关闭')

  // The sheet opens on the old row, and what starts from its figures takes the new ones.
  await editGoods(app, '碱水包', '商品标签')
  // The label entry needs the product as it is now and has to wait for the list; the stock form
  // may open, with dashes in place of the figure.
  await app.expectToast('正在加载中')
  await app.tap('修改库存')
  await expect(app.dialog).toContainText(/剩余库存\s*--/)
  listed()
  await expect(app.dialog).toContainText(/剩余库存\s*8/)
  await app.tap('关闭')
  await expect(cardOf(app, '碱水包')).toContainText('库存: 8')

  await editGoods(app, '现榨甜橙汁', '修改库存')
  await cardOf(app, '大杯').getByRole('textbox').fill('2')
  shop.spoil(UPDATE, { lost: true, times: 1 })
  await app.tap('保存')
  await expect.poll(() => shop.sent(UPDATE)).toHaveLength(2)
  const found = hold(shop, /product\/get_attr/)
  await app.expectToast('系统错误，请核对后再试')
  // Typed while the look-up is out, so it still refers to the old stock and is dropped when 20
  // arrives.
  await cardOf(app, '大杯').getByRole('textbox').fill('2')
  found()
  await expect(cardOf(app, '大杯')).toContainText(/剩余库存\s*20/)
  await expect(cardOf(app, '大杯').getByRole('textbox')).toHaveValue('0')

  // A server that is still at work shows the old stock.
  await app.page.route(UPDATE, (route) => route.fulfill({ body: '504' }), { times: 1 })
  // The shop never gets this request, so the stock looks as if nothing had been sent. The field
  // must go back to 0 all the same.
  await cardOf(app, '大杯').getByRole('textbox').fill('2')
  await app.tap('保存')
  await expect(cardOf(app, '大杯').getByRole('textbox')).toHaveValue('0')
})

test('a restocking is not repeated when the server ends the first one between two look-ups', async ({
  app,
  page,
  shop,
}) => {
  const [bread] = skusOf(shop, GOODS.ownSingleSpec)
  bread.stock = 10
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '碱水包', '修改库存')
  await app.textbox('库存').fill('50')
  await page.route(UPDATE, (route) => route.fulfill({ body: '504' }), { times: 1 })
  await app.tap('保存')
  await app.expectToast('系统错误，请核对后再试')
  // Look-ups that follow the unclear answer have to be over before the counter below starts, or
  // they would be counted too.
  await app.settled()

  let lookUps = 0
  await page.route(/product\/get_attr/, (route) => {
    // The first look-up of the second save still finds 10 and the next one 60, as if the first
    // restocking had ended in between. Trusting the earlier answer alone would let the same 50 go
    // out again.
    if (++lookUps === 2) bread.stock = 60
    return route.continue()
  })
  await app.textbox('库存').fill('50')
  await app.tap('保存')
  await app.expectToast('库存已变化，请核对后再保存')
  await expect(app.dialog).toContainText(/剩余库存\s*60/)
  await expect(app.textbox('库存')).toHaveValue('0')
  expect(shop.sent(UPDATE)).toEqual([])
})

test('two specs are restocked in a batch, and leave the sold-out tab', async ({ app, shop }) => {
  skusOf(shop, GOODS.ownManySpecs).forEach((sku) => (sku.stock = 0))
  await app.open(`${list}?type=4`, asStaff('storeOwner'))
  await editGoods(app, '现榨甜橙汁', '修改库存')
  expect(await app.expectRoute(stocks)).toEqual({ id: String(GOODS.ownManySpecs), storeNum: '0' })

  await app.tap('批量操作', '批量修改')
  await app.expectToast('请选择商品规格')
  await tick(app, '中杯', '大杯')
  await app.tap('批量修改')
  // Only whole pieces count: 12.5 becomes 12, so two specs bring the product to 24.
  await app.dialog.getByRole('textbox').fill('12.5')
  await app.tap('确定')

  const third = cardOf(app, '分享装')
  await third.getByRole('radio', { name: '出库' }).click()
  await third.getByRole('textbox').fill('1')
  await app.tap('保存')
  await app.expectToast(OVERDRAWN)
  await third.getByRole('textbox').fill('')
  await app.tap('保存')
  await app.expectToast('修改成功')
  await app.tapAgain('保存')

  await app.expectRoute(list)
  await expect(cardOf(app, '现榨甜橙汁')).toContainText('库存: 24')
  expect(shop.sent(UPDATE)).toHaveLength(1)
  await app.tab('已售罄').click()
  await expect(app.screen.getByRole('article')).toHaveText([/曲奇/])
})

test('a store prices its copies within the range that the administrator sets', async ({ app, shop }) => {
  await app.open(`${prices}?id=${GOODS.milk}&storeNum=1`, asStaff('admin'))
  // 45 is less than the price of 49.90; the 55 entered later covers both specs, 49.90 and 52.90.
  await cardOf(app, '全脂').getByLabel('最大值').fill('45')
  await expect(app.text('最大值应大于等于售价')).toBeVisible()
  await app.tap('保存')
  await app.expectToast('最大值应大于等于售价')
  await app.tap('批量操作')
  await tick(app, '全选')
  await app.tap('批量修改', '确定')
  await app.expectToast('修改类容至少填写一项')
  await app.field('最大值(可为空)').fill('55')
  // 0 is a real entry here and sets the stock to nothing, whereas the fields left empty leave the
  // prices alone.
  await app.field('请填写库存(可为空)').fill('0')
  await app.tap('确定', '保存')
  await app.expectRoute(list)
  expect(skusOf(shop, GOODS.milk)).toMatchObject([
    { price: '49.90', stock: 0 },
    { price: '52.90', stock: 0 },
  ])

  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '纯牛奶', '修改价格')
  await app.expectRoute(storePrices)
  await expect(cardOf(app, '全脂')).toContainText('39.92~55.00')
  await cardOf(app, '全脂').getByRole('textbox').fill('56')
  await expect(cardOf(app, '全脂')).toContainText('售价需在调价区间内')
  await app.tap('保存')
  await app.expectToast('售价需在调价区间内')
  // The upper end belongs to the range: 56 is refused, 55 is accepted.
  await cardOf(app, '全脂').getByRole('textbox').fill('55')
  await app.tap('保存')
  await app.expectRoute(list)
  await expect(cardOf(app, '纯牛奶')).toContainText('55.00')

  await editGoods(app, '番茄', '修改价格')
  await app.field('修改售价').fill('9')
  await app.tap('保存')
  await app.expectToast('售价需在调价区间内')
  await app.tap('关闭')
  await editGoods(app, '早餐月卡', '修改价格')
  await expect(app.dialog).toContainText('299.00')
  await expect(app.dialog.getByRole('textbox')).toHaveCount(0)
  await app.tap('保存')
  await app.settled()
  // The paths are compared, since they tell who changed what. The store's change goes to its own
  // copy, named by storeProductId, and the attempts on 番茄 and 早餐月卡 have sent nothing.
  expect(shop.calls.map(({ path }) => path).filter((path) => UPDATE.test(path))).toEqual([
    `admin/product/update_attrs/${GOODS.milk}`,
    `store/product/update_attrs/${storeProductId(GOODS.milk, 1)}`,
  ])
})

test('the administrator changes categories, labels and sale state in batches', async ({ app, shop }) => {
  const ids = [GOODS.apple, GOODS.orange]
  const both = () => tick(app, '红富士', '脐橙')
  await app.open(`${list}?type=1`, asStaff('admin'))
  await app.tap('批量操作', '修改分类')
  await app.expectToast('请选择商品')
  await both()
  await app.tap('修改分类')
  await expect(app.checkbox('礼品服务')).toBeVisible()
  await app.tap('确定')
  await app.expectToast('请选择分类')
  await tick(app, '礼品服务', '零食茶饮', '茶叶果饮')
  await app.tap('确定')
  await expect(app.checkbox('全选(0)')).toBeVisible()
  await both()
  await app.tap('添加标签', '无添加', '确定')
  await expect(app.checkbox('全选(0)')).toBeVisible()
  expect(shop.sent('admin/product/batch_process')).toEqual([
    { type: 1, ids, data: { cate_id: [7, 6, 62], store_cate_id: [] } },
    { type: 2, ids, data: { store_label_id: [5] } },
  ])

  await app.tap('取消')
  await editGoods(app, '脐橙', '商品分类')
  await expect(app.dialog.getByRole('checkbox', { checked: true })).toHaveCount(3)
  await app.tap('关闭')
  // A colleague adds a label that the list does not know of yet.
  productById(shop, GOODS.orange).label_ids.push(3)
  await editGoods(app, '脐橙', '商品标签')
  // The product already carries both labels, so these two taps take them off and the reset brings
  // them back, the colleague's included. The form must therefore have read the labels afresh.
  await app.tap('无添加', '冷链配送', '重置')
  await expect(app.dialog.getByRole('button', { pressed: true })).toHaveText(['无添加', '冷链配送'])
  await app.back()

  await app.tap('批量操作')
  await both()
  await app.doubleTap(app.button('下架'))
  await expect(cardOf(app, '脐橙')).toBeHidden()
  await app.tab('仓库中').click()
  await expect(app.screen.getByRole('article')).toHaveCount(2)
  await expect(app.button('下架')).toBeHidden()
  expect(shop.sent('admin/product/set_show')).toEqual([{ id: ids, is_show: 0 }])
})

test('ticks go into the list of the tree that is shown, also after a late or failed reply', async ({
  app,
  shop,
}) => {
  const TREE = 'store/product/category'
  await app.open(list, asStaff('storeOwner'))
  await editGoods(app, '碱水包', '商品分类')
  await expect(app.checkbox('面包')).toBeChecked()

  shop.spoil(TREE, { refuse: '服务繁忙', times: 1 })
  await app.tab('平台分类').click()
  await app.expectToast('服务繁忙')
  await expect(app.dialog.getByRole('checkbox')).toHaveCount(0)

  const late = hold(shop, TREE)
  await app.tap('重新加载')
  // The platform tree is asked for and held; the user goes back to the store's tree before it
  // arrives. If the late tree took over, the tick on 店长推荐 would go into the wrong list.
  await expect.poll(() => shop.sent(TREE)).toHaveLength(3)
  await app.tab('门店分类').click()
  await app.tap('重置')
  await tick(app, '曲奇')
  late()
  await app.settled()
  await tick(app, '店长推荐')
  await app.tap('确定')
  await app.expectToast('修改成功')
  expect(shop.sent(TREE)).toEqual([{ relation_id: '1' }, {}, {}, { relation_id: '1' }])
  // A single product is sent as a bare id, not as a list. cate_id stays at 52, since nothing was
  // ticked in the platform tree.
  expect(shop.sent('store/product/batch_process')).toEqual([
    { type: 1, ids: GOODS.ownSingleSpec, data: { cate_id: [52], store_cate_id: [112, 3] } },
  ])
})

test('after a look at a product, the list and its ticks are as they were', async ({ app }) => {
  const articles = app.screen.getByRole('article')
  await app.open(list, asStaff('admin'))
  await app.tap('批量操作')
  await articles.first().getByRole('checkbox').click()
  await app.scroll()
  await expect(articles).toHaveCount(40)
  await articles.last().getByRole('checkbox').click()
  await expect(app.checkbox('全选(2)')).toBeVisible()
  await app.settled()

  // From here the second page cannot be fetched. The tick on the last of the 40 rows survives the
  // return only if the list was kept and not loaded anew.
  await app.page.route(/admin_list.*page=2/, (route) => route.abort())
  await articles.last().locator('.goods').click()
  await app.expectRoute('pages/goods_details/index')
  await app.back()
  await app.settled()
  await expect(app.checkbox('全选(2)')).toBeVisible()
})

test('a batch carries the first hundred of the ticked goods', async ({ app, shop }) => {
  const rows = Array.from({ length: 101 }, (_, index) => ({ id: index + 1, store_name: '货', is_show: 1 }))
  shop.spoil('admin/product/admin_list', { data: { list: rows } })
  shop.spoil('admin/product/set_show', { data: null })
  await app.open(`${list}?type=1`, asStaff('admin'))
  await expect(app.screen.getByRole('article')).toHaveCount(101)
  await app.tap('批量操作')
  await app.screen.getByRole('article').nth(30).scrollIntoViewIfNeeded()
  await expect(app.screen.getByRole('heading', { name: '商品管理' })).toBeInViewport()
  await app.tab('出售中').click()
  await tick(app, '全选')
  await app.expectToast('每次最多只提交100条数据')
  // The box counts as ticked at the limit of 100, although the last of the 101 rows is left out.
  await expect(app.checkbox('全选(100)')).toBeChecked()
  await app.tap('下架')
  await expect
    .poll(() => shop.sent('admin/product/set_show'))
    .toEqual([{ id: rows.slice(0, 100).map(({ id }) => id), is_show: 0 }])
})
