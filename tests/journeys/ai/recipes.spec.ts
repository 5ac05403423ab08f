/*
 * Walks through the recipe list by typing, search, category and ingredient, then follows a recipe
 * to its product, comparing the cards on screen with the list requests the demo shop recorded.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const LIST = 'marketing/recipe/list'

test('a visitor narrows the recipes, opens one and goes on to its product', async ({ app, shop }) => {
  const cards = app.button(/看做法$/)
  await app.open(ROUTES.recipes)
  await expect(cards).toHaveCount(10)

  await app.screen.getByRole('searchbox').fill('番茄')
  await app.scroll()
  await expect(cards, 'what is only typed does not narrow the next page').toHaveCount(13)

  // The search reply, request 3, is held until the category and ingredient requests have gone out,
  // so it lands last; a page that took the late reply would lose the single matching card.
  const answerSearch = hold(shop, LIST)
  await app.tap('搜索')
  await expect.poll(() => shop.sent(LIST)).toHaveLength(3)
  await app.tap(/^炖菜/)
  await expect.poll(() => shop.sent(LIST)).toHaveLength(4)
  await app.tap('牛肉')
  await expect(cards).toHaveText([/番茄炖牛肉/])
  answerSearch()
  await app.settled()
  await expect(cards).toHaveCount(1)
  const query = { page: '1', limit: '10', keyword: '番茄', cate_name: '炖菜', ingredient: '牛肉' }
  expect(shop.sent(LIST).at(-1)).toEqual(query)

  await cards.click()
  await expect(app.screen.getByRole('row', { name: '胡萝卜' })).toContainText('1 根—')
  await app.tap(/眼肉牛排/)
  expect(await app.expectRoute(ROUTES.product)).toEqual({ id: String(GOODS.beef) })
})
