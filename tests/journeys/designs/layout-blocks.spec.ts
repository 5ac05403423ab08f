/*
 * Measures and operates the blocks that lay out a page: headers, tab bars, banners, picture cubes,
 * menus and store lists. The helpers publish a set of blocks as the home design and open it, after
 * which boxes, heights, routes and requests are compared with exact values. Those values belong to
 * the fixed viewport set below and change with it. Tests that put two blocks on one page look at
 * what the blocks share, such as the selected category.
 */
import type { Locator } from '@playwright/test'
import {
  combinedHeader,
  headlines,
  iconMenu,
  promotion,
  promotionCube,
} from '#demo/content/designs/frontBlocks'
import { nearbyStores, searchHeader, tabBar, titleBar } from '#demo/content/designs/gallery/headers'
import { DESIGN } from '#demo/content/designs/ids'
import { block, choice, list, num, text } from '#demo/content/designs/settings'
import { publishDesign } from '#demo/content/designs/state'
import type { DiyBlock } from '@/api/content/diy'
import type { App, OpenOptions } from '../../support/app'
import { blockOf, blocksNamed, publishHome } from '../../support/designs'
import { holdPictures } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, PHONE_EDGES, test } from '../../support/test'

const LONG_PAGE = block('blankPage', { heightConfig: num(2000) })

/**
 * Publishing has to come before the opening, or the first draw would show an earlier design. The
 * returned promise is that of the opening, so callers must await it.
 */
function openHome(app: App, blocks: DiyBlock[], options?: OpenOptions) {
  publishHome(app.shop, ...blocks)
  return app.open(ROUTES.home, options)
}

/**
 * `boundingBox` gives null for an element that is not visible, and the assertion hides that from
 * the types. Wait for the element first where it may still be missing.
 */
const boxOf = async (element: Locator) => (await element.boundingBox())!
const words = (...values: string[]) => list(values.map((val) => ({ val })))

// The pixel values in this file rest on a width of 375: pictures scale with it, and so does the
// distance the tab strip scrolls.
test.use({ viewport: { width: 375, height: 750 } })

test.describe('the combined header', () => {
  test('searches for the word on show, and rests while covered', async ({ app, shop, page }) => {
    // The clock is installed before the page opens so that the header's timers already run on it.
    // Words change every 60 seconds, so a jump of 61 seconds passes exactly one change.
    await page.clock.install()
    await openHome(app, [
      combinedHeader(shop, { hotWords: words('', '草莓', '', '米&面'), numConfig: num(60) }),
    ])
    await app.button('搜索').click()
    expect(await app.expectRoute(ROUTES.search)).toEqual({ searchVal: '' })
    expect(await app.stored('hotList')).toEqual([{ val: '草莓' }, { val: '米&面' }])

    // This minute passes while the search page covers the header. 草莓 must still be on show after
    // the return; the next jump, with the header visible, moves on to 米&面.
    await page.clock.fastForward(61_000)
    await app.back()
    await expect(app.text('草莓')).toBeInViewport({ ratio: 1 })
    await page.clock.fastForward(61_000)
    await expect(app.text('米&面')).toBeInViewport({ ratio: 1 })
    await app.button('搜索').click()
    // The ampersand has to be encoded in the address. Otherwise `searchVal` would end at 米 and 面
    // would become a parameter of its own.
    expect(await app.expectRoute(ROUTES.search)).toEqual({ searchVal: '米&面' })
  })

  test('pins itself, and its popup chooses any tab but the selected one', async ({ app, shop }) => {
    await openHome(app, [combinedHeader(shop), LONG_PAGE])
    const header = blockOf(app, 'homeComb').locator('header')
    await header.waitFor()
    await app.scroll(900)
    await expect(header).toHaveCSS('background-color', 'rgb(255, 255, 255)')
    expect((await boxOf(header)).y).toBe(0)

    await app.scroll(0)
    await app.button('精选类目').click()
    // 首页 is already selected, so choosing it neither closes the popup nor loads anything; the
    // single design request at the end confirms it.
    await app.dialog.getByText('首页').click()
    // Clicking inside the page and waiting one timer turn shows the state right after closing,
    // with no time for Playwright's own waiting. The point 180, 280 must already belong to the
    // page, so that a closing popup cannot swallow the next tap.
    const takesNextTap = await app.button('关闭').evaluate(async (mask: HTMLElement) => {
      mask.click()
      await new Promise((resolve) => setTimeout(resolve))
      return document.elementFromPoint(180, 280)?.className
    })
    expect(takesNextTap).toContain('page-frame')
    await app.button('精选类目').click()
    await app.dialog.getByText('海鲜水产').click()
    await expect(app.dialog).toBeHidden()
    await expect(app.text('冰鲜三文鱼中段')).toBeVisible()
    expect(shop.sent('diy/get_diy/0')).toHaveLength(1)
  })

  test('keeps its own selected tab beside a tab bar', async ({ app, shop }) => {
    const tabListConfig = list([{ text: { val: '礼品' }, dataType: choice(1), classPage: { id: 7 } }])
    await openHome(app, [combinedHeader(shop), { name: 'tabNav', tabListConfig }])
    const combined = blockOf(app, 'homeComb').locator('.tab')
    await blockOf(app, 'tabNav').getByText('礼品').click()
    await expect(combined.and(app.page.locator('[aria-current=true]'))).toHaveText('首页')

    // By the second turn, each tapped label is already the selected one in its own block. The tap
    // must load its category all the same, since the other block has changed the goods meanwhile.
    for (const turn of [1, 2]) {
      await app.settled()
      await combined.getByText('海鲜水产').click()
      await expect.poll(() => shop.sent('products').at(-1), `turn ${turn}`).not.toMatchObject({ cid: '7' })
      await app.settled()
      await blockOf(app, 'tabNav').getByText('礼品').click()
      await expect.poll(() => shop.sent('products').at(-1)).toMatchObject({ cid: '7' })
    }
  })
})

test('late pictures move nothing on the front page', async ({ app, shop, page }) => {
  const release = await holdPictures(page)
  // The title at the end serves as a marker: any block above it that changed its height would move
  // it. Once three pictures of the cube are loaded and the app has settled, both boxes can be
  // compared.
  await openHome(app, [combinedHeader(shop), iconMenu(shop), promotionCube(shop), titleBar('页尾')], {
    picturesHeld: true,
  })
  const before = await boxOf(app.text('页尾'))
  release()
  await expect(blockOf(app, 'pictureCube').locator('.is-loaded')).toHaveCount(3)
  await app.settled()
  expect(await boxOf(app.text('页尾'))).toEqual(before)
})

test('the search header and the tab bar stay in place, and a second tap loads again', async ({
  app,
  shop,
}) => {
  // The only hot word is empty and gets dropped. That leaves the placeholder in the box, an empty
  // stored list and, further down, a search route without any `searchVal`.
  await openHome(app, [searchHeader(shop, { hotWords: words('') }), tabBar(0), LONG_PAGE])
  await expect(app.button('搜索')).toHaveText('搜索商品')
  expect(await app.stored('hotList')).toEqual([])

  await app.scroll(900)
  const bar = blockOf(app, 'tabNav').locator('nav')
  // The bar stops 43 pixels below the top edge, which leaves room for the search header pinned
  // above it.
  await expect.poll(async () => (await boxOf(bar)).y).toBe(PHONE_EDGES.top + 43)
  await bar.getByText('首页').click()
  await expect.poll(() => shop.sent('diy/get_diy/0')).toHaveLength(2)

  await app.settled()
  await bar.getByText('肉禽蛋品').click()
  // Choosing a tab further along moves the strip to bring it into view, here by 75 pixels.
  await expect.poll(() => bar.evaluate((strip) => strip.scrollLeft)).toBe(75)
  await app.button('搜索').click()
  expect(await app.expectRoute(ROUTES.search)).toEqual({})
})

test('a search header may be only a linked title, or a logo beside the search box', async ({ app, shop }) => {
  const parts = {
    name: 'headerSerch',
    titleConfig: text('本周食谱'),
    linkConfig: text('/pages/share/news_details/index?id=1'),
    logoConfig: { url: '/uploads/banners/fresh.png' },
  }
  const header = blockOf(app, 'headerSerch')
  publishDesign(shop, DESIGN.breakfast, [{ ...parts, styleTypeConfig: choice(2) }])
  await app.open(`${ROUTES.special}?id=${DESIGN.breakfast}`)
  await expect(header.locator('img')).toBeVisible()
  await expect(header.getByRole('button')).toHaveAccessibleName('搜索')

  // `styleConfig` 1 turns the header into a bare title that links on. The logo is left out,
  // although `styleTypeConfig` 2 alone showed it beside the search box just before.
  await openHome(app, [{ ...parts, styleConfig: choice(1), styleTypeConfig: choice(2) }])
  await expect(header.getByRole('button')).toHaveText(['本周食谱'])
  await expect(header.locator('img')).toHaveCount(0)
  await app.button('本周食谱').click()
  expect(await app.expectRoute(ROUTES.article)).toEqual({ id: '1' })
})

test('each banner block has its own height rule and link field', async ({ app, shop }) => {
  const to = (id: number) => `/pages/share/news_details/index?id=${id}`
  // Three targets tell the link fields apart: the combined header follows the second `value` to 2,
  // `swipers` the second `title` to 3 and `swiperBg` the first `value` to 1.
  const info = [{ value: to(1) }, { value: to(2), title: to(3) }]
  const swiperConfig = list([{ img: promotion(shop, 'banners', 'fresh').image, info }])
  await openHome(app, [
    combinedHeader(shop, { swiperConfig }),
    block('swipers', { swiperConfig, tabConfig: choice(1) }),
    block('swiperBg', { swiperConfig }),
    block('swiperBg', { swiperConfig: list([{ img: 'data:,' }]) }),
  ])
  const banners = app.button('轮播图1')
  const heights = () => banners.evaluateAll((all) => all.map(({ clientHeight }) => clientHeight))
  // The last banner has a picture without any image data, so its 188 is the height used when there
  // is no shape to go by.
  await expect.poll(heights).toEqual([161, 175, 161, 188])

  for (const [index, id] of ['2', '3', '1'].entries()) {
    await banners.nth(index).click()
    expect(await app.expectRoute(ROUTES.article)).toEqual({ id })
    await app.back()
  }
})

test('picture cubes size their pictures by the layout, and draw what exists', async ({ app, shop }) => {
  const [tile, banner] = [promotion(shop, 'tiles', 'fruit'), promotion(shop, 'banners', 'fresh')]
  // The lists are longer or shorter than the layouts on purpose. Layout 4 draws three of four
  // pictures and also copes with a single one; with an empty list nothing is drawn, so the
  // pictures in `docPicList` are no substitute.
  const cases = [
    { layout: 2, picList: [tile, banner, tile], heights: [115, 115, 115] },
    { layout: 4, picList: [tile, banner, tile, tile], heights: [355, 80, 80] },
    { layout: 4, picList: [banner], heights: [161] },
    { layout: 5, picList: [tile, banner, banner], heights: [178, 85, 85] },
    { layout: 11, picList: [], heights: [] },
  ]
  const cubes = cases.map(({ layout, picList }) =>
    promotionCube(shop, {
      styleConfig: choice(layout),
      picStyle: { picList, docPicList: [{ img: tile.image }] },
    }),
  )
  await openHome(app, cubes)
  const heights = () =>
    blocksNamed(app, 'pictureCube').evaluateAll((all) =>
      all.map((cube) => [...cube.querySelectorAll('button')].map(({ clientHeight }) => clientHeight)),
    )
  await expect.poll(heights).toEqual(cases.map((row) => row.heights))
})

test('a menu is cut into pages, and headlines show only after signing on', async ({ app, shop }) => {
  // Eleven entries do not fit on one page of this menu, so two dots appear and 领券中心 waits outside
  // the view on the second page.
  const blocks = [iconMenu(shop, { number: choice(1) }, 11), headlines({ styleConfig: choice(1) })]
  await openHome(app, blocks)
  await expect(app.button('零食茶饮')).toBeInViewport()
  await expect(app.button('领券中心')).not.toBeInViewport()
  await expect(blockOf(app, 'menus').locator('.dot')).toHaveCount(2)
  await expect(app.text('禾岚快报')).toBeHidden()
  await app.button('海鲜水产').click()
  expect(await app.expectRoute(ROUTES.goodsList)).toEqual({ cid: '3', title: '海鲜水产' })

  await openHome(app, blocks, { as: 'shopper' })
  await app.text('凌晨四点的丹东').click()
  expect(await app.expectRoute(ROUTES.article)).toEqual({ id: '2' })
})

test('nearby stores show their facts, and only their goods lead on', async ({ app, shop }) => {
  const product = [{ id: 3, store_name: '草莓', price: '45.90' }]
  const data = [
    { id: 1, name: '文三店', distance: '1234', delivery_type: ['1'], address: '西湖区', product },
    { id: 2, name: '星光店', delivery_type: ['2'] },
  ]
  // Distances come in metres: 1234 reads as 1.234km, and the store without one shows 0km. Both
  // blocks get the same two stores, which makes four links in all, each pair in its own style.
  shop.spoil('home/store_list', { data })
  await openHome(app, [nearbyStores(shop, 0), nearbyStores(shop, 2)])
  const stores = blocksNamed(app, 'storeList').getByRole('link')
  await expect(stores).toHaveText([
    /文三店\s*快递.*距您1\.234km\s*\|\s*西湖区.*¥45\.90/,
    /星光店\s*营业时间.*距您0km/,
    /文三店\s*配送.*距离当前1\.234km$/,
    /距离当前0km$/,
  ])
  const query = { page: '1', limit: '2', product_num: '6', latitude: '', longitude: '' }
  expect(shop.sent('home/store_list')[0]).toEqual(query)

  await app.button('更多').first().click()
  await app.button('草莓').click()
  expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '3' })
  // The goods button lies within a store card that answers taps with a toast. No toast here means
  // that the tap on 草莓 was not passed on to the card.
  await app.expectNoToast()
  await app.back()
  await stores.last().click()
  await app.expectToast('门店详情暂未开放')
})
