import { GOODS, productById } from '#demo/catalogue/goods/state'
import type { Shop } from '#demo/core/shop'
import { pasteAddress } from '../../support/address'
import { hold } from '../../support/gates'
import { cards, offerCart, tapCart } from '../../support/goodsList'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const PLAIN_QUERY = {
  ...{ page: '1', limit: '8', cid: '0', sid: '0', tid: '0', keyword: '', productId: '', source: '' },
  ...{ priceOrder: '', salesOrder: '', defaultOrder: '0', news: '0', brand_id: '0', store_id: '0' },
  ...{ promotions_id: '0', promotions_type: '0', coupon_id: '0', coupon_issue_type: '0' },
}

const expectQuery = (shop: Shop, query: object) =>
  expect.poll(() => shop.sent('products').at(-1)).toEqual({ ...PLAIN_QUERY, ...query })

test('the bars and the sort row narrow and order the list, page by page', async ({ app, shop }) => {
  await app.open(`${ROUTES.goodsList}?cid=1&sid=11&title=水果&source=other`)
  await expectQuery(shop, { cid: '1', sid: '11' })
  await app.button('根茎菌菇').click()
  await expectQuery(shop, { cid: '1', sid: '14' })
  await app.button('综合排序').click()
  await app.text('好评优先').click()
  await expectQuery(shop, { cid: '1', sid: '14', defaultOrder: '1' })

  const where = { cid: '1', defaultOrder: '1' }
  await app.tab('新鲜果蔬').click()
  await expectQuery(shop, where)
  await expect(app.button('根茎菌菇')).toBeHidden()
  await expect(app.text('水果', { exact: true })).toBeVisible()

  for (const [name, order] of [
    ['销量', { salesOrder: 'asc' }],
    ['价格', { priceOrder: 'asc' }],
    ['价格', { priceOrder: 'desc' }],
    ['价格', {}],
  ] as const) {
    // The same question, while it is on its way, is not asked twice.
    await app.settled()
    await app.button(name).click()
    await expectQuery(shop, { ...where, ...order })
  }
  await expect(cards(app)).toHaveCount(8)
  await app.scroll()
  await expect(cards(app)).toHaveCount(16)

  await app.tab('新鲜果蔬').click()
  await app.button('切换为列表').click()
  await expect(app.screen.locator('.goods-row')).toHaveCount(16)
  await expectQuery(shop, { ...where, page: '2' })
  expect(shop.sent('search/filter')).toHaveLength(1)

  await app.scroll(0)
  await app.pullDown()
  await expectQuery(shop, where)
  await expect.poll(() => shop.sent('search/filter')).toHaveLength(2)
})

test('a change of the query during a request is sent, and the old reply dropped', async ({ app, shop }) => {
  const release = hold(shop, 'products')
  await app.open(ROUTES.goodsList)
  await expectQuery(shop, {})
  await app.tab('乳品烘焙').click()
  await expect(app.text('没有更多内容啦~')).toBeVisible()
  release()
  await app.settled()
  await expect(app.text('红富士')).toHaveCount(0)
  await expect(app.text('全麦核桃吐司')).toBeVisible()
})

test("a link's promotion and brand give way to the chips and the drawer", async ({ app, shop }) => {
  await app.open(`${ROUTES.goodsList}?promotions_type=1&promotions_id=1&brandId=1&couponIssueType=2`)
  const linked = { promotions_type: '1', coupon_issue_type: '2' }
  await expectQuery(shop, { ...linked, promotions_id: '1', brand_id: '1' })
  await expect(app.button('切换为宫格')).toBeVisible()
  await app.button('限时9折').click()
  await expectQuery(shop, { ...linked, brand_id: '1' })
  await app.button('限时9折').click()

  await app.button('筛选').click()
  const inDrawer = app.dialog.getByRole('button', { name: '限时9折' })
  await expect(inDrawer).toHaveAttribute('aria-pressed', 'true')
  await app.button('重置').click()
  await app.back()
  await expectQuery(shop, { ...linked, promotions_id: '1', brand_id: '1' })
  await app.button('筛选').click()
  await app.button('确定').click()
  await expectQuery(shop, { ...linked, brand_id: '', store_label_id: '' })
})

test('an empty zone pages through hot goods, and hands over to the category page', async ({ app, shop }) => {
  await app.open(`${ROUTES.goodsList}?source=supplier&cid=7&searchValue=礼`)
  await expect(cards(app)).toHaveCount(10)
  await app.scroll()
  await expect(cards(app)).toHaveCount(20)
  await app.button('清除').click()
  await expect(app.text('批发专区暂无供应商商品')).toBeVisible()
  expect(shop.sent('products')).toHaveLength(1)

  await app.button('分类浏览').click()
  expect(await app.expectRoute(ROUTES.category)).toEqual({ source: 'supplier' })
})

test('activity goods open the activity page, and goods without a cart button their own', async ({ app }) => {
  const { flashSale, groupBuy, presale, virtualCard } = GOODS
  await app.open(`${ROUTES.goodsList}?productId=${[flashSale, groupBuy, presale, virtualCard]}`, {
    as: 'shopper',
  })
  for (const [tap, route, query] of [
    [
      () => app.text('红颜草莓').click(),
      ROUTES.activity,
      { id: '901', type: '1', time_id: '1', status: '1' },
    ],
    [() => app.text('每日坚果').click(), ROUTES.activity, { id: '902', type: '3' }],
    [() => app.text('大闸蟹').click(), ROUTES.activity, { id: String(presale), type: '6' }],
    [() => tapCart(app, '大闸蟹'), ROUTES.activity, { id: String(presale), type: '6' }],
    [() => tapCart(app, '礼品卡'), ROUTES.product, { id: String(virtualCard) }],
  ] as const) {
    await tap()
    expect(await app.expectRoute(route)).toEqual(query)
    await app.back()
    await app.expectRoute(ROUTES.goodsList)
  }
})

test.describe('the popup', () => {
  const THREE_GOODS = `${ROUTES.goodsList}?productId=${[GOODS.apple, GOODS.orange, GOODS.soldOut]}`

  test.beforeEach(({ shop }) => offerCart(shop))

  test('asks a guest to sign on', async ({ app, shop }) => {
    await app.open(THREE_GOODS)
    await tapCart(app, '脐橙')
    await app.expectRoute(ROUTES.login)
    expect(shop.sent(/get_attr/)).toEqual([])
  })

  test("never offers the last product's SKU, and survives failures", async ({ app, shop }) => {
    await app.open(`${THREE_GOODS}&fromName=store&storeId=1`, { as: 'shopper' })
    await tapCart(app, '水蜜桃')
    await expect(app.button('已售罄')).toBeDisabled()
    await app.back()
    await tapCart(app, '红富士')
    await app.button('大果').click()
    await app.back()

    const refuse = hold(shop, /get_attr/, { refuse: '商品已下架' })
    await tapCart(app, '脐橙')
    await expect(app.button('确定')).toBeDisabled()
    await expect(app.button('大果')).toBeHidden()
    refuse()
    await app.expectToast('商品已下架')
    await expect(app.dialog).toBeHidden()

    shop.spoil('v2/set_cart_num', { refuse: '系统繁忙', times: 1 })
    await tapCart(app, '脐橙')
    await app.button('确定').click()
    await app.expectToast('系统繁忙')
    await app.button('确定').click()
    await expect(app.dialog).toBeHidden()
    const { unique } = productById(shop, GOODS.orange).skus[0]
    expect(shop.sent('v2/set_cart_num').at(-1)).toMatchObject({ unique, num: 1, store_id: '1' })
    expect(shop.sent('store_list')).toEqual([])
  })

  test('belongs to the list on top', async ({ app, shop }) => {
    await app.open(THREE_GOODS, { as: 'shopper' })
    await app.text('脐橙').click()
    await app.tap('菜单', '搜索')
    await app.screen.getByRole('searchbox').fill('脐橙 当季')
    await app.button('搜索').click()
    await app.expectRoute(ROUTES.goodsList)
    await tapCart(app, '脐橙')
    await app.button('确定').click()
    await expect(app.dialog).toBeHidden()
    for (const route of [ROUTES.search, ROUTES.product, ROUTES.goodsList]) {
      await app.button('返回').click()
      await app.expectRoute(route)
    }
    await expect(app.dialog).toBeHidden()
    await tapCart(app, '红富士')
    await expect(app.button('大果')).toBeVisible()
    expect(shop.sent(/get_attr/)).toHaveLength(2)
  })

  test('offers the addresses in a drawer', async ({ app }) => {
    await app.open(THREE_GOODS, { as: 'shopper' })
    await tapCart(app, '红富士')
    await app.button(/林小满/).click()
    await app.page.getByRole('radio', { name: /林建国/ }).click()
    await app.button(/^上海市上海市徐汇区.*林建国/).click()
    await app.button('选择其它地址').click()
    expect(await app.expectRoute(ROUTES.addressForm)).toEqual({ fromType: '1' })
  })

  test('keeps its choice while a first address is added', async ({ app }) => {
    await app.open(THREE_GOODS, { as: 'newcomer' })
    await tapCart(app, '红富士')
    await app.button('大果').click()
    await app.button('点击添加地址').click()
    await pasteAddress(app)
    await app.button('立即保存').click()
    await expect(app.button(/^浙江省杭州市滨江区江南大道100号5楼.*王小麦/)).toBeVisible()
    await expect(app.button('大果')).toHaveAttribute('aria-pressed', 'true')
  })
})
