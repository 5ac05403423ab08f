/*
 * Drives the card-like blocks of a designed home page in a browser: goods lists, tabbed goods,
 * entry cards and free layouts. A test first publishes its design and, where it needs a certain
 * answer, spoils or holds a reply of the demo shop; only then does it open a route, since the
 * first draw depends on both. Results are checked from two sides, on the screen and in the
 * requests that `shop.sent` has recorded. Where a late reply or picture matters, the test keeps it
 * back and releases it after the competing step is done.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { entryCard, followBar, signInCard } from '#demo/content/designs/entryCards'
import { couponLayout, goodsLayout, greetingLayout } from '#demo/content/designs/freeLayouts'
import { tabbedGoods } from '#demo/content/designs/goodsBlocks'
import { block, box, choice, image, list, num, text } from '#demo/content/designs/settings'
import { COUPONS, heldCoupons } from '#demo/marketing/coupons/state'
import { publishHome } from '../../support/designs'
import { hold, holdPictures } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, PHONE_EDGES, test } from '../../support/test'

test.describe('the goods list', () => {
  test('puts the last of many goods into the shorter column, and its button opens one page', async ({
    app,
    shop,
  }) => {
    const rows = Array.from({ length: 8 }, (_, index) => ({
      id: index + 1,
      store_name: `好物${index}`,
      image: '/uploads/goods/apple.png',
    }))
    // Their labels make the cards of the right column the taller ones.
    const store_label = Array.from({ length: 24 }, () => ({ label_name: '产地直采' }))
    // Odd rows get the labels, so 好物1, 3 and 5 make the right column the longer one. Plain
    // alternation would put 好物7 there too; filling the shorter column puts it on the left, after
    // 好物6.
    shop.spoil('products', {
      data: rows.map((row, index) => (index % 2 ? { ...row, store_label } : row)),
      times: 1,
    })
    publishHome(shop, block('goodList', { styleConfig: choice(1) }))
    await app.open(ROUTES.home)

    const left = app.screen.locator('[data-block=goodList] .column').first()
    await expect(left.getByRole('link')).toHaveText([/好物0/, /好物2/, /好物4/, /好物6/, /好物7/])
    // The first button belongs to 好物0, whose id is 0 + 1. One step back must reach home: had the
    // tap also followed the link of the card around the button, a second product page would still
    // lie in between.
    await app.button('购买').first().click()
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '1' })
    await app.back()
    await app.expectRoute(ROUTES.home)
  })

  test('stays in place when its pictures arrive late', async ({ app, page, shop }) => {
    const release = await holdPictures(page)
    publishHome(shop, tabbedGoods(shop, {}, 4))
    await app.open(ROUTES.home, { picturesHeld: true })
    // Measured while the pictures are held. The second measurement has to wait until all four are
    // loaded, or it would compare two states without pictures and prove nothing.
    const place = () => app.text('冰鲜三文鱼中段').boundingBox()
    const before = await place()
    release()
    await expect(app.screen.locator('.lazy-image.is-loaded')).toHaveCount(4)
    expect(await place()).toEqual(before)
  })
})

test.describe('tabbed goods', () => {
  test('each tab asks once for its own source, and only the last reply counts', async ({ app, shop }) => {
    const titled = (val: string, settings: object) => ({ chiild: [{ val }], ...settings })
    // `tabVal` picks the setting that becomes the query: 0 sends category 11, 2 sends brand 4 and
    // 1 sends the listed ids. Without a `numConfig` the limit goes out as 6, and `goodsSort: 2`
    // becomes a descending price order.
    const tabs = [
      titled('水果', { tabVal: 0, selectConfig: { activeValue: [11] } }),
      titled('海味', { tabVal: 2, brandConfig: { brandVal: [4] }, numConfig: num(4), goodsSort: 2 }),
      titled('好茶', { tabVal: 1, goodsList: { ids: [GOODS.tea] } }),
    ]
    publishHome(shop, block('promotionList', { tabConfig: list(tabs) }))
    await app.open(ROUTES.home)
    await expect(app.text('赣南脐橙')).toBeVisible()

    // The reply for 海味 is kept back until the tea is on screen, so the older request is answered
    // last. Its 大闸蟹 must not replace the goods of the tab chosen since.
    const release = hold(shop, 'products')
    await app.tab('海味').click()
    await expect.poll(() => shop.sent('products')).toHaveLength(2)
    await app.tab('好茶').click()
    await expect(app.text('西湖龙井')).toBeVisible()
    // This tab is already selected, so the tap must send nothing. The list below proves it,
    // because `toMatchObject` also compares the length of arrays: three requests, not four.
    await app.tab('好茶').click()
    release()
    await app.settled()
    await expect(app.text('大闸蟹')).toBeHidden()
    expect(shop.sent('products')).toMatchObject([
      { cate_id: '11', brand_id: '', limit: '6' },
      { cate_id: '', brand_id: '4', limit: '4', priceOrder: 'desc' },
      { ids: String(GOODS.tea) },
    ])

    // A refused reply leaves the goods of the previous tab in place and stays silent.
    shop.spoil('products', { refuse: '服务繁忙' })
    await app.tab('水果').click()
    await app.expectNoToast()
    await expect(app.text('西湖龙井')).toBeVisible()
  })

  // A special page with id 0 shows the published home design, so both addresses can share one
  // design and the same expectations.
  for (const [where, url] of [
    ['at the top of the home page', ROUTES.home],
    ['at the top of a special page, whose title scrolls away,', `${ROUTES.special}?id=0`],
  ] as const) {
    test(`the bar sticks ${where} without moving the goods`, async ({ app, shop }) => {
      publishHome(shop, signInCard(0), tabbedGoods(shop))
      await app.open(url)
      const barTop = async () => (await app.screen.getByRole('tablist').boundingBox())!.y
      const goodsTop = async () => (await app.text('赣南脐橙').boundingBox())!.y
      const [goods, bar] = [await goodsTop(), await barTop()]

      await app.scroll(300)
      await expect.poll(barTop).toBe(PHONE_EDGES.top)
      // The goods must travel exactly the scrolled 300 pixels. A bar that left the flow when it
      // sticks would pull them up by its own height as well. Zero digits of precision allow a
      // difference of less than half a pixel.
      expect(await goodsTop()).toBeCloseTo(goods - 300, 0)
      await app.scroll(0)
      await expect.poll(barTop).toBe(bar)
    })
  }
})

test.describe('entry cards', () => {
  test('lead where they are designed to, or say that they lead nowhere', async ({ app, page, shop }) => {
    const area = { starX: 0, starY: 0, areaWidth: 375, areaHeight: 200, link: '/pages/goods_cate/goods_cate' }
    // With the sign-in reply refused, the card still draws, with zeros for days and points. The
    // live card, which has no settings of its own here, is not drawn at all, and neither case may
    // raise a toast.
    shop.spoil('diy/sign', { refuse: '服务繁忙' })
    shop.spoil('store/wx_channels', { data: { has: '1' } })
    publishHome(
      shop,
      block('hotspot', {
        ...box({ side: 0, gap: 0 }),
        picStyle: { ...image(shop, '/uploads/banners/fresh.png'), list: [area] },
      }),
      signInCard(1),
      { name: 'trainZone' },
      { name: 'liveZone' },
      { name: 'memberCard', linkConfig: text('\\/pages\\/goods_details\\/index?id=2') },
    )
    await app.open(ROUTES.home)
    await app.settled()
    await expect(app.text('连续签到0天，额外活动0积分')).toBeVisible()
    await expect(app.text('直播专区')).toBeHidden()
    await app.expectNoToast()
    await app.text('去学习').click()
    await app.expectToast('请在后台装修中配置跳转链接')

    // The link of this card is stored with escaped slashes, as
    // `\/pages\/goods_details\/index?id=2`. They have to be undone before the route and its id can
    // be read.
    await app.text('立即开通').click()
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '2' })
    await app.back()
    // A page that has just come to the top takes no tap yet.
    await app.button('图片链接1').click({ trial: true })
    // The area of 375 by 200 is drawn at half that size, 187.5 by 100. The click at 180, 95 aims
    // close to its far corner, so it also catches an area that is scaled wrongly.
    expect(await app.button('图片链接1').boundingBox()).toMatchObject({ width: 187.5, height: 100 })
    await page.mouse.click(180, 95)
    await app.expectRoute(ROUTES.category)
  })

  test('the follow bar saves its code and can be dismissed', async ({ app, page, shop }) => {
    publishHome(shop, followBar(shop))
    await app.open(ROUTES.home)
    await app.button('关注').click()
    // A tap near the left edge must leave the dialog open, since its save button is pressed next.
    await page.mouse.click(10, 300)
    // The wait for the download starts together with the click; started afterwards, it could miss
    // the event.
    await Promise.all([page.waitForEvent('download'), app.button('保存图片').click()])
    await app.expectToast('保存成功')
    await expect(app.dialog).toBeHidden()
    await app.button('不再显示').click()
    await expect(app.button('关注')).toBeHidden()
  })

  test('an unlinked live card opens the store’s channel, whose code a long press saves', async ({
    app,
    page,
    shop,
  }) => {
    publishHome(shop, entryCard('liveZone', '每晚八点', '', { wxConfig: text('禾岚直播间') }))
    await app.open(ROUTES.home)
    await app.text('每晚八点').click()
    // The mouse goes down and stays down until the toast appears, which makes it a long press.
    // Letting go must not count as a further tap, so one dialog is still expected after everything
    // has settled.
    await app.button('视频号二维码').hover()
    await page.mouse.down()
    await app.expectToast('已保存到相册')
    await page.mouse.up()
    await app.settled()
    await expect(page.getByRole('dialog')).toHaveCount(1)

    shop.spoil('store/wx_channels', { data: { has: 1 } })
    await app.open(ROUTES.home)
    await app.text('看直播').click()
    await expect(app.dialog).toContainText(/禾岚直播间\s*打开微信搜索该视频号名称即可关注/)
    await app.button('复制视频号').click()
    await app.expectToast('视频号已复制')
  })
})

test.describe('free layouts', () => {
  test.beforeEach(({ shop }) => publishHome(shop, greetingLayout(shop), couponLayout(), goodsLayout()))

  for (const words of ['点击领取', '欢迎来到禾岚']) {
    test(`send a guest who taps "${words}" to sign on`, async ({ app, shop }) => {
      await app.open(ROUTES.home)
      await app.settled()
      await app.text(words).first().click()
      await app.expectRoute(ROUTES.login)
      expect(shop.sent('coupon/receive')).toEqual([])
    })
  }

  test('hand out a coupon and lead to a product or a tab', async ({ app, shop }) => {
    await app.open(ROUTES.home, { as: 'newcomer' })
    // Two quick taps may claim only once. A second claim would be answered with the toast for a
    // coupon already held, which is what the later single tap gets.
    await app.doubleTap(app.text('全场满59减5'))
    await app.expectToast('领取成功')
    await app.expectNoToast()
    expect(heldCoupons(shop, ACCOUNTS.newcomer.uid).map(({ issue }) => issue.id)).toContain(
      COUPONS.everything,
    )
    await app.text('全场满59减5').click()
    await app.expectToast('已领取过该优惠券')

    expect(shop.sent('diy/theme_product')).toEqual([{ limit: '4', order: '0', sort: '0', cate_ids: '3' }])
    await app.text('阳澄湖大闸蟹').click()
    expect(await app.expectRoute(ROUTES.product)).toEqual({ id: String(GOODS.crab) })
    await app.back()
    await app.text('逛逛分类').click()
    await app.expectRoute(ROUTES.category)
  })
})
