/*
 * Checks how pages are stacked, kept, covered and removed while the user moves by tabs, links, the
 * back button, dragging and typed addresses. The first test is one long journey whose steps each
 * start from the stack the previous one left, so they cannot be reordered or run alone. It counts
 * the page frames in the document to tell which pages are still alive, and compares routes,
 * queries and scroll positions to tell whether they kept their state.
 */
import { GOODS } from '#demo/goods/state'
import { DETAILS } from '../support/product'
import { signOn } from '../support/signOn'
import { expect, test } from '../support/test'

const HOME = 'pages/index/index'

test('pages keep their state, scroll and address through every kind of move', async ({ app, page, shop }) => {
  // Reads the scroller of the page on show, not of those kept beneath it.
  const scrollTop = () => app.screen.locator('.page-scroller').evaluate((scroller) => scroller.scrollTop)
  const livePages = page.locator('.page-frame')

  await test.step('a tab is kept while another shows', async () => {
    await app.open(`/${HOME}`)
    await app.settled()
    await app.scroll(400)
    await app.button('分类').click()
    await app.expectRoute('pages/goods_cate/goods_cate')
    await app.button('首页').last().click()
    await app.expectRoute(HOME)
    expect(await scrollTop()).toBe(400)
    // Still one request after leaving and returning: the tab was kept, not built again.
    expect(shop.sent('diy/get_diy/0')).toHaveLength(1)
  })

  await test.step('one route is stacked twice, each with its own query', async () => {
    await app.doubleTap(app.text('赣南脐橙').last())
    expect(await app.expectRoute(DETAILS)).toMatchObject({ id: `${GOODS.orange}` })
    // Home, the category tab and one product make three; a double tap that opened the product
    // twice would make four.
    await expect(livePages).toHaveCount(3)
    const other = app.text('红颜草莓').last()
    await other.scrollIntoViewIfNeeded()
    // The position is read only after scrolling and loading have come to rest, since it must match
    // exactly on the way back.
    await app.settled()
    const left = await scrollTop()
    await other.click()
    await expect(livePages).toHaveCount(4)
    expect(await app.expectRoute(DETAILS)).toMatchObject({ id: `${GOODS.strawberry}` })
    expect(await scrollTop()).toBe(0)

    await app.button('分享商品').click()
    await expect(app.dialog).toBeVisible()
    // Back closes the open share dialog first and leaves the product page beneath it in place.
    await app.back()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    expect(await app.expectRoute(DETAILS)).toMatchObject({ id: `${GOODS.strawberry}` })

    await app.back()
    expect(await app.expectRoute(DETAILS)).toMatchObject({ id: `${GOODS.orange}` })
    expect(await scrollTop()).toBe(left)
  })

  await test.step('a covered page is out of reach, and signing on relaunches it alone', async () => {
    await app.button('收藏').click()
    await app.expectRoute('pages/mine/login/index')
    await expect(app.button('立即购买')).toHaveCount(0)
    await signOn(app)
    expect(await app.expectRoute(DETAILS)).toMatchObject({ id: `${GOODS.orange}` })
    await expect(livePages).toHaveCount(1)
  })

  await test.step('the cashier replaces the checkout', async () => {
    await app.button('立即购买').click()
    await app.dialog.getByRole('button', { name: '确定' }).click()
    await app.expectRoute('pages/trade/order_confirm/index')
    await app.settled()
    await app.button('提交订单').click()
    await app.expectRoute('pages/trade/cashier/index')
    // The product and the cashier remain. The checkout is gone from the stack, so the next back
    // lands on the product.
    await expect(livePages).toHaveCount(2)
    await app.back()
    await app.expectRoute(DETAILS)
  })

  await test.step('back leads home from the only page, and from there out of the app', async () => {
    await app.back()
    await app.expectRoute(HOME)
    // The timer lets evaluate return before history moves; leaving the document during the call
    // could make it fail.
    await page.evaluate(() => void setTimeout(() => history.back()))
    await expect(page).not.toHaveURL(/#\/pages/)
  })
})

test('a mouse pulls a page down, and the end of the drag is no tap', async ({ app, page, shop }) => {
  await app.open('/pages/trade/goods_list/index')
  await app.settled()
  await page.mouse.move(100, 240)
  await page.mouse.down()
  await page.mouse.move(100, 380, { steps: 4 })
  await page.mouse.up()
  // The first load and the refresh from the pull give two requests.
  await expect.poll(() => shop.sent('products')).toHaveLength(2)
  // The button was released over the list, so a click taken from the drag would have opened
  // another page.
  await app.expectRoute('pages/trade/goods_list/index')
})

test('a typed address shows its page alone; an unknown one changes nothing; an unbuilt one has a way back', async ({
  app,
  page,
}) => {
  await app.open(`/${HOME}`)
  // Setting the hash stands for typing an address, bypassing the app's own navigation.
  await page.evaluate(() => (location.hash = '/pages/nowhere/index'))
  await expect(page).toHaveURL(/#\/pages\/index\/index$/)

  await page.evaluate(() => (location.hash = '/pages/merchant/inventory/add'))
  await expect(app.screen.getByRole('heading')).toHaveText('新增盘点')
  await expect(page.locator('.page-frame')).toHaveCount(1)
  await app.button('返回上一页').click()
  await app.expectRoute(HOME)
})
