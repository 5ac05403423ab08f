/*
 * Runs the camera scanner of the store workbench against a fake camera that holds up a code, or
 * none. The tests set what the camera sees, tap the scan button, and compare three things: what
 * the screen says, which lookups reached the demo shop, and how many camera tracks are still live.
 */
import type { App } from '../../support/app'
import { discardFilm, holdUp, WITH_CAMERA } from '../../support/fakeCamera'
import { addPictures } from '../../support/pictures'
import { scannerOf } from '../../support/scanner'
import { STAFF_ROUTES } from '../../support/staff'
import { expect, test } from '../../support/test'

test.use(WITH_CAMERA)
test.afterAll(discardFilm)

const LOOKUP = 'admin/order/order_verific'

/** Opens the store workbench, and returns a count of the cameras that are switched on. */
async function openWorkbench(app: App) {
  await app.open(STAFF_ROUTES.storeWorkbench, { as: 'clerk' })
  // The array stays in the page behind a handle, so the count includes tracks opened after this
  // call. The patch must be in place before the scan button is tapped, because streams opened
  // earlier are not collected.
  const tracks = await app.page.evaluateHandle(() => {
    const opened: MediaStreamTrack[] = []
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
    navigator.mediaDevices.getUserMedia = async (wish) => {
      const stream = await open(wish)
      opened.push(...stream.getTracks())
      return stream
    }
    return opened
  })
  return () => tracks.evaluate((all) => all.filter(({ readyState }) => readyState === 'live').length)
}

test('the camera reads a QR code and an EAN-13, with nothing from a foreign host', async ({
  app,
  page,
  shop,
}) => {
  const hosts = new Set<string>()
  // Listening starts before the app opens, so the requests that load it count too.
  page.on('request', (request) => hosts.add(new URL(request.url()).hostname))
  const camerasOn = await openWorkbench(app)

  for (const [text, format] of [
    ['/pages/merchant/order_cancellation/index?scene=code%3D42', 'QRCode'],
    ['6901234567892', 'EAN13'],
  ] as const) {
    await holdUp(text, format)
    await app.tap('扫码核销')
    await app.expectToast('查询中')
    await app.expectToast('核销码不存在')
    expect(await camerasOn()).toBe(0)
  }
  // The QR code's scene decodes to code=42 and just the 42 is sent, while the barcode's digits go
  // whole.
  await expect.poll(() => shop.sent(LOOKUP)).toMatchObject([{ code: '42' }, { code: '6901234567892' }])
  expect([...hosts]).toEqual(['127.0.0.1'])
})

test('the camera rests in the background and after back, and a picture without a code is told', async ({
  app,
  shop,
}) => {
  await holdUp()
  const camerasOn = await openWorkbench(app)
  await app.tap('扫码核销')
  await expect.poll(camerasOn).toBe(1)

  await app.turn('hidden')
  await expect.poll(camerasOn).toBe(0)
  await app.turn('visible')
  await expect.poll(camerasOn).toBe(1)

  await addPictures(app, 1, '从相册选择')
  await expect(scannerOf(app)).toContainText('未识别到二维码或条形码')

  await app.back()
  await expect(scannerOf(app)).toBeHidden()
  await app.expectRoute(STAFF_ROUTES.storeWorkbench)
  expect(await camerasOn()).toBe(0)
  await app.expectNoToast()
  expect(shop.sent(LOOKUP)).toEqual([])
})
