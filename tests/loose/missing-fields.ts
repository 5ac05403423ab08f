import { createHash } from 'node:crypto'
import { addressOf, expectCleanScreen, loadPageCases, testFor } from '../support/pages'
import { expect } from '../support/test'

const SEED = process.env.SEED ?? '1'

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/**
 * Makes a tenth of the fields null and leaves a tenth out. A field's place decides, so a run can be repeated.
 * Every list of records begins with an empty entry.
 */
function withGaps(value: unknown, place: string): unknown {
  if (Array.isArray(value)) {
    const entries = value.map((entry, index) => withGaps(entry, `${place}.${index}`))
    return entries.some(isObject) ? [null, ...entries] : entries
  }
  if (!isObject(value)) return value
  const fields = Object.entries(value).map(([name, field]) => {
    const lot = createHash('sha1').update(`${place}.${name}`).digest().readUInt32BE() % 10
    return [name, lot === 0 ? null : lot === 1 ? undefined : withGaps(field, `${place}.${name}`)]
  })
  return Object.fromEntries(fields)
}

for (const row of await loadPageCases()) {
  testFor(row)(row.name, async ({ app, page, shop, errors }) => {
    // The numbers in a path can come from the clock.
    shop.reshape = (data, path) => withGaps(data, `${SEED} ${row.name} ${path.replace(/\d+/g, '')}`)
    page.on('console', (message) => message.text().startsWith('[designer]') && errors.push(message.text()))

    await row.before?.(page)
    await app.open(addressOf(row, shop), row)
    await app.settled()
    if (row.act) {
      // Where the steps cannot be taken, the screen is judged as it stands.
      await row.act(app).catch(() => {})
      await app.settled()
    }

    await expect(app.screen, 'the screen is not blank').toContainText(/\p{Script=Han}{2}/u, {
      timeout: 10_000,
    })
    await expectCleanScreen(app)
  })
}
