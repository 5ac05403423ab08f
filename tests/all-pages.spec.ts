/*
 * Opens every row of the page table as its own test, waits for the expected text and then checks
 * the screen and its pictures. Screenshots are saved on request, before the final checks, so a
 * page that fails them still leaves its picture. A last test compares the table with the page
 * files on disk, so that a new page cannot go untested.
 */
import { readdirSync } from 'node:fs'
import type { App } from './support/app'
import { addressOf, expectCleanScreen, loadPageCases, routeOf, testFor } from './support/pages'
import { expect, test } from './support/test'

const cases = await loadPageCases()

/** Saves the first screenful and, for a longer page, the whole of it as NAME.full.png. */
async function saveScreenshots(app: App, path: string) {
  const { page, screen } = app
  await page.screenshot({ path: `${path}.png`, animations: 'disabled' })
  const height = await screen.locator('.page-scroller').evaluate((scroller) => scroller.scrollHeight)
  const size = page.viewportSize()!
  // With a viewport 800 high, a page needs at least 880 to get a second picture. An open dialog
  // rules it out too.
  if (height < size.height + 80 || (await page.getByRole('dialog').count())) return
  // The height is measured on an inner scroller, so the viewport itself is stretched to show the
  // content, up to 6000 pixels.
  await page.setViewportSize({ width: size.width, height: Math.min(height, 6000) })
  await app.settled()
  await page.screenshot({ path: `${path}.full.png`, animations: 'disabled', scale: 'css' })
}

for (const row of cases) {
  testFor(row)(row.name, async ({ app, page, shop }) => {
    const brokenPictures: string[] = []
    // Attached before the app opens, so that the first pictures are seen too. An image request
    // answered with another type, such as an HTML error page, counts as broken.
    page.on('response', (response) => {
      const isPicture = response.headers()['content-type']?.startsWith('image/')
      if (response.request().resourceType() === 'image' && !isPicture) brokenPictures.push(response.url())
    })
    if (process.env.THEME)
      shop.spoil(/color_change/, { data: { status: Number(process.env.THEME), navigation: 1 } })

    await row.before?.(page)
    await app.open(addressOf(row, shop), row)
    await row.act?.(app)
    await expect(page.getByText(row.shows).filter({ visible: true }).first()).toBeVisible()
    await app.settled()
    if (process.env.SCREENSHOTS) await saveScreenshots(app, `${process.env.SCREENSHOTS}/${row.name}`)

    await expectCleanScreen(app)
    expect(brokenPictures).toEqual([])
  })
}

test('the table holds every built route', () => {
  // Only files whose names start with a small letter count as routes. Backslashes are turned so
  // that the paths match on Windows.
  const built = readdirSync('src/pages', { recursive: true, encoding: 'utf8' })
    .map((file) => `pages/${file.replaceAll('\\', '/')}`)
    .filter((file) => /\/[a-z]\w*\.vue$/.test(file))
    .map((file) => file.replace('.vue', ''))
  const listed = cases.map(routeOf)
  expect(built.filter((route) => !listed.includes(route))).toEqual([])
})
