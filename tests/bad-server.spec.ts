import type { Fault } from '#demo/core/shop'
import { addressOf, expectCleanScreen, loadPageCases, routeOf, testFor } from './support/pages'
import { expect, test } from './support/test'

const FAULTS: Record<string, Fault> = {
  'the network down': { offline: true },
  'every call refused': { refuse: '服务繁忙' },
  'null for data': { data: null },
  'an empty list for data': { data: [] },
}

// A malformed reply may end in the toast "系统错误"; it is logged, but it was caught.
test.use({ tolerated: /^\[Tips]/ })

// Each route once, in the state of its first row in the all-pages table that opens it directly.
const direct = (await loadPageCases()).filter((row) => !row.route && !row.firstLaunch)
const rows = new Map(direct.toReversed().map((row) => [routeOf(row), row]))

for (const [route, row] of rows) {
  for (const [trouble, fault] of Object.entries(FAULTS)) {
    testFor(row)(`${route} with ${trouble}`, async ({ app, page, shop }) => {
      const address = addressOf(row, shop)
      shop.spoil(/./, fault)
      await row.before?.(page)
      await app.open(address, row)
      await app.settled()

      await expect(page.locator('[aria-busy=true]:visible'), 'loading ends').toHaveCount(0)
      await expect(app.screen, 'the screen is not blank').toContainText(/\p{Script=Han}{2}/u, {
        useInnerText: true,
      })
      await expectCleanScreen(app)
      // Offline, home is covered by its own view, which has no tab bar.
      const waysOut = page.getByRole('button', { name: /返回|首页|重新连接/ })

      await expect(waysOut.first(), 'there is a way back').toBeVisible()
    })
  }
}
