/*
 * Drives the product detail page in a browser against a demo shop, and checks both what the screen
 * shows and which requests reached the shop. A test typically prepares the shop through its state,
 * or through spoil and hold, opens the product, acts through app, and then reads toasts, routes
 * and shop.sent. Preparation has to precede the opening or reload it is meant to affect, because
 * the page asks for its data then. hold returns a function that lets the answer go, which fixes
 * the order of competing events.
 */
import type { Locator } from '@playwright/test'
import { ACCOUNTS } from '#demo/account/users/state'
import { favouritesOf } from '#demo/catalogue/goods/history'
import { detailRecord } from '#demo/catalogue/goods/records'
import { GOODS, productById } from '#demo/catalogue/goods/state'
import { CLIP } from '#demo/clip/routes'
import { site } from '#demo/content/site/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { offerCart } from '../../support/goodsList'
import { expectCleanScreen } from '../../support/pages'
import { OFFERS, openProduct, price } from '../../support/product'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const swipeLeft = (app: App, target: Locator) => app.swipe(target, [340, 200], [40, 200])

test('collects, takes a coupon, copies the link and makes a poster', async ({ app, page, shop }) => {
  const { uid } = ACCOUNTS.newcomer
  await openProduct(app, `${GOODS.plain}&spid=9`, { as: 'newcomer' })
  // Two quick taps must end as a single collect request; if the second counted as a toggle, the
  // favourite would be gone again.
  await app.doubleTap(app.button('收藏'))
  await app.expectToast('收藏成功')
  expect(shop.sent(/^collect/)).toEqual([{ id: GOODS.plain, category: 'product' }])
  expect(favouritesOf(shop, uid)).toContain(GOODS.plain)

  await app.button('查看').click()
  await app.button('立即领取').first().click()
  await app.expectToast('领取成功')
  await app.button('去使用').click()

  await app.button('分享商品').click()
  await app.button('微信好友').click()
  // Sharing with a friend takes the current address and appends the sharer's uid, so spid occurs
  // twice. The copied link below is built from the id alone and carries just the sharer's spid.
  await expect(app.dialog).toContainText(`/${ROUTES.product}?id=${GOODS.plain}&spid=9&spid=${uid}`)
  await app.button('模拟失败').click()
  await app.expectToast('分享失败')
  await app.button('复制链接').click()
  await app.expectToast('链接已复制')
  const copied = await app.copied()
  expect(copied).toBe(shop.url(`/${ROUTES.product}?id=${GOODS.plain}&spid=${uid}`))

  await app.button('分享商品').click()
  await app.button('海报分享').click()
  await expect(page.getByAltText('商品海报')).toHaveJSProperty('naturalHeight', 1300)
  await app.button('关闭').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // A fresh opening shows what the shop has kept: the favourite is still pressed, and the one
  // coupon taken above offers 去使用.
  await openProduct(app, GOODS.plain)
  await expect(app.button('收藏')).toHaveAttribute('aria-pressed', 'true')
  await app.button('查看').click()
  await expect(app.button('去使用')).toHaveCount(1)
})

test('a touch on the progress bar moves the video on, and only a pause closes it', async ({
  app,
  page,
  shop,
}) => {
  const product = productById(shop, GOODS.plain)
  product.content = { slider_image: [product.image], video_link: CLIP, description: '' }
  await openProduct(app, GOODS.plain)
  await app.tap('播放视频')
  const video = app.screen.locator('video')
  // The callback runs in the browser and can't see the test's variables, so the time is passed as
  // an argument and arrives there as from.
  const isPlayingPast = (time: number) =>
    video.evaluate((player: HTMLVideoElement, from) => !player.paused && player.currentTime > from, time)
  await expect.poll(() => isPlayingPast(0)).toBe(true)
  // The point is given in page coordinates, so it meets the progress bar only while the viewport
  // and the video's place in the layout stay as they are.
  await page.touchscreen.tap(300, 353)
  await expect.poll(() => isPlayingPast(3)).toBe(true)
  await video.evaluate((player: HTMLVideoElement) => player.pause())
  await expect(app.button('播放视频')).toBeVisible()
})

test('a favourite outlasts a reload that was asked for before it', async ({ app, shop }) => {
  const { uid } = ACCOUNTS.newcomer
  const isCollected = () => app.button('收藏').getAttribute('aria-pressed')
  await openProduct(app, GOODS.plain, { as: 'newcomer' })
  // Recorded before the tap, this reply still says that the product is no favourite. It plays the
  // outdated answer that arrives late.
  const before = detailRecord(shop, uid, productById(shop, GOODS.plain))
  const answer = hold(shop, `product/detail/${GOODS.plain}`, { data: before })
  await app.turn('hidden')
  await app.turn('visible')
  // The second request must be on its way before the tap. Otherwise the reload could start after
  // the favourite was set, and nothing would compete.
  await expect.poll(() => shop.sent(`product/detail/${GOODS.plain}`)).toHaveLength(2)
  await app.tap('收藏')
  await expect.poll(isCollected).toBe('true')
  answer()
  await app.settled()
  // Read once, after the late answer has been dealt with; a retrying check could pass before that
  // answer had its effect.
  expect(await isCollected()).toBe('true')
})

test('a poster can be enlarged and saved', async ({ app, page }) => {
  await openProduct(app, GOODS.plain)
  await app.tap('分享商品', '海报分享', '预览海报')
  const enlarged = page.locator('.van-image-preview img')
  await expect(enlarged).toHaveJSProperty('naturalHeight', 1300)
  // Going back closes the enlarged picture alone; the poster's dialog stays, since its save button
  // is used next.
  await app.back()
  await expect(enlarged).toBeHidden()

  // Listening starts before the click, as a download that began earlier would be missed. The
  // promise is awaited afterwards.
  const download = page.waitForEvent('download')
  await app.button('保存海报').click()
  expect((await download).suggestedFilename()).toMatch(/\.jpg$/)
  await app.expectToast('保存成功')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a coupon is taken once, however often its button is tapped', async ({ app, shop }) => {
  await openProduct(app, GOODS.plain, { as: 'newcomer' })
  const release = hold(shop, 'coupon/receive')
  await app.button('查看').click()
  await app.doubleTap(app.button('立即领取').first())
  await app.tapAgain('立即领取')
  release()
  await app.button('立即领取').first().click()
  await expect(app.button('去使用')).toHaveCount(2)
  // The taps on the first coupon made while its answer was held count as one request, and the
  // click after the release, which takes another coupon, as the second.
  expect(shop.sent('coupon/receive')).toHaveLength(2)
})

test("a card's benefits ask a guest to sign on, who may decline and still look", async ({ app }) => {
  await app.open(`${ROUTES.product}?id=${GOODS.cardItem}`)
  await app.expectRoute(ROUTES.login)
  await app.back()
  // Waiting here gives a repeated redirect the time to happen, so the route check proves that the
  // guest may stay.
  await app.settled()
  await app.expectRoute(ROUTES.product)
  await app.button('立即购买').click()
  await app.expectRoute(ROUTES.login)
})

test('a poster that cannot be made leaves no mask behind', async ({ app, page, shop }) => {
  await openProduct(app, GOODS.plain, { as: 'shopper' })
  // This has to follow the opening, because a newly loaded document would bring its own untouched
  // prototype. Without a canvas context the page can't draw, and the next line makes the shop
  // refuse the code as well.
  await page.evaluate(() => (HTMLCanvasElement.prototype.getContext = () => null))
  shop.spoil(/^product\/code/, { refuse: '失败' })
  await app.button('分享商品').click()
  await app.button('海报分享').click()
  await app.expectToast('海报二维码生成失败！')
  expect(shop.sent(/^product\/code/)).toHaveLength(1)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('swiping SKU pictures, in the carousel or the viewer, chooses the SKU', async ({ app, shop }) => {
  await openProduct(app, GOODS.service)
  await app.button('查看5次').click()
  await swipeLeft(app, app.screen.locator('.product-swiper .van-swipe__track'))
  await expect(app.text('服务次数: 10次')).toBeVisible()
  await expect(price(app)).toContainText(/到手价\s*￥104\.00/)

  await app.button('查看第2张图片').click()
  await expect(app.dialog).toContainText('2 / 2')
  // Counted right before the swipe, so that exactly one further offers request can be put down to
  // it. The viewer stands at 2 of 2, and swiping on wraps round to the first picture, whose SKU
  // brings the price from 104.00 to 54.00.
  const asked = shop.sent(OFFERS).length
  await swipeLeft(app, app.dialog.locator('.van-swipe__track'))
  await expect(price(app)).toContainText(/到手价\s*￥54\.00/)
  expect(shop.sent(OFFERS)).toHaveLength(asked + 1)
})

test('plays the video, follows the first picture, and cleans the description', async ({
  app,
  page,
  shop,
}) => {
  site(shop).productDesign.pictureConfig = 1
  const reply = detailRecord(shop, 0, productById(shop, GOODS.plain))
  const wide = `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600"/>`
  Object.assign(reply.storeInfo, {
    slider_image: [wide],
    video_link: 'data:video/mp4,',
    description: `<IMG alt="图" src='${wide}' onload="document.title='attacked'">`,
  })
  shop.spoil(`product/detail/${GOODS.plain}`, { data: reply })
  await openProduct(app, GOODS.plain)

  // The picture measures 800 by 600, so the frame must be 600 / 800 = 0.75 of its width high: 300
  // for a width of 400. A missing box has no height and fails the check.
  const frame = await app.screen.locator('.product-swiper').boundingBox()
  expect(frame?.height).toBeCloseTo((frame?.width ?? 0) * 0.75)
  await app.button('播放视频').click()
  // The video's data is empty and can't play, so the pause event is sent by hand.
  await app.screen.locator('video').dispatchEvent('pause')
  await expect(app.button('播放视频')).toBeVisible()

  // The description's upper-case IMG must come out styled and without its onload. Had the handler
  // run, the title would read 'attacked' instead of the shortened product name. exact keeps the
  // single character from matching longer alternative texts.
  await expect(page.getByAltText('图', { exact: true })).toHaveCSS('float', 'left')
  await expect(page.getByAltText('图', { exact: true })).not.toHaveAttribute('onload')
  await expect(page).toHaveTitle('眉县徐香猕猴桃 12枚...')
})

test('stays covered until the price is known, and a failure lifts the cover', async ({ app, shop }) => {
  const release = hold(shop, OFFERS, { refuse: '优惠查询失败' })
  await app.open(`${ROUTES.product}?id=${GOODS.flashSale}`)
  // toBeHidden also passes for an element that doesn't exist, so the price must first be attached
  // for the next check to mean that it is covered.
  await expect(price(app)).toBeAttached()
  await expect(price(app)).toBeHidden()
  // A trial click checks that the button could be clicked but doesn't click: the way back stays
  // open under the cover.
  await app.button('返回').click({ trial: true })
  release()
  await app.expectToast('优惠查询失败')
  await expect(price(app)).toBeVisible()
  await expect(price(app)).toHaveText('￥45.90')
})

test('lives on the barest replies, and leaves when the product cannot be had', async ({ app, shop }) => {
  shop.spoil(/^(product|marketing|store_list|user$|cart)/, { data: null })
  const storeInfo = { id: '5', store_name: '散装糖', price: 3, stock: '7' }
  // Registered later, this reply wins over the general null above, but just once. The first
  // opening gets the bare product; the second falls back to null and ends on the home page.
  shop.spoil('product/detail/5', { data: { storeInfo }, times: 1 })
  await openProduct(app, 5, { as: 'shopper' })
  await expect(price(app)).toHaveText('￥3.00')
  await expectCleanScreen(app)

  await app.open(`${ROUTES.product}?id=5`)
  await app.expectToast('系统错误')
  await app.expectRoute(ROUTES.home)
})

test('a product that cannot be loaded anew stays, with the popup over it', async ({ app, shop }) => {
  offerCart(shop)
  await openProduct(app, GOODS.minimumOfTwo, { as: 'shopper' })
  await app.tap('加入购物车')
  await app.dialog.getByText('30枚').click()
  await app.settled()
  // Set after the first load and limited to one use, the refusal hits the reload caused by hiding
  // and showing the page. The chosen SKU must survive it, as 确定 still adds to the cart.
  shop.spoil(`product/detail/${GOODS.minimumOfTwo}`, { refuse: '服务繁忙', times: 1 })
  await app.turn('hidden')
  await app.turn('visible')
  await app.expectToast('服务繁忙')
  await app.tap('确定')
  await app.expectToast('添加购物车成功')
})

test('follows the design switches', async ({ app, shop }) => {
  // The zeros switch parts of the page off, while the lists choose which entries remain; the
  // checks below cover both.
  Object.assign(site(shop).productDesign, {
    ...{ openShare: 0, showSvip: 0, showReply: 0, showMatch: 0, showRecommend: 0, showCart: 0 },
    ...{ isOpen: [1], showService: [3], menuList: [1, 4], navList: [3, 1], spreadScope: 2 },
  })
  await openProduct(app, GOODS.manySkus, { as: 'shopper' })
  await expect(app.text(/SVIP会员|好评率|搭配购|优品推荐|库存|坏单包赔/)).toHaveCount(0)
  await expect(app.button('分享商品')).toBeHidden()
  // A list of texts fixes number and order too, so an additional cart button would fail here.
  await expect(app.screen.locator('.bottom-bar button')).toHaveText(['分享', '收藏', '立即购买'])

  await app.button('菜单').click()
  const menu = app.screen.getByRole('navigation')
  await expect(menu.getByRole('button')).toHaveText(['搜索', '个人中心'])
  await app.scroll(200)
  await expect(menu).toBeHidden()

  await app.button(/最高可赚/).click()
  await app.expectRoute('pages/distribution/distributor/apply')
})

test('a review card asks a guest to sign on, and its block opens the list', async ({ app }) => {
  await openProduct(app, GOODS.manySkus)
  await app.screen.locator('.review').first().click()
  await app.expectRoute(ROUTES.login)
  await app.back()
  await app.text('好评率').click()
  expect(await app.expectRoute(ROUTES.reviewList)).toEqual({
    product_id: String(GOODS.manySkus),
  })
})
