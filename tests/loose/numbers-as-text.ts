/*
 * Runs the page cases again with numeric fields turned into text, to prove that pages don't depend
 * on the number type. The reshaping is set before the page opens, so the first answers are changed
 * too.
 */
import { addressOf, expectCleanScreen, loadPageCases, testFor } from '../support/pages'
import { expect } from '../support/test'

/** These fields count only as numbers, by design. As text they would hide what their rows have to show. */
const STRICT: [path: RegExp, fields: string[]][] = [
  [/^store\/wx_channels/, ['has']],
  [/^marketing\/red_packet\/my\//, ['status']],
  [/^(admin|store)\/order\//, ['paid', 'refund_status', 'shipping_type', 'pinkStatus']],
]

/**
 * The replacer sees nested fields and array entries alike: `{ id: 7, paid: 1 }` under
 * `store/order/` becomes `{ id: '7', paid: 1 }`. Undefined data becomes null, since JSON.parse
 * would throw on it.
 */
function numbersAsText(data: unknown, path: string): unknown {
  const strict = STRICT.find(([pattern]) => pattern.test(path))?.[1] ?? []
  const asText = (field: string, value: unknown) =>
    typeof value === 'number' && !strict.includes(field) ? String(value) : value
  return JSON.parse(JSON.stringify(data ?? null, asText))
}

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
