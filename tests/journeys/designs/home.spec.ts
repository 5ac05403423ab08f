/*
 * Follows the home page from its start: which design it draws, what its header tabs swap in, which
 * store it picks and which coupon dialogs it shows. Request counts run on within a test, over all
 * its starts, so the expected numbers are totals and depend on the order of the steps. Several
 * tests open the page again to check what an earlier start has stored in the browser. Refused,
 * offline and held replies are set up just before the step that is meant to meet them.
 */
import { storeSettings } from '#demo/catalogue/stores/state'
import { DESIGN } from '#demo/content/designs/ids'
import { block, checks, choice, list, num, text } from '#demo/content/designs/settings'
import { publishDesign } from '#demo/content/designs/state'
import type { Shop } from '#demo/core/shop'
import { couponPopups } from '#demo/marketing/coupons/routes'
import { COUPONS } from '#demo/marketing/coupons/state'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const HOME_DESIGN = 'diy/get_diy/0'

const title = (words: string) =>
  block('titles', { titleConfig: text(words), fontSize: num(16), buttonConfig: choice(1) })
const publishTitle = (shop: Shop, words: string) => publishDesign(shop, DESIGN.home, [title(words)])

test.describe('the stored design', () => {
  test('serves from the third start until the server raises the version', async ({ app, shop }) => {
    publishTitle(shop, '春季上新')
    // The numbers are running totals. The first start fetches the design alone, the second asks
    // for the version and fetches the design again, and the third needs only the version.
    for (const [designCalls, versionCalls] of [
      [1, 0],
      [2, 1],
      [2, 2],
    ]) {
      await app.open(ROUTES.home)
      await expect(app.text('春季上新')).toBeVisible()
      expect(shop.sent(HOME_DESIGN)).toHaveLength(designCalls!)
      expect(shop.sent('diy/diy_version/0')).toHaveLength(versionCalls!)
    }
    // The stored mark is the version followed by the design id, here 0: version 3 would be kept as
    // `30`.
    expect(await app.stored('diyVersion')).toBe(`${JSON.parse(String(await app.stored('diyData'))).version}0`)

    publishTitle(shop, '夏日清凉')
    await app.pullDown()
    await expect(app.text('夏日清凉')).toBeVisible()
    await expect(app.text('春季上新')).toBeHidden()
  })

  test('does not pass as current after a failed fetch, nor hold up a failed version request', async ({
    app,
    shop,
  }) => {
    publishTitle(shop, '春季上新')
    await app.open(ROUTES.home)
    await expect(app.text('春季上新')).toBeVisible()

    publishTitle(shop, '夏日清凉')
    // The version is already the new one when the fetch of its design fails. If the page took the
    // stored design as current from then on, the reload would show 春季上新 again.
    shop.spoil(HOME_DESIGN, { refuse: '服务繁忙', times: 1 })
    await app.open(ROUTES.home)
    await app.button('重新加载').click()
    await expect(app.text('夏日清凉')).toBeVisible()

    // Without a version to compare, the page must still draw its design.
    shop.spoil('diy/diy_version/0', { refuse: '服务繁忙' })
    await app.open(ROUTES.home)
    await expect(app.text('夏日清凉')).toBeVisible()
  })
})

test('an offline start explains itself, and reconnecting draws the page in its theme', async ({
  app,
  shop,
}) => {
  publishTitle(shop, '春季上新')
  // The pattern covers the theme colours as well as the designs, so both fail at the start and
  // both have to be asked for again. The first reconnect happens before `restore` and must fail
  // with a toast; settling in between keeps its replies apart from the second try.
  const restore = shop.spoil(/^diy\/|color_change/, { offline: true })
  await app.open(ROUTES.home)
  await expect(app.text('网络连接断开')).toBeVisible()
  await app.expectNoToast()
  await app.button('重新连接').click()
  await app.expectToast('请开启网络连接')
  await app.settled()

  restore()
  await app.button('重新连接').click()
  await expect(app.text('春季上新')).toBeVisible()
  await expect.poll(() => app.stored('viewColor')).toContain('--view-bntColor:#FE960F')
})

test.describe('header tabs', () => {
  // The type decides which id counts: 0 uses `microPage`, 1 uses `classPage` with the id as a
  // string. The other one is set to 0.
  const tab = (label: string, type: number, id: number) => ({
    text: { val: label },
    dataType: choice(type),
    microPage: { id: type ? 0 : id },
    classPage: { id: type ? String(id) : 0 },
  })

  test.beforeEach(async ({ app, shop }) => {
    const tabs = [tab('果蔬', 1, 1), tab('礼品', 1, 7), tab('早餐', 0, DESIGN.breakfast)]
    publishDesign(shop, DESIGN.home, [block('tabNav', { tabListConfig: list(tabs) }), title('春季上新')])
    await app.open(ROUTES.home)
  })

  test('swap the blocks for a category, a micro page and back', async ({ app, shop }) => {
    const tap = (label: string) => app.screen.locator('[data-block=tabNav]').getByText(label).click()
    await tap('果蔬')
    await expect(app.text('赣南脐橙 当季现摘')).toBeVisible()
    await expect(app.text('春季上新')).toBeHidden()
    // Category 1 starts with sub-category 11 selected, while 礼品 goes out with an empty `sid`. The
    // choice made for one tab must not leak into the next, nor may its chips stay on screen.
    const query = { cid: '1', sid: '11', keyword: '', priceOrder: '', salesOrder: '', news: '0', limit: '10' }
    expect(shop.sent('products')).toEqual([{ ...query, page: '1' }])

    await tap('礼品')
    await expect.poll(() => shop.sent('products').at(-1)).toMatchObject({ cid: '7', sid: '' })
    await expect(app.button('时令水果')).toBeHidden()

    await tap('早餐')
    await expect(app.text('再添一份水果')).toBeVisible()
    // 首页 is not among the three configured tabs; the block puts it there itself as the way back to
    // the design's own blocks.
    await tap('首页')
    await expect(app.text('春季上新')).toBeVisible()
    await expect(app.text('再添一份水果')).toBeHidden()
  })

  test('a category pages on after a failure, and only the last chip fills it', async ({ app, shop }) => {
    const rows = (name: string, count: number) =>
      Array.from({ length: count }, (_, i) => ({ id: i + 1, store_name: `${name}${i + 1}号`, price: '9.90' }))
    await app.settled()
    // Ten rows fill the limit of 10, so the list expects a further page and asks for it on
    // scrolling.
    shop.spoil('products', { data: rows('苹果', 10), times: 1 })
    await app.text('果蔬').click()
    await expect(app.text('苹果10号')).toBeAttached()

    // The failed page must not be counted as read. The button asks for page 2 again, hence the
    // sequence 1, 2, 2; moving on to 3 would skip the rows in between.
    shop.spoil('products', { refuse: '服务繁忙', times: 1 })
    await app.scroll()
    await expect.poll(() => shop.sent('products')).toHaveLength(2)
    shop.spoil('products', { data: rows('梨', 2), times: 1 })
    await app.button('加载更多').click()
    await expect(app.text('梨2号')).toBeVisible()
    expect(shop.sent('products').map(({ page }) => page)).toEqual(['1', '2', '2'])

    // The reply for the first chip is held until the second chip's goods are shown. Arriving last,
    // it must not bring its strawberries into the list.
    const release = hold(shop, 'products')
    await app.scroll(0)
    await app.button('瓜果浆果').click()
    await expect.poll(() => shop.sent('products')).toHaveLength(4)
    await app.button('叶菜花菜').click()
    await expect(app.text('有机西兰花 500g')).toBeVisible()
    release()
    await app.settled()
    await expect(app.text('红颜草莓')).toBeHidden()

    await app.text('有机西兰花 500g').click()
    await app.expectRoute(ROUTES.product)
  })
})

test('the shopper’s place decides the store and, in mode 3, reloads what depends on it', async ({
  app,
  shop,
  context,
}) => {
  storeSettings(shop).shop_operation_type = 3
  publishDesign(shop, DESIGN.home, [
    block('headerSerch', { styleConfig: choice(2), fixConfig: choice(1), txtSize: num(14) }),
    block('goodList'),
    block('storeList', { numberConfig: num(2), checkboxInfo: checks(2) }),
  ])
  // The goods request of the first store stays open while the shopper moves to the second store,
  // so its reply comes after the newer request has gone out.
  const releaseOldGoods = hold(shop, 'products')
  await app.open(ROUTES.home)
  await expect.poll(() => app.stored('belongShow')).toBe(1)
  expect(await app.stored('user_store_id')).toBe(1)

  // Permission comes only after the first start, which therefore runs without a position and
  // settles on store 1.
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.21, longitude: 120.207 })
  await app.text('选择地址').click()
  await app.button(/使用当前位置.*经度/).click()
  await expect.poll(() => app.stored('user_store_id')).toBe(2)
  await expect.poll(() => shop.sent('products')).toHaveLength(2)
  releaseOldGoods()
  await app.settled()
  // Two requests of each kind are one for the start and one for the new place. A third would mean
  // that the change of store triggered the reload twice.
  expect([shop.sent('products').length, shop.sent('home/store_list').length]).toEqual([2, 2])
  expect(await app.stored('shop_operation_type')).toBe(3)
  expect(await app.stored('user_latitude')).toBeNull()

  await app.open(ROUTES.home)
  await expect(app.text('杭州市滨江区')).toBeVisible()
  // Choosing a place left no latitude in storage; the next start writes it. Two digits of
  // precision accept a difference below 0.005, so 30.21 passes against 30.208.
  expect(await app.stored('user_latitude')).toBeCloseTo(30.208, 2)
})

test('the day’s coupons come first, then the new user’s, and neither comes twice', async ({ app, shop }) => {
  publishTitle(shop, '春季上新')
  couponPopups(shop).today = [COUPONS.everything, COUPONS.bigOrder]
  // Type 2 is a discount: 85.00 is shown as 8.5折, a tenth of the number. An `end_time` of 0 reads
  // as no time limit.
  const discount = {
    coupon_title: '新人礼',
    coupon_type: 2,
    coupon_price: '85.00',
    start_time: '12/01',
    end_time: 0,
  }
  shop.spoil('v2/new_coupon', { data: { show: true, list: [discount] } })

  await app.open(ROUTES.home)
  await app.settled()
  // A guest's start sends no coupon request and no cart count, so the single requests counted at
  // the end all come from the newcomer.
  expect(shop.sent(/coupon|cart\/count/)).toEqual([])

  await app.open(ROUTES.home, { as: 'newcomer' })
  await expect(app.dialog).toContainText('恭喜获得2张优惠券')
  await app.button('关闭').click()
  await expect(app.dialog).toContainText(/8\.5折\s*新人礼\s*12\/01-不限时/)
  await app.button('立即领取').last().click()
  await app.expectRoute('pages/activity/coupon/index')

  await app.open(ROUTES.home)
  await app.settled()
  await expect(app.dialog).toBeHidden()
  // The last start asks for neither kind again, so each total stays at one.
  expect([shop.sent('v2/get_today_coupon').length, shop.sent('v2/new_coupon').length]).toEqual([1, 1])
})

test('a day without any offer still asks for the new user’s', async ({ app, shop }) => {
  // With no coupons of the day there is no first dialog to close, so the second request must not
  // depend on that closing.
  shop.spoil('v2/get_today_coupon', { data: [] })
  await app.open(ROUTES.home, { as: 'newcomer' })
  await expect.poll(() => shop.sent('v2/new_coupon')).toHaveLength(1)
})

test('a design that is switched off draws nothing, not even the tab bar', async ({ app, shop }) => {
  publishDesign(shop, DESIGN.home, [title('春季上新')], { is_show: 0 })
  await app.open(ROUTES.home)
  // An empty screen would also match before the page has begun its work. Waiting for this request
  // and then for the app to settle makes the emptiness a result.
  await expect.poll(() => shop.sent('get_entry_store')).toHaveLength(1)
  await app.settled()
  await expect(app.screen).toHaveText('')
})
