/*
 * Checks the lists a user builds up, viewed goods and favourites of both kinds, for paging,
 * selecting and removing. The tests change a list through the page and compare the result with the
 * demo shop's own records. Two of them hold an answer back to see what the list shows before and
 * after it arrives.
 */
import { favouriteRecipesOf } from '#demo/account/centre/recipes'
import { ACCOUNTS } from '#demo/account/users/state'
import { favouritesOf, visitsOf } from '#demo/catalogue/goods/history'
import { GOODS, listedProducts } from '#demo/catalogue/goods/state'
import { dateText, DAY, now } from '#demo/core/clock'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const { shopper, newcomer } = ACCOUNTS

test('viewed goods show by day, move to the favourites and are removed', async ({ app, shop }) => {
  const boxes = app.screen.getByRole('checkbox')
  await app.open(`${ROUTES.product}?id=${GOODS.plain}`, { as: 'shopper' })
  // The visit is recorded by a call of its own, so it has to reach the shop before the list is
  // opened.
  await expect.poll(() => visitsOf(shop, shopper.uid)).toHaveLength(6)
  await app.back()
  await app.tap('我的', '浏览记录')
  await expect(app.text('共 6 件商品')).toBeVisible()
  const boxesOn = (time: number) =>
    app.screen.getByRole('region', { name: dateText(time, 'MM月DD日') }).getByRole('checkbox')
  await app.button('管理').click()
  // The four of today and the two of yesterday make up the 6 announced above.
  await expect(boxesOn(now())).toHaveCount(4)
  await expect(boxesOn(now() - DAY)).toHaveCount(2)
  await app.button('删除').click()
  await app.expectToast('请选择删除商品')

  await boxes.first().click()
  await app.button('移至收藏').click()
  await app.expectToast('收藏成功')
  // The product just viewed is the newest and so has the first box.
  expect(shop.sent('collect/add')).toEqual([{ id: [GOODS.plain], category: 'product' }])
  // No new tick is needed, because moving goods to the favourites keeps them selected.
  await app.button('删除').click()
  await expect(app.text('共 5 件商品')).toBeVisible()
  expect(shop.sent('user/visit')).toEqual([{ ids: [GOODS.plain] }])

  await app.back()
  await app.tap('我的收藏', '管理')
  await boxes.first().click()
  await app.button('取消收藏(1)').click()
  await expect(app.text('共 4 件商品')).toBeVisible()
  expect(favouritesOf(shop, shopper.uid)).not.toContain(GOODS.plain)

  // Everything is ticked on the goods tab first, so the (0) on the recipes tab proves that the
  // selection does not carry over.
  await app.checkbox('全选').click()
  await app.tab('菜谱').click()
  await app.button('取消收藏(0)').click()
  await app.expectToast('请选择要取消收藏的菜谱')
  await app.text('黑椒香煎牛排').click()
  await app.button('取消收藏(1)').click()
  await expect(app.text('共 2 道菜谱')).toBeVisible()
  expect(favouriteRecipesOf(shop, shopper.uid).map((recipe) => recipe.recipe_id)).toEqual([1, 3])
})

test('a favourite given up on the way back leaves the list, once the server has answered', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.favourites, { as: 'shopper' })
  await app.screen.locator('.favourite').first().click()
  const answer = hold(shop, 'collect/del')
  await app.tap('收藏')
  await expect.poll(() => shop.sent('collect/del')).toHaveLength(1)
  await app.back()
  // The list shows the old count as long as the shop has not confirmed the removal, and has to
  // correct itself without another visit.
  await expect(app.text('共 4 件商品')).toBeVisible()
  answer()
  await expect(app.text('共 3 件商品')).toBeVisible()
})

test('a day goes on over two pages, and "全选" takes the rows that arrive', async ({ app, shop }) => {
  const viewed = listedProducts(shop).slice(0, 25)
  // Written straight into the shop's list, all with the time of today, so that they form one day
  // longer than a page.
  visitsOf(shop, newcomer.uid).push(...viewed.map(({ id }) => ({ productId: id, time: now() })))
  const day = app.screen.getByRole('region', { name: /月/ })
  await app.open(ROUTES.visits, { as: 'newcomer' })
  await app.button('管理').click()
  await app.checkbox('全选').click()
  await app.scroll()
  // The rows of the second page arrive after 全选 was ticked and have to come in ticked.
  await expect(day.getByRole('checkbox', { checked: true })).toHaveCount(25)
  // The second page continues the same day and must not open a second heading for it.
  await expect(day).toHaveCount(1)

  // Unticking one row ends 全选. The delete then spares just that row, which leaves 1 of 25.
  await day.getByRole('checkbox').last().click()
  await expect(app.checkbox('全选')).not.toBeChecked()
  await app.button('删除').click()
  await expect(app.text('共 1 件商品')).toBeVisible()
})

test('goods that arrive after a switch of tab stay out of the recipes', async ({ app, shop }) => {
  const release = hold(shop, 'collect/user')
  await app.open(ROUTES.favourites, { as: 'shopper' })
  await expect.poll(() => shop.sent('collect/user')).toHaveLength(1)
  await app.tab('菜谱').click()
  await expect(app.text('共 3 道菜谱')).toBeVisible()
  // The goods answer arrives when the recipes are already shown and has to be dropped.
  release()
  await app.settled()
  await expect(app.text('共 3 道菜谱')).toBeVisible()
  await app.text('姜葱清蒸大闸蟹').click()
  await app.text('黑椒香煎牛排').click()
  // The tap opens recipe 2 alone, after the one before it was removed from view by the page change
  // or ignored.
  expect(await app.expectRoute('pages/recipe/detail')).toEqual({ id: '2' })
})
