import { ACCOUNTS } from '#demo/account/users/state'
import { searchesOf } from '#demo/catalogue/goods/history'
import { GOODS, productById } from '#demo/catalogue/goods/state'
import { cartOf } from '#demo/trade/cart/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { FREE_STORE_CHOICE, offerCart, tapCart } from '../../support/goodsList'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const searchBox = (app: App) => app.screen.getByRole('searchbox')
const suggestions = (app: App) => app.screen.getByRole('list', { name: '搜索建议' })
const history = (app: App) => app.screen.getByRole('region', { name: '历史搜索' })

test('a shopper searches, filters, and adds a SKU for pick-up at a store', async ({ app, shop }) => {
  const { uid } = ACCOUNTS.newcomer
  offerCart(shop)
  await app.open(ROUTES.search, { as: 'newcomer', storage: FREE_STORE_CHOICE })
  await searchBox(app).fill('果')
  await expect(suggestions(app).locator('.marked').first()).toHaveText('果')
  await app.button('搜索').click()
  expect(await app.expectRoute(ROUTES.goodsList)).toEqual({ searchValue: '果' })

  await app.tap('筛选', '山野集', '晨光坊', '禾岚', '晨光坊', '产地直采', '确定')
  await expect
    .poll(() => shop.sent('products').at(-1))
    .toMatchObject({ keyword: '果', brand_id: '2,1', store_label_id: '1', promotions_id: '0', page: '1' })

  await tapCart(app, '红富士苹果 脆甜多汁')
  await app.tap('大果', '到店核销', /西湖文三店/)
  await app.page.getByRole('radio', { name: /滨江星光店/ }).click()
  await expect(app.button(/滨江星光店/)).toBeVisible()
  await app.screen.locator('.sku-quantity input').fill('3')
  await app.doubleTap(app.button('确定'))
  await app.expectToast('加入购物车成功')

  const unique = productById(shop, GOODS.apple).skus[2]?.unique
  expect(shop.sent('v2/set_cart_num')).toEqual([
    { product_id: GOODS.apple, num: 3, type: 1, unique, store_id: 2 },
  ])
  expect(cartOf(shop, uid)).toMatchObject([{ unique, num: 3, storeId: 2 }])
  expect(Number(await app.stored('CART_NUM'))).toBe(3)

  await app.button('价格').click()
  await expect.poll(() => shop.sent('products').at(-1)).toMatchObject({ priceOrder: 'asc', store_id: '2' })

  await app.button('返回').click()
  await expect(history(app).getByRole('button', { name: '果' })).toBeVisible()
  await expect(suggestions(app)).toBeHidden()
  await app.button('清空历史搜索').click()
  await app.expectToast('删除成功')
  await expect(history(app)).toBeHidden()
  expect(searchesOf(shop, uid)).toEqual([])
})

test('a keyword reaches the list as it was typed, and an empty one does not', async ({ app, shop }) => {
  const keyword = ' 100% 橙&cid=2#汁 '
  await app.open(ROUTES.search)
  await app.button('搜索').click()
  await app.expectToast('请输入要搜索的商品')
  await app.search(keyword)
  await expect(app.text('无搜索结果,换个词试试吧')).toBeVisible()
  expect(shop.sent('products')).toMatchObject([{ keyword, cid: '0' }])
})

test('suggestions follow the newest text only, and lead to their product', async ({ app, shop }) => {
  await app.open(`${ROUTES.search}?searchVal=有机`)
  await expect(suggestions(app)).toContainText('有机西兰花')

  const release = hold(shop, 'search/keyword')
  await searchBox(app).fill('牛')
  await expect.poll(() => shop.sent('search/keyword').at(-1)).toEqual({ keyword: '牛' })
  await app.button('清除').click()
  release()
  await app.settled()
  await expect(suggestions(app)).toBeHidden()

  await searchBox(app).fill('龙井')
  await suggestions(app).getByRole('button').click()
  expect(await app.expectRoute(ROUTES.goodsList)).toEqual({ productId: String(GOODS.tea) })
})

test('history unfolds, a failed refresh stops turning, and the rankings lead on', async ({ app, shop }) => {
  searchesOf(shop, ACCOUNTS.shopper.uid).push('橙', '', '蜜', '茶', '蛋', '虾')
  await app.open(ROUTES.search, { as: 'shopper' })
  await expect(history(app).locator('.one-line')).toHaveCount(6)
  await app.button('展开').click()
  await expect(history(app).locator('.one-line')).toHaveCount(8)

  await expect(app.button('三文鱼')).toBeVisible()
  const refuse = hold(shop, 'search/hot_keyword', { refuse: '繁忙' })
  await app.button('刷新热门搜索').click()
  await expect(app.screen.locator('.spinning')).toBeVisible()
  refuse()
  await expect(app.screen.locator('.spinning')).toBeHidden()

  await app.button('三文鱼').click()
  expect(await app.expectRoute(ROUTES.goodsList)).toEqual({ searchValue: '三文鱼' })
  await app.back()
  await app.button('评分').click()
  expect(await app.expectRoute(ROUTES.ranking)).toEqual({ type: '2' })
})
