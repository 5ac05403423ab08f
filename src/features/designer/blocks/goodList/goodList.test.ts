/*
 * Checks the query and the card look of the goods list from plain setting objects. The tables pin
 * down which choice reaches the query for each source and which button each style shows.
 */
import { expect, it } from 'vitest'
import { settingsOf } from '../../settings'
import { cardLook } from './cardLook'
import { goodsQuery } from './goodsQuery'

/**
 * Every source has its choice filled in, so a query that leaks another source's choice fails.
 */
const CHOICES = {
  goodsList: { ids: [3, 1] },
  brandList: { brandVal: [4, 5] },
  classList: { classVal: [6] },
  goodsLabel: { activeValue: [7, 8] },
}
const UNSORTED = { salesOrder: '', priceOrder: '', commentOrder: '', newOrder: '' }
const ALL = { ...UNSORTED, brand_id: '', cate_id: '', store_label_id: '', limit: 150 }

// Hand-picked goods keep their order and carry neither sorting nor limit, though both are set. The
// source "2" shows that text codes work like numbers, and 9 that an unknown source sets no filter.
it.each([
  [1, 2, { ids: '3,1' }],
  ['2', 1, { ...ALL, brand_id: '4,5', salesOrder: 'desc' }],
  [3, 2, { ...ALL, cate_id: '6', priceOrder: 'desc' }],
  [4, 3, { ...ALL, store_label_id: '7,8', commentOrder: 'desc' }],
  [9, 4, { ...ALL, newOrder: 'desc' }],
])('source %j in order %j asks only for its own choice', (activeValue, tabVal, query) => {
  const block = { ...CHOICES, typeConfig: { activeValue }, goodsSort: { tabVal }, numberConfig: { val: 150 } }
  expect(goodsQuery(settingsOf(() => block))).toEqual(query)
})

const lookOf = (style: number, block: object) =>
  cardLook(settingsOf(() => ({ styleConfig: { tabVal: style }, ...block })))

// The words follow the style codes 0 to 5, with "-" for no button. The fourth style, `pair`, has
// none whatever the settings.
it.each([
  [{ bntStyleConfig: { tabVal: 0 } }, 'text plus plus - text plus'],
  [{ bntStyleConfig: { tabVal: 1 } }, 'plus cart cart - plus cart'],
  [{ bntStyleConfig: { tabVal: 2 } }, 'cart cart cart - cart cart'],
  [{ cartConfig: { tabVal: 1 } }, '- - - - - -'],
])('with %j the six styles have the buttons %s', (block, kinds) => {
  expect([0, 1, 2, 3, 4, 5].map((style) => lookOf(style, block).button?.kind ?? '-').join(' ')).toBe(kinds)
})

it('the text button and the icon buttons each follow their own tone switch', () => {
  // Only the icon buttons' switch is on, so the row's text button keeps the theme while the
  // waterfall's plus button takes the designed colours.
  const block = { toneCartConfig: { tabVal: 1 }, bntBgColor: { color: [{ item: 'red' }, { item: 'blue' }] } }
  expect(lookOf(0, block).button?.background).toContain('--view-theme')
  expect(lookOf(1, block).button?.background).toContain('red')
})

// Codes 0 and 2 are name and price. Style 0 has no shared panel, so the result depends on the
// fields alone: adding sales or labels makes it false.
it.each([
  [[2], true],
  [[2, 0], true],
  [[0, 2, 3], false],
  [[1, 2], false],
])('with the fields %j, price and button share a row: %s', (type, shared) => {
  expect(lookOf(0, { checkboxInfo: { type } }).priceBesideButton).toBe(shared)
})
