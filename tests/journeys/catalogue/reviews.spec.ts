/*
 * Walks through the review list, the review form and a single review with its replies, against the
 * demo shop. The tests set up shop records or prepared answers first, act on the page, and compare
 * the recorded requests at the end. Those records show what the screen can't: that a request was
 * repeated unchanged, or never sent.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { reviews, reviewsOf } from '#demo/catalogue/reviews/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const as = 'shopper'

const cards = (app: App) => app.screen.getByRole('link')

test('a guest pages through the reviews, and a tab overtakes the page under way', async ({ app, shop }) => {
  const latest = reviewsOf(shop, GOODS.apple)[0]!
  // The copies need ids of their own, 9000 to 9012. They make the list longer than one page of 20,
  // so that scrolling has a second page to ask for.
  reviews(shop).push(...Array.from({ length: 13 }, (_, i) => ({ ...latest, id: 9000 + i })))
  const path = `v2/reply/list/${GOODS.apple}`
  await app.open(`${ROUTES.reviewList}?product_id=${GOODS.apple}`)
  await expect(cards(app)).toHaveCount(20)
  await expect(app.text('90%好评率')).toBeVisible()

  // This holds the next request on the path, page 2, while the tab's request on the same path gets
  // through. Released after the tab's row is shown, the late page must be dropped and leave one
  // card.
  const answer = hold(shop, path, { data: [{ id: 1 }] })
  await app.scroll()
  await expect.poll(() => shop.sent(path)).toHaveLength(2)
  await app.tab('差评(1)').click()
  await expect(app.text('外箱压坏')).toBeVisible()
  answer()
  await app.settled()
  await expect(cards(app)).toHaveCount(1)
  expect(shop.sent(path)).toEqual([
    { page: '1', limit: '20', type: '0' },
    { page: '2', limit: '20', type: '0' },
    { page: '1', limit: '20', type: '3' },
  ])
  expect(shop.sent(/reply\/config/)).toHaveLength(1)
})

test('a page without its keys says so and leaves', async ({ app, shop }) => {
  for (const address of [ROUTES.reviewList, `${ROUTES.reviewForm}?unique=a`]) {
    await app.open(address, { as })
    await app.expectToast('缺少参数')
    await app.expectRoute(ROUTES.home)
  }
  // Neither round may reach the shop: the list lacks its product_id, and the form has unique but
  // no uni.
  expect(shop.sent(/reply\/|order\/product/)).toEqual([])
})

test('the form works without its line, holds eight pictures and survives a refusal', async ({
  app,
  shop,
}) => {
  const { unique } = orderByNumber(shop, ORDERS.toReview).cartInfo[0]!
  shop.spoil('order/product', { refuse: '商品不存在' })
  await app.open(`${ROUTES.reviewForm}?unique=${unique}&uni=${ORDERS.toReview}`, { as })
  await app.button('提交').click()
  await app.expectToast('请填写你对宝贝的心得！')

  await addPictures(app, 7)
  await expect(app.button(/删除图片/)).toHaveCount(7)
  // Seven and three make ten, of which eight are kept, and the upload button goes. Removing one
  // leaves the seven sent below.
  await addPictures(app, 3)
  await expect(app.button('上传图片')).toBeHidden()
  await app.button('删除图片1').click()
  // An untouched comment was turned down above, yet two spaces are accepted and sent as they are.
  await app.screen.getByRole('textbox').fill('  ')
  shop.spoil('order/comment', { data: { to_lottery: true } })
  // The later entry goes first and is used up by one request, so the first submission is refused
  // and the second gets the lottery answer.
  shop.spoil('order/comment', { refuse: '请稍后再试', times: 1 })
  await app.button('提交').click()
  await app.expectToast('请稍后再试')

  await app.button('提交').click()
  expect(await app.expectRoute('pages/trade/goods_comment_con/lottery_comment')).toEqual({
    type: '4',
    order_id: ORDERS.toReview,
  })
  const [first, second] = shop.sent('order/comment')
  // Equal bodies prove that the refusal cost neither text, score nor pictures.
  expect(second).toEqual(first)
  expect(second).toMatchObject({ comment: '  ', reply_score: 3, pics: { length: 7 } })
})

test('replies and answers have likes of their own, and failures change nothing', async ({ app, shop }) => {
  const review = reviewsOf(shop, GOODS.apple)[0]!
  const followUp = review.answers[1]!.followUp!
  await app.open(`${ROUTES.review}?id=${review.id}`, { as })
  await expect(app.text('商家', { exact: true })).toHaveCount(2)
  const like = app.screen.locator('article article').getByRole('button', { name: '点赞' })

  // The pattern fits praise and un_praise alike, but one use spends it on the first click. That
  // failure shows no toast and leaves the count at 0, from which the loop goes to 1 and back.
  shop.spoil(/praise/, { refuse: '操作太频繁', times: 1 })
  await like.click()
  await app.expectNoToast()
  for (const count of ['1', '0']) {
    await like.click()
    await expect(like).toHaveText(count)
  }
  await app.expectToast('已取消点赞')
  expect(shop.sent(`reply/praise/${followUp.id}`)).toHaveLength(2)
  expect(shop.sent(`reply/un_praise/${followUp.id}`)).toHaveLength(1)

  await app.button('说说你的看法吧～').click()
  const field = app.dialog.getByRole('textbox')
  await expect(field).toBeFocused()
  await app.back()
  await app.button('说说你的看法吧～').click()
  await expect(field).toBeFocused()
  await field.fill('  ')
  await app.button('发送').click()
  await app.expectToast('说点什么呗')
  shop.spoil(`reply/comment/${review.id}`, { refuse: '请稍后再试' })
  await field.fill(' 同问 ')
  await app.button('发送').click()
  await app.expectToast('请稍后再试')
  await expect(field).toHaveValue(' 同问 ')
  await expect(app.text('2条回复')).toBeVisible()
  // Listing and posting share this path. Two entries mean that the blank text was stopped in the
  // page, and that the refused one didn't load the list again.
  expect(shop.sent(`reply/comment/${review.id}`)).toEqual([
    { page: '1', limit: '200' },
    { content: ' 同问 ' },
  ])
})
