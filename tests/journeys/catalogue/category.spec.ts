import type { Shop } from '#demo/core/shop'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const FIRST_PAGE = { page: '1', limit: '10', type: '1', cid: '1', sid: '0', tid: '0' }

const rows = (app: App) => app.screen.locator('.goods-row')
const expectQuery = (shop: Shop, query: object) =>
  expect.poll(() => shop.sent('products').at(-1)).toEqual({ ...FIRST_PAGE, ...query })

test('a shopper browses the wholesale zone, leaves it and opens a product', async ({ app, shop }) => {
  const source = 'supplier'
  await app.open(`${ROUTES.category}?source=${source}`, { storage: { qk_cate_zone: 'platform' } })
  await expect(app.text('批发专区', { exact: true })).toBeVisible()
  await expectQuery(shop, { source })
  expect(await app.stored('qk_cate_zone')).toBeNull()

  await app.button('礼品服务').click()
  await expect(app.text('批发专区暂无供应商商品')).toBeVisible()
  await expect(app.button('展开分类')).toBeHidden()

  await app.button('新鲜果蔬').click()
  await app.button('展开分类').click()
  await app.dialog.getByRole('button', { name: '根茎菌菇' }).click()
  await expectQuery(shop, { source, sid: '14' })
  await expect(rows(app)).toHaveCount(4)
  await expect(app.button('点击收起')).toBeHidden()
  await app.button('全部商品').click()

  const all = { source, sid: '1' }
  for (const [pill, sort] of [
    ['销量', { salesOrder: 'asc' }],
    ['销量', { salesOrder: 'desc' }],
    ['综合排序', {}],
    ['价格', { priceOrder: 'asc' }],
  ] as const) {
    // The same question, while it is on its way, is not asked twice.
    await app.settled()
    await app.button(pill).click()
    await expectQuery(shop, { ...all, ...sort })
  }
  await expect(rows(app).first()).toContainText('胡萝卜')
  await app.scroll(1e7, app.screen.locator('.category-goods'))
  await expect(rows(app)).toHaveCount(12)
  await expectQuery(shop, { ...all, priceOrder: 'asc', page: '2' })

  await app.button('查看全部').click()
  await expectQuery(shop, { sid: '1', priceOrder: 'asc' })
  await expect(app.text('批发专区')).toHaveCount(0)
  expect(shop.sent(/cart/)).toEqual([])

  await app.text('有机上海青').click()
  expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '14', fromType: '1' })
  await expect(app.page).toHaveTitle(/^有机上海青/)
  await expect(app.button('立即购买')).toBeVisible()
})

test('the handed-over zone serves when the link names none', async ({ app, shop }) => {
  await app.open(ROUTES.category, { storage: { qk_cate_zone: 'platform' } })
  await expect(app.text('只看总部商品')).toBeVisible()
  await expectQuery(shop, { source: 'platform' })
})

test('a late reply stays out of the next category, and a failed page can be asked again', async ({
  app,
  shop,
}) => {
  const answer = hold(shop, 'products')
  await app.open(ROUTES.category)
  await expectQuery(shop, {})
  shop.spoil('products', { refuse: '繁忙', times: 1 })
  await app.button('海鲜水产').click()
  await app.button('重新加载').click()
  await expect(app.text('大黄鱼')).toBeVisible()
  answer()
  await app.settled()
  await expect(app.text('红富士')).toHaveCount(0)
})

for (const [mode, cartCall, afterReturn] of [
  [1, 'v2/cart_list', '大黄鱼'],
  ['3', 'cart/store/list', '红富士'],
] as const) {
  test(`in mode ${mode} the page follows ${cartCall} and comes back showing ${afterReturn}`, async ({
    app,
    shop,
  }) => {
    await app.open(ROUTES.category, { as: 'shopper', storage: { shop_operation_type: mode } })
    await app.button('海鲜水产').click()
    await app.button('请输入商品名称').click()
    await app.expectRoute(ROUTES.search)
    await expect.poll(() => shop.sent('cart/count')).not.toEqual([])
    await app.settled()
    const counted = shop.sent('cart/count').length
    await app.back()
    await expect.poll(() => shop.sent('cart/count').length).toBeGreaterThan(counted)
    await app.settled()
    await expect(app.text(afterReturn).first()).toBeVisible()
    expect(shop.calls.map(({ path }) => path).filter((path) => /cart.*list/.test(path))).toEqual([cartCall])
    expect(shop.sent('cart/count').at(-1)).toEqual({ numType: '0' })
  })
}
