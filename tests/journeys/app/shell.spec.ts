/*
 * Checks how the app behaves inside the phone shell: consent, links, pictures, saving to the
 * album, position, the back button, the status bar and outside pages. A fake shell stands in for
 * the native plugins; tests raise its events, swap its handlers and read the calls it recorded.
 * What both phones share runs once for each phone, and the rest is bound to Android or iOS.
 * Handlers that shape a result are swapped before the step that uses them, and tests that call the
 * platform directly expose it after opening a page.
 */
import { readFileSync } from 'node:fs'
import { GOODS, productById } from '#demo/catalogue/goods/state'
import { CLIP } from '#demo/clip/routes'
import { DESIGN } from '#demo/content/designs/ids'
import { block, choice, num } from '#demo/content/designs/settings'
import { publishDesign } from '#demo/content/designs/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { gate, stopClock } from '../../support/gates'
import { openProduct } from '../../support/product'
import { ROUTES } from '../../support/routes'
import { installShell, PHONES } from '../../support/shell'
import { exposePlatform } from '../../support/shell/exposePlatform'
import { POSITION } from '../../support/shell/plugins'
import { expect, test } from '../../support/test'

const as = 'shopper'
const SITE = 'https://shop.example.com'
/**
 * Matches only pictures served from the shop's upload path, so a local preview does not count as
 * uploaded.
 */
const uploaded = (app: App) => app.screen.locator('img[src*="/uploads/attach/"]')

for (const phone of PHONES) {
  test.describe(phone, () => {
    test('a first start sends nothing and wakes no SDK; a link waits for the consent', async ({
      app,
      page,
      shop,
    }) => {
      const shell = await installShell(page, phone)
      await app.open('', { firstLaunch: true })
      // The link arrives while the consent is still open. It has to be kept, not followed and not
      // dropped, until the terms are accepted.
      await shell.raise('appUrlOpen', { url: `${SITE}/${ROUTES.product}?id=2&spid=3` })
      await page.evaluate(() => dispatchEvent(new Event('shopShare')))
      await app.tap('暂不同意')
      await expect(app.dialog).toContainText(phone === 'android' ? '确认提示' : '温馨提示')
      await app.settled()
      // Checked after the app has settled, so that a late request or plugin call would show up
      // too.
      expect([shop.calls, shell.called('ShopProviders')]).toEqual([[], []])

      await app.tap('同意并继续')
      // The link held back since the start is followed now, with both of its parameters.
      expect(await app.expectRoute(ROUTES.product)).toEqual({ id: '2', spid: '3' })
    })

    test('a provider’s way back is not taken for a link', async ({ app, page }) => {
      const shell = await installShell(page, phone)
      await app.open(ROUTES.settings, { as })
      // Both addresses are a provider's return, one under the site's own host and one under a
      // custom scheme. Each carries spid=8, so a stored spid would show that it had been read as a
      // link.
      for (const url of [`${SITE}/app/wx0123/pay/?ret=0&spid=8`, 'wx0123://pay/?spid=8'])
        await shell.raise('appUrlOpen', { url })
      await app.settled()
      expect(await app.stored('spid')).toBeNull()

      // A real link, here with its route behind the hash, is still followed, so the silence above
      // is not that of a dead listener.
      await shell.raise('appUrlOpen', { url: `${SITE}/#/${ROUTES.product}?id=2` })
      await app.expectRoute(ROUTES.product)
    })

    test('without a default, the SKU chosen at first is the server’s first', async ({ app, page, shop }) => {
      const product = productById(shop, GOODS.manySkus)
      // All default marks are removed before the page opens, which leaves the order of the list as
      // the only guide.
      for (const sku of product.skus) sku.is_default_select = 0
      await installShell(page, phone)
      await openProduct(app, product.id, { as })
      await app.tap(/购买$/, '确定')
      await app.expectRoute(ROUTES.checkout)
      expect(shop.sent('cart/add')).toMatchObject([{ uniqueId: product.skus[0].unique }])
    })

    test('pictures are picked one or several at a time and uploaded; a cancel is silent', async ({
      app,
      page,
      shop,
    }) => {
      const shell = await installShell(page, phone)
      await app.open(ROUTES.profile, { as })
      await app.tap('头像', '从相册选择')
      // The natural width is known only once the picture has loaded, so this also proves that the
      // uploaded address can be fetched.
      await expect(uploaded(app)).toHaveJSProperty('naturalWidth', 240)
      expect(shell.called('Camera.getPhoto')).toMatchObject([{ source: 'PHOTOS' }])

      shell.plugins.Camera.getPhoto = () => Promise.reject('User cancelled photos app')
      await app.tap('头像', '拍照')
      // Waits until the picker has been asked. Otherwise the check for no toast could pass before
      // the cancel had happened.
      await expect.poll(() => shell.called('Camera.getPhoto')[1]).toMatchObject({ source: 'CAMERA' })
      await app.expectNoToast()

      const { unique } = orderByNumber(shop, ORDERS.toReview).cartInfo[0]!
      await app.open(`${ROUTES.reviewForm}?unique=${unique}&uni=${ORDERS.toReview}`)
      await app.tap('上传图片', '从相册选择')
      // One pick in the review form brings in eight pictures, whereas the avatar took a single
      // one.
      await expect(uploaded(app)).toHaveCount(8)
    })

    test('an upload carries its fields beside the file', async ({ app, page, shop }) => {
      await installShell(page, phone)
      await app.open(ROUTES.settings, { as })
      await exposePlatform(page)
      // The upload is called directly on the platform, so the test has to supply the sign-in
      // header itself.
      const headers = { 'Authori-zation': `Bearer ${await app.stored('LOGIN_STATUS_TOKEN')}` }
      const { statusCode } = await page.evaluate(
        (call) => {
          // The bytes 128 and 255 are not valid UTF-8 on their own, so a detour through text would
          // change them and fail the comparison below.
          const file = new File([new Uint8Array([0, 128, 255])], 'a.png', { type: 'image/png' })
          return platform.uploadFile({ ...call, name: 'file', file, fields: { number: 2, title: '果园' } })
        },
        { url: shop.url('/api/upload/image'), headers },
      )
      const { file, ...fields } = shop.sent('upload/image')[0]!
      // Form fields travel as text, so the number 2 arrives as '2'.
      expect([statusCode, fields]).toEqual([200, { number: '2', title: '果园' }])
      expect([...new Uint8Array(await (file as File).arrayBuffer())]).toEqual([0, 128, 255])
    })

    test('a poster is saved without the storage permission, and a failure is told', async ({ app, page }) => {
      const shell = await installShell(page, phone)
      const { savePhoto } = shell.plugins.Media
      // The rejection comes first; the working handler is put back for the second attempt.
      shell.plugins.Media.savePhoto = () => Promise.reject({ code: 'accessDenied' })
      await openProduct(app, GOODS.plain)
      await app.tap('分享商品', '海报分享', '保存海报')
      await app.expectToast('保存失败')

      shell.plugins.Media.savePhoto = savePhoto
      // The poster is still open after the failure, so a retry takes only the last of the three
      // taps.
      await app.tap('保存海报')
      await app.expectToast('保存成功')
      // The rejected attempt is on record as well, which makes the successful one the second call.
      expect(shell.called('Media.savePhoto')[1]!.path).toMatch(/^data:image\/jpeg;base64,/)
      // Only Android needs an album made, and two attempts to save make just one.
      expect(shell.called('Media.createAlbum')).toHaveLength(phone === 'android' ? 1 : 0)
    })

    test('a video reaches the album whole, through a file that is then removed', async ({
      app,
      page,
      shop,
    }) => {
      const shell = await installShell(page, phone)
      await app.open(ROUTES.settings, { as })
      await exposePlatform(page)
      await page.evaluate((address) => platform.saveVideoToAlbum(address), shop.url(CLIP))

      const { path, data } = shell.called('Filesystem.writeFile')[0]!
      // The data crosses to the plugin as base64. Comparing it decoded with the source file shows
      // that no part was lost or repeated.
      expect(Buffer.from(data!, 'base64').equals(readFileSync('demo-shop/clip/kitchen.mp4'))).toBe(true)
      // The album is given the full address of the file written in the cache, and the deletion
      // must name that same file, or copies would stay behind.
      expect(shell.called('Media.saveVideo')).toMatchObject([{ path: `file:///cache/${path}` }])
      expect(shell.called('Filesystem.deleteFile')).toMatchObject([{ path }])
    })

    test('the home page finds the shopper’s district', async ({ app, page, shop, context }) => {
      await installShell(page, phone)
      // On Android the position comes from the browser, so the context needs the permission and a
      // place. On iOS the shell's own plugin answers.
      if (phone === 'android') {
        await context.grantPermissions(['geolocation'])
        await context.setGeolocation(POSITION)
      }
      const header = block('headerSerch', { styleConfig: choice(2), fixConfig: choice(1), txtSize: num(14) })
      publishDesign(shop, DESIGN.home, [header])
      await app.open(ROUTES.home)
      await expect(app.text('杭州市滨江区')).toBeVisible()
    })
  })
}

test('android: back closes a sheet, then the page, and leaves the app from home', async ({ app, page }) => {
  const shell = await installShell(page, 'android')
  await app.open(ROUTES.home)
  await app.tap('搜索')
  await app.search('脐橙')
  await app.screen.getByRole('link', { name: /赣南脐橙 当季现摘/ }).click()
  await app.tap('分享商品')
  await expect(app.dialog).toBeVisible()

  // The first press closes only the sheet, so the product page is expected again. The next three
  // lead back through the list and the search to the home page.
  for (const route of [ROUTES.product, ROUTES.goodsList, ROUTES.search, ROUTES.home]) {
    await shell.raise('backButton')
    await app.expectRoute(route)
    await expect(app.dialog).toBeHidden()
  }
  // Four presses must not have left the app; the fifth, on the home page with nothing open, does.
  expect(shell.called('App.exitApp')).toHaveLength(0)
  await shell.raise('backButton')
  await expect.poll(() => shell.called('App.exitApp')).toHaveLength(1)
})

test('android: back leaves a full-screen video before its page', async ({ app, page, shop }) => {
  const shell = await installShell(page, 'android')
  publishDesign(shop, DESIGN.breakfast, [block('videos', { videoConfig: { url: CLIP } })])
  await app.open(`${ROUTES.special}?id=${DESIGN.breakfast}`)
  // Gives undefined when nothing is full screen, which is what the poll after the back button
  // waits for.
  const isFull = () => page.evaluate(() => document.fullscreenElement?.tagName)
  await app.screen.locator('video').evaluate((video) => video.requestFullscreen())
  expect(await isFull()).toBe('VIDEO')
  await shell.raise('backButton')
  await expect.poll(isFull).toBeUndefined()
  // That one press was spent on the video, so the page is still the same.
  await app.expectRoute(ROUTES.special)
})

test('android: the clock is white over a dark head, and its height follows the window', async ({
  app,
  page,
}) => {
  const shell = await installShell(page, 'android')
  // The style names the background, not the text: DARK stands for a white clock over a dark head.
  // Only the latest call counts.
  const clock = () => shell.called('StatusBar.setStyle').at(-1)?.style
  const height = () =>
    page.evaluate(() => document.documentElement.style.getPropertyValue('--status-bar-height'))
  await app.open(ROUTES.points, { as })
  await expect.poll(clock).toBe('DARK')
  await expect.poll(height).toBe('32px')
  // Scrolling moves the dark head away, so the clock has to turn dark.
  await app.scroll(300)
  await expect.poll(clock).toBe('LIGHT')

  // The new height is read only when something prompts it; the resize below does, and the 32px
  // become 0px.
  shell.plugins.StatusBar.getInfo = () => ({ height: 0, overlays: true })
  await page.setViewportSize({ width: 375, height: 400 })
  await expect.poll(height).toBe('0px')
})

test('android: refusing the terms twice ends the app', async ({ app, page }) => {
  const shell = await installShell(page, 'android')
  await app.open('', { firstLaunch: true })
  // The first refusal opens a second question, and refusing there ends the app.
  await app.tap('暂不同意', '退出应用')
  await expect.poll(() => shell.called('App.exitApp')).toHaveLength(1)
})

test('android: a permission is explained while asked for, and a refusal keeps the camera shut', async ({
  app,
  page,
}) => {
  const shell = await installShell(page, 'android')
  const refused = { camera: 'denied', photos: 'granted', coarseLocation: 'denied' }
  const { delay, open } = gate()
  shell.plugins.Camera.checkPermissions = () => refused
  // The answer is held at the gate so that the explanation can be seen while the system's question
  // is still open. Opening the gate delivers the refusal.
  shell.plugins.Camera.requestPermissions = () => delay.then(() => refused)
  await app.open(ROUTES.profile, { as })
  await app.tap('头像', '拍照')
  await expect(page.getByText('相机权限申请说明')).toBeVisible()

  open()
  await app.expectToast('无法读取图片，请检查相机与相册权限')
  await expect(page.getByText('相机权限申请说明')).toBeHidden()
  // With the camera denied, the picker must not be called at all, although photos are granted.
  expect(shell.called('Camera.getPhoto')).toEqual([])
})

for (const phone of PHONES) {
  test(`${phone}: a page without encryption goes straight to the browser, any other can follow`, async ({
    app,
    page,
    context,
  }) => {
    // The shell hands whatever would replace the app to the system, and the app stays.
    const handedOver: string[] = []
    await context.route(/farm\.example/, (route) => {
      // A request from the main frame would replace the app, while one from an iframe only fills a
      // part of the page. Status 204 makes the browser stay on the current page, as the shell
      // would.
      const leavesApp = route.request().frame() === page.mainFrame()
      if (leavesApp) handedOver.push(route.request().url())
      return route.fulfill({ status: leavesApp ? 204 : 200, body: '' })
    })
    await installShell(page, phone)
    await app.open(`${ROUTES.webView}?url=https%3A%2F%2Ffarm.example%2Fa`)
    await app.settled()
    // An encrypted page is handed over only on request: Android shows it in a frame first, iOS
    // shows no frame, and neither has left the app yet.
    expect(handedOver).toEqual([])
    await expect(app.screen.locator('iframe')).toHaveCount(phone === 'ios' ? 0 : 1)
    await app.tap('在浏览器中打开')
    await expect.poll(() => handedOver).toEqual(['https://farm.example/a'])

    await app.open(`${ROUTES.webView}?url=http%3A%2F%2Ffarm.example%2Fb`)
    // Without a tap this time: the unencrypted address is handed over as soon as the page opens.
    await expect.poll(() => handedOver[1]).toBe('http://farm.example/b')
    await expect(app.button('在浏览器中打开')).toBeVisible()
    await expect(app.screen.locator('iframe')).toHaveCount(0)
  })
}

test('ios: a swipe from the edge goes back, and one from elsewhere or with two fingers does not', async ({
  app,
  page,
}) => {
  await installShell(page, 'ios')
  await app.open(ROUTES.home)
  await app.tap('搜索')
  // Each row gives the finger's start, the number of other fingers, and the route expected
  // afterwards. Every round has to begin on the search page, so the one swipe that does go back
  // comes last.
  for (const [start, others, route] of [
    [100, 0, ROUTES.search],
    [8, 1, ROUTES.search],
    [8, 0, ROUTES.home],
  ] as const) {
    await app.expectRoute(ROUTES.search)
    const finger = (clientX: number) => [{ identifier: 0, clientX, clientY: 400 }]
    await app.screen.dispatchEvent('touchstart', { touches: finger(start) })
    // The second finger lands after the first, so a swipe that has already begun must be dropped.
    if (others) await app.screen.dispatchEvent('touchstart', { touches: [...finger(start), ...finger(200)] })
    // The finger ends 150 px further right in each row, so only the start and the second finger
    // decide.
    await app.screen.dispatchEvent('touchend', { changedTouches: finger(start + 150) })
    await app.settled()
    await app.expectRoute(route)
  }
})

test('ios: a position that never comes is given up', async ({ app, page }) => {
  const shell = await installShell(page, 'ios')
  // A promise that never settles stands for a position that never comes, so only the app's own
  // time limit can end the wait.
  shell.plugins.Geolocation.getCurrentPosition = () => new Promise(() => {})
  await app.open(ROUTES.settings, { as })
  await exposePlatform(page)
  await stopClock(page)
  const failure = page.evaluate(() => platform.getLocation().catch((failure) => failure))
  // The clock may move only after the plugin has been asked, or the ten seconds could pass before
  // the wait begins.
  await expect.poll(() => shell.called('Geolocation.getCurrentPosition')).toHaveLength(1)
  await page.clock.runFor(10_000)
  expect(await failure).toEqual({ msg: '定位失败，请检查定位权限' })
})
