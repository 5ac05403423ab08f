/*
 * Opens designed pages other than the plain home page, namely the official site, linked designs by
 * id and special pages, and checks which design each one draws. Tests publish designs under fixed
 * ids, then visit pages in a chosen order, because what an earlier visit stored can influence a
 * later one. Counts of design and version requests tell a stored design from a fetched one.
 * Failing replies are put in between visits to see what stays on screen.
 */
import { CLIP, CLIP_COVER } from '#demo/clip/routes'
import { richText } from '#demo/content/designs/brand'
import { DESIGN } from '#demo/content/designs/ids'
import { block, choice, image as media, num } from '#demo/content/designs/settings'
import { publishDesign } from '#demo/content/designs/state'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

test('the official site follows its version, and keeps its blocks when a fetch fails', async ({
  app,
  shop,
}) => {
  const leaveAndReturn = async () => {
    await app.button('首页').click()
    await app.expectRoute(ROUTES.home)
    await app.button('官网').click()
  }
  publishDesign(shop, DESIGN.home, [])
  publishDesign(shop, DESIGN.official, [richText('品牌故事')])
  // Neither `abc` in the address nor the answered id 0 names a design, so the page falls back on
  // design 18, the number in the requests below.
  shop.spoil('diy/official', { data: { id: 0 } })
  await app.open(`${ROUTES.official}?id=abc`)
  await expect(app.text('品牌故事')).toBeVisible()

  await leaveAndReturn()
  await expect.poll(() => shop.sent('diy/diy_version/18')).toHaveLength(1)
  await app.settled()
  // Counted only after the app has settled, so that a late second fetch would be noticed. An
  // unchanged version must cost one version request and no new design.
  expect(shop.sent('diy/get_diy/18')).toHaveLength(1)

  publishDesign(shop, DESIGN.official, [richText('十周年')])
  await leaveAndReturn()
  await expect(app.text('十周年')).toBeVisible()

  shop.spoil('diy/get_diy/18', { offline: true })
  await app.pullDown()
  await app.settled()
  await expect(app.text('十周年')).toBeVisible()
})

test('a linked design shows cleaned HTML and a video of the designed shape', async ({ app, shop }) => {
  // The tag is in capitals, so the handler has to go and the image has to be styled whatever the
  // letter case.
  const picture = `<IMG src="/uploads/banners/fresh.png" width="2000" onload="document.title='hacked'">`
  publishDesign(shop, 25, [
    richText(`${picture}<script>alert(1)</script>`),
    block('videos', { scaleConfig: choice(1) }),
  ])
  await app.open(`${ROUTES.official}?id=25`)

  const image = app.screen.locator('[data-block=richText] img')
  await expect(image).toHaveCSS('float', 'left')
  await expect(image).not.toHaveAttribute('onload')
  // Shape 1 is four to three: 355 wide gives 355 × 3 / 4 = 266.25 high. A usable id in the address
  // also spares the request for the official design.
  expect(await app.screen.locator('video').boundingBox()).toMatchObject({ width: 355, height: 266.25 })
  expect(shop.sent('diy/official')).toEqual([])
})

test('a video block plays its film to the end', async ({ app, shop }) => {
  publishDesign(shop, 25, [
    block('videos', { videoConfig: media(shop, CLIP), imgConfig: media(shop, CLIP_COVER) }),
  ])
  await app.open(`${ROUTES.official}?id=25`)

  const player = app.screen.locator('video')
  await expect(player).toHaveJSProperty('videoHeight', 640)
  // The check of the height before this waits until the film's metadata is there, which seeking
  // needs. Starting at 4.5 of 5 seconds leaves half a second to play.
  await player.evaluate((video: HTMLVideoElement) => {
    video.currentTime = 4.5
    return video.play()
  })
  await expect(player).toHaveJSProperty('ended', true)
  await expect(player).toHaveJSProperty('currentTime', 5)
})

test('special pages share one stored design without ever showing each other', async ({ app, shop }) => {
  const show = async (id: number) => {
    await app.open(`${ROUTES.special}?id=${id}`)
    await expect(app.text(`专题${id}`)).toBeVisible()
  }
  for (const id of [7, 8, 17]) publishDesign(shop, id, [richText(`专题${id}`)], { title: `活动${id}` })
  await show(7)
  await show(7)
  await expect(app.page).toHaveTitle('活动7')

  // Design 7 was drawn last. When 8 is refused, the page has to offer a reload instead of falling
  // back on 7.
  shop.spoil('diy/get_diy/8', { refuse: '服务繁忙', times: 1 })
  await app.open(`${ROUTES.special}?id=8`)
  await expect(app.button('重新加载')).toBeVisible()
  await show(8)

  shop.spoil('diy/diy_version/7', { refuse: '服务繁忙' })
  await show(7)
  await show(8)

  // Their versions and ids, written one after the other, read the same.
  shop.spoil('diy/diy_version/17', { data: { version: 2 } })
  // Version 2 of id 17 and version 21 of id 7 both join to 217. Comparing only the joined text
  // would take the stored design 17 for a current design 7.
  shop.spoil('diy/diy_version/7', { data: { version: 21 } })
  await show(17)
  await show(7)
})

test('a special page pins its tab bar only after a search header has scrolled away', async ({
  app,
  shop,
}) => {
  const bar = app.screen.locator('[data-block=tabNav] nav')
  const blocks = [{ name: 'tabNav' }, { name: 'blankPage', heightConfig: num(2000) }]
  publishDesign(shop, 7, blocks, { is_show: undefined })
  publishDesign(shop, 8, [{ name: 'headerSerch' }, ...blocks])
  for (const id of [7, 8]) {
    await app.open(`${ROUTES.special}?id=${id}`)
    await bar.waitFor()
    await app.scroll(300)
    // Design 8 starts with a search header, so its bar is pinned after 300 pixels; design 7 has
    // none, and its bar scrolls out of view. The blank block of 2000 gives both pages room to
    // scroll.
    await (id === 8 ? expect(bar) : expect(bar).not).toBeInViewport()
  }
})

test('a special page without a design leads back, and its id cannot leave the path', async ({
  app,
  shop,
}) => {
  // Put into a request path as it stands, this id would climb out of the design route and address
  // `cancel/user`. No request naming it may go out.
  await app.open(`${ROUTES.special}?id=../../cancel/user`, { as: 'shopper' })
  await expect(app.text('内容没有加载出来')).toBeVisible()
  expect(shop.sent(/cancel/)).toEqual([])

  // An empty array stands for a design that does not exist. Unlike a failed fetch, it leads home
  // with a toast instead of offering a reload.
  shop.spoil('diy/get_diy/404', { data: [] })
  await app.open(`${ROUTES.special}?id=404`)
  await app.expectToast('暂无数据')
  await app.expectRoute(ROUTES.home)
})

test('my store shares the home page under the store’s name', async ({ app, shop }) => {
  publishDesign(shop, DESIGN.home, [])
  await app.page.addInitScript(() => {
    const shopProviders = {
      getProviders: async () => ({ providers: ['weixin'] }),
      async share(card: object) {
        localStorage.setItem('shared', JSON.stringify(card))
        return { outcome: 'success' }
      },
    }
    Object.defineProperty(window, 'shopProviders', { get: () => shopProviders, set() {} })
  })
  await app.open(`${ROUTES.special}?id=0&title=我的店铺`, { as: 'storeOwner' })
  await app.button('分享').click()
  await expect
    .poll(() => app.stored('shared'))
    .toMatchObject({
      title: '禾岚西湖文三店 · 禾岚食品',
      href: expect.stringMatching(/\/pages\/index\/index\?spid=4$/),
      imageUrl: expect.stringContaining('/uploads/stores/1.png'),
    })
})
