/*
 * Publishes designs made of activity blocks in the demo shop and checks how the pages draw them,
 * which rows they ask for and where their cards lead. A design, and the flash-sale slots behind
 * it, must be in place before the page that reads it is opened. flashSales(shop).slots is replaced
 * by a function, so a test can change the running sale between two requests. shop.sent then tells
 * how often and with which limits a block asked, while page.clock moves the page's time without
 * moving the shop's.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { activityBlock, rankingBlock } from '#demo/content/designs/activityBlocks'
import { activityGallery } from '#demo/content/designs/gallery/activities'
import { DESIGN } from '#demo/content/designs/ids'
import { choice, num } from '#demo/content/designs/settings'
import { galleryBlocks, publishDesign } from '#demo/content/designs/state'
import { HOUR, now } from '#demo/core/clock'
import type { Shop } from '#demo/core/shop'
import { flashSales, type FlashSlot } from '#demo/marketing/activities/state'
import { couponPopups } from '#demo/marketing/coupons/routes'
import { COUPONS, heldCoupons } from '#demo/marketing/coupons/state'
import { blockOf } from '../../support/designs'
import { hold } from '../../support/gates'
import { expectCleanScreen } from '../../support/pages'
import { ROUTES } from '../../support/routes'
import { signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

/** Makes the home page of the gallery's first block of each name. */
const publishFromGallery = (shop: Shop, ...names: string[]) =>
  publishDesign(
    shop,
    DESIGN.home,
    names.map((name) => activityGallery(shop).find((block) => block.name === name)!),
  )

test('a guest signs on for a coupon, gets both popups, and finds it received after a restart', async ({
  app,
  shop,
}) => {
  const receiveButton = () => blockOf(app, 'coupon').getByRole('button').first()
  couponPopups(shop).today = [COUPONS.bigOrder]
  const welcome = { coupon_title: '新人礼', coupon_type: 1, coupon_price: '8.00', coupon_time: 7 }
  shop.spoil('v2/new_coupon', { data: { show: true, list: [welcome] } })
  await app.open(ROUTES.home)
  await receiveButton().click()
  await signOn(app, ACCOUNTS.newcomer)

  // The popups wait for each other: the day's coupon comes first, and the newcomer's gift appears
  // once it is closed.
  await expect(app.dialog).toContainText('囤货满299减40')
  await app.button('关闭').click()
  await expect(app.dialog).toContainText('新人礼')
  await app.button('关闭').last().click()

  shop.spoil('coupon/receive', { refuse: '服务繁忙', times: 1 })
  await receiveButton().click()
  await app.expectToast('服务繁忙')
  await app.doubleTap(receiveButton())
  await app.expectToast('领取成功')
  await expect(receiveButton()).toHaveText('已领取')
  // One request was refused and one succeeded, so the double tap added a single request.
  expect(shop.sent('coupon/receive')).toHaveLength(2)
  expect(heldCoupons(shop, ACCOUNTS.newcomer.uid).map(({ issue }) => issue.id)).toContain(COUPONS.everything)

  // Opened afresh, the page has to learn from the shop that the coupon is held; nothing from the
  // earlier screen can supply it.
  await app.open(ROUTES.home)
  await expect(receiveButton()).toHaveText('已领取')
  await expect(receiveButton()).toBeDisabled()

  const next = blockOf(app, 'coupon').getByRole('button').nth(1)
  // After the refusal above the coupon could still be taken. When the answer is lost, the error
  // toast appears as well, but the button ends at 已领取.
  shop.spoil('coupon/receive', { lost: true, times: 1 })
  await next.click()
  await app.expectToast('系统错误')
  await expect(next).toHaveText('已领取')
})

// The same gallery is published to three pages. They differ in the number of countdowns: four on
// home and special, none on official, while the coupon blocks number five throughout.
for (const [page, id, url, flashSaleBlocks] of [
  ['home', DESIGN.home, ROUTES.home, 4],
  ['special', DESIGN.gallery, `${ROUTES.special}?id=${DESIGN.gallery}`, 4],
  ['official', DESIGN.official, ROUTES.official, 0],
] as const) {
  test(`the ${page} page draws its share of the gallery`, async ({ app, shop }) => {
    test.slow(true, 'Every block in every style is drawn at once.')
    publishDesign(shop, id, galleryBlocks(shop))
    await app.open(url, { as: 'shopper' })
    // Drawing the whole gallery may outlast the usual limit of a check, so this wait has its own
    // of 60 seconds, and the counts are taken after it.
    await blockOf(app, 'articleList').waitFor({ state: 'attached', timeout: 60_000 })
    await app.settled()
    await expect(blockOf(app, 'articleList')).toContainText('凌晨四点的丹东')
    await expect(app.screen.getByRole('timer')).toHaveCount(flashSaleBlocks)
    await expect(app.screen.locator('[data-block=coupon]')).toHaveCount(5)
    await expectCleanScreen(app)
  })
}

test('each card leads to its activity, and a bargain only says that it has ended', async ({ app, shop }) => {
  // now() is called anew whenever the slots are read, so this sale is always just starting and
  // can't run out during the test.
  flashSales(shop).slots = () => [{ id: 7, start: now(), stop: now() + HOUR, offers: { strawberry: 60 } }]
  publishFromGallery(shop, 'seckill', 'combination', 'presale', 'pointsMall', 'newVip', 'ranking', 'bargain')
  await app.open(ROUTES.home)

  // A row names the block, the text to tap, the route and the exact query expected there. The loop
  // returns to the home page each time, since the next row starts from it.
  for (const [name, text, route, query] of [
    ['seckill', '去抢购', ROUTES.activity, { id: '901', type: '1', time_id: '7' }],
    ['combination', '去拼团', ROUTES.activity, { id: '902', type: '3' }],
    ['presale', '进行中', ROUTES.activity, { id: `${GOODS.presale}`, type: '6' }],
    ['pointsMall', '积分+', ROUTES.activity, { id: `${GOODS.pointsItem}`, type: '4' }],
    ['pointsMall', '更多', ROUTES.pointsMall, {}],
    ['newVip', '鲜鸡蛋', ROUTES.activity, { id: expect.any(String), type: '7' }],
    ['newVip', '一键领取', ROUTES.login, {}],
    ['ranking', '销量榜', ROUTES.ranking, {}],
  ] as const) {
    await blockOf(app, name).getByText(text).first().click()
    expect(await app.expectRoute(route)).toEqual(query)
    await app.back()
    await app.expectRoute(ROUTES.home)
  }
  await app.text('参与砍价').first().click()
  await app.expectToast('该功能已下线')

  // The rows were asked for once, although the loop came back to the home page eight times.
  expect(shop.sent('seckill/list/7')).toEqual([{ page: '1', limit: '2', type: 'index' }])
  expect(shop.sent('presale/list')).toEqual([{ page: '1', limit: '2', time_type: '0' }])
  // ¥8, ¥10 and ¥40; the discount of 8.5折 is no amount.
  await expect(blockOf(app, 'newVip')).toContainText('¥58')
})

test('a flash sale rests while covered, moves on to the next slot, and keeps no goods of an ended one', async ({
  app,
  shop,
  page,
}) => {
  const run = (id: number, hours: number, offers: FlashSlot['offers']) => {
    // Start and stop are fixed when run is called, not when the slots are read, so the sale really
    // does come to an end.
    const slot = { id, start: now(), stop: now() + hours * HOUR, offers }
    flashSales(shop).slots = () => [slot]
  }
  publishDesign(shop, DESIGN.home, [activityBlock(shop, 'seckill', { numberConfig: num(150) })])
  run(1, 28, { strawberry: 60 })
  // The clock must be installed before the page opens, so that the page's timers and dates run on
  // it from the start.
  await page.clock.install()
  await app.open(ROUTES.home)
  // Hours aren't split into days: 28 hours show as 28:00:00 or, a second later, 27:59:59.
  await expect(app.screen.getByRole('timer')).toHaveText(/^2[78]:\d\d:\d\d$/)
  // The block is set to 150 goods, but the request asks for no more than 100.
  expect(shop.sent('seckill/list/1')[0]).toMatchObject({ limit: '100' })

  await app.text('红颜草莓').click()
  await app.expectRoute(ROUTES.activity)
  await app.button('单独购买').waitFor()
  await app.settled()
  run(2, 40, { beef: 70 })
  // 29 hours take the page past the end of the 28-hour sale while the activity covers the home
  // page. The index count must stay at one until the home page is shown again.
  await page.clock.fastForward('29:00:00')
  await app.settled()
  expect(shop.sent('seckill/index')).toHaveLength(1)

  await app.back()
  await app.text('眼肉牛排').click()
  expect(await app.expectRoute(ROUTES.activity)).toMatchObject({ time_id: '2' })
  await expect(app.screen).toContainText(/秒杀价\s*￥55\.30/)
  await app.back()
  await expect(app.text('眼肉牛排')).toBeVisible()
  await app.settled()

  // The phone's clock is ahead.
  const asked = shop.sent('seckill/index').length
  // The page is now 29 + 12 = 41 hours ahead, past the 40 hours of slot 2, while for the shop
  // hardly any time has gone by and the slot still runs. The page asks once more and gets a sale
  // that is over by its own clock; exactly one request shows that it doesn't ask in a rush.
  await page.clock.fastForward('12:00:00')
  await expect.poll(() => shop.sent('seckill/index')).toHaveLength(asked + 1)
  await app.settled()
  // With 60 hours this slot is still running on a page that is 41 hours ahead. Its list is
  // refused, so the block must end up empty without a toast, and the beef of slot 2 may not
  // linger.
  run(3, 60, { milk: 80 })
  shop.spoil('seckill/list/3', { refuse: '服务繁忙' })
  await page.clock.runFor(5000)
  await expect.poll(() => shop.sent('seckill/list/3')).not.toEqual([])
  await app.expectNoToast()
  await expect(blockOf(app, 'seckill')).toHaveText('')
})

test('a start asks for the flash sale of the last one, and shows the current one', async ({ app, shop }) => {
  const run = (id: number, offers: FlashSlot['offers']) => {
    flashSales(shop).slots = () => [{ id, start: now(), stop: now() + HOUR, offers }]
  }
  publishDesign(shop, DESIGN.home, [activityBlock(shop, 'seckill', {})])
  const asked = () => [1, 2].map((id) => shop.sent(`seckill/list/${id}`).length)

  run(1, { strawberry: 60 })
  // The slot asked for at the start is also the one the shop names, so each start costs one list
  // request and not two.
  for (const calls of [1, 2, 3]) {
    await app.open('')
    await expect(app.text('红颜草莓')).toBeVisible()
    expect(asked()).toEqual([calls, 0])
  }

  run(2, { beef: 70 })
  for (const calls of [1, 2]) {
    await app.open('')
    await expect(app.text('眼肉牛排')).toBeVisible()
    await expect(app.text('红颜草莓')).toBeHidden()
    // The first start after the change still asks for slot 1, the fourth request for it, and then
    // for slot 2, giving [4, 1]. The second start already begins with slot 2 and gives [4, 2].
    expect(asked()).toEqual([4, calls])
  }
})

test('no block moves the page when its rows arrive late', async ({ app, shop }) => {
  // Without the unlimited count, later matching requests would get through, and some blocks would
  // have their rows before the first measurement.
  const release = hold(shop, /^(seckill|combination|pink|v2\/coupons|diy\/product_rank)/, { times: Infinity })
  await app.open(ROUTES.home)
  await expect(blockOf(app, 'promotionList')).toContainText('精选')
  await expect(app.screen.locator('[data-block] .waiting'), 'boxes below the screen are filled').toHaveCount(
    0,
  )
  const top = async () => (await blockOf(app, 'promotionList').locator('> *').first().boundingBox())!.y
  const before = await top()

  release()
  // The countdown label shows that rows have arrived; measuring earlier would compare the waiting
  // page with itself.
  await expect(app.text('距离结束')).toBeVisible()
  await app.settled()
  // Zero digits allow a difference of less than half a pixel.
  expect(await top()).toBeCloseTo(before, 0)
})

test('short, empty, gappy and refused lists leave what each block should', async ({ app, shop }) => {
  const goods = { store_name: '脐橙', price: 9, ot_price: 12 }
  shop.spoil('diy/product_rank', { data: { sales: [null, goods], star: [], collect: [goods, goods] } })
  // With no slot and an index of -1 there is nothing to ask a list for, which the last check
  // confirms.
  shop.spoil('seckill/index', { data: { seckillTime: [], seckillTimeIndex: -1 } })
  shop.spoil('diy/newcomer_list', { data: { newcomer_integral: [] } })
  shop.spoil(/presale\/list|store_integral/, { data: null })
  shop.spoil('bargain/list', { data: [null, { title: '冰糖橙', price: 9 }] })
  shop.spoil('combination/list', { refuse: '拼团已暂停' })
  const emptied = ['seckill', 'newVip', 'presale', 'combination']
  const others = activityGallery(shop).filter(({ name }) =>
    [...emptied, 'pointsMall', 'bargain'].includes(name),
  )
  publishDesign(shop, DESIGN.home, [rankingBlock(shop, 1), ...others])
  await app.open(ROUTES.home)

  await app.expectToast('拼团已暂停')
  // star is empty and loses its heading. The null in sales is skipped, so one row there and two in
  // collect make the three list items.
  await expect(blockOf(app, 'ranking').locator('h3')).toHaveText(['销量榜', '收藏榜'])
  await expect(blockOf(app, 'ranking').getByRole('listitem')).toHaveCount(3)
  await expect(blockOf(app, 'pointsMall')).toHaveText('更多')
  await expect(blockOf(app, 'bargain')).toContainText('冰糖橙')
  await app.settled()
  // The block's own element remains in the page but may hold nothing, not even a heading or a
  // waiting box.
  for (const name of emptied) await expect(blockOf(app, name).locator('*')).toHaveCount(0)
  expect(shop.sent(/^seckill\/list/)).toEqual([])
})

test('a block without any settings still asks for rows and shows them whole', async ({ app, shop }) => {
  const shown = {
    seckill: /限时秒杀.*距离结束.*草莓.*秒杀价/,
    combination: /人团.*拼团价/,
    presale: /预售:/,
    pointsMall: /积分\+/,
    newVip: /专属优惠券.*新人商品专区/,
    userInfor: /积分.*浏览/,
    articleList: /凌晨四点的丹东/,
  }
  flashSales(shop).slots = () => [{ id: 7, start: now(), stop: now() + HOUR, offers: { strawberry: 60 } }]
  // The keys serve twice: they name the blocks to publish, here without settings, and pair each
  // with the text it must show. Every pattern also fixes the order of its parts.
  const blocks = Object.keys(shown).map((name) => ({ name }))
  publishDesign(shop, DESIGN.home, blocks)
  await app.open(ROUTES.home, { as: 'shopper' })

  for (const [name, text] of Object.entries(shown)) await expect(blockOf(app, name)).toContainText(text)
  expect(shop.sent('combination/list')).toEqual([{ page: '1', limit: '6' }])
  await expectCleanScreen(app)
})

test('the user card invites a guest, then shows the level and leads to the counters’ pages', async ({
  app,
  shop,
}) => {
  publishFromGallery(shop, 'userInfor', 'articleList')
  await app.open(ROUTES.home)
  await app.button('请点击登录').click()
  // For a guest, neither the user's data nor the articles are asked for; both blocks fill after
  // signing on.
  expect(shop.sent(/user_info|level|article/)).toEqual([])
  await signOn(app)

  await expect(blockOf(app, 'userInfor')).toContainText(/小满\s*银卡会员\s*1280\/2000/)
  await expect(blockOf(app, 'userInfor').getByRole('button')).toContainText([
    '积分',
    '余额',
    '优惠券',
    '收藏',
    '浏览',
  ])
  await app.button(/余额/).click()
  await app.expectRoute(ROUTES.account)
  await expect(app.screen).toContainText(/总资产\(元\)\s*500\.00/)
  await app.back()
  await app.text('凌晨四点的丹东').click()
  expect(await app.expectRoute(ROUTES.article)).toEqual({ id: '2' })
})

test('the floating button follows a drag within its band, and opens the chat or its link', async ({
  app,
  shop,
}) => {
  const service = activityGallery(shop).find(({ name }) => name === 'customerService')!
  const link = {
    buttonConfig: choice(0),
    locationConfig: choice(0),
    logoConfig: { link: `/${ROUTES.official}` },
  }
  // The second block is a copy of the first, with its button, place and link settings replaced, so
  // both kinds of button stand on one page.
  publishDesign(shop, DESIGN.home, [service, { ...service, ...link }])
  await app.open(ROUTES.home, { as: 'shopper' })

  const button = app.button('联系客服')
  for (const clientY of [200, 66, 545])
    await button.dispatchEvent('touchmove', { touches: [{ identifier: 0, clientX: 30, clientY }] })
  // The finger's x of 30 is ignored and the button stays at 322. Of the three heights 200 counts,
  // while 66 and 545 lie outside the band and are passed over; were they clamped to its edge, y
  // would no longer be 200.
  expect(await button.boundingBox()).toMatchObject({ x: 322, y: 200 })
  await button.click()
  await app.expectRoute(ROUTES.chat)
  await app.back()
  await app.button('快捷入口').click()
  await app.expectRoute(ROUTES.official)
})
