import { addressOf, expectCleanScreen, loadPageCases, testFor } from '../support/pages'
import { expect } from '../support/test'

const numbersAsText = (data: unknown): unknown =>
  JSON.parse(JSON.stringify(data ?? null, (_key, value) => (typeof value === 'number' ? `${value}` : value)))

for (const row of await loadPageCases()) {
  testFor(row)(row.name, async ({ app, page, shop }) => {
    shop.reshape = numbersAsText
    await row.before?.(page)
    await app.open(addressOf(row, shop), row)
    await row.act?.(app)
    await expect(page.getByText(row.shows).filter({ visible: true }).first()).toBeVisible()
    await app.settled()
    await expectCleanScreen(app)
  })
}
