import { expect, test } from 'vitest'
import type { SalonEvent } from '@/api/marketing/salon'
import { bannersOf, changeSort, sortEvents, timeText, type Sort, type SortType } from './trainRules'

const events = (...rows: object[]) => rows.map((row, index) => ({ id: index + 1, ...row }) as SalonEvent)

const ROWS = events(
  { price: '100.00', is_free: '0', add_time: '20' },
  { price: '500.00', is_free: 1 },
  { price: '99.00', add_time: 100 },
  { price: '面议', add_time: 20 },
)

test.each<[SortType[], number[]]>([
  [['new'], [3, 1, 4, 2]],
  [['free'], [2]],
  [['price'], [2, 4, 3, 1]],
  [
    ['price', 'price'],
    [1, 3, 2, 4],
  ],
  [
    ['price', 'price', 'price'],
    [2, 4, 3, 1],
  ],
  [
    ['price', 'free', 'price'],
    [2, 4, 3, 1],
  ],
  [
    ['price', 'default'],
    [1, 2, 3, 4],
  ],
])('tapping %j shows %j', (taps, ids) => {
  const sort = taps.reduce<Sort>(changeSort, { sortType: 'default', sortOrder: 'asc' })
  expect(sortEvents(ROWS, sort).map(({ id }) => id)).toEqual(ids)
})

test.each([
  ['', '2026-05-01 17:00', '时间待定'],
  ['2026-05-01 14:00', '', '2026-05-01 14:00'],
  ['2026-05-01 14:00', '2026-05-01 17:00', '2026-05-01 14:00 - 17:00'],
  ['2026-05-01 14:00', '2026-05-02 17:00', '2026-05-01 14:00 — 2026-05-02 17:00'],
])('from %j to %j reads %s', (start_time_str, end_time_str, text) => {
  expect(timeText({ start_time_str, end_time_str } as SalonEvent)).toBe(text)
})

test('the banner takes the first three galleries, in any of their forms', () => {
  const galleries = [null, '[]', '["/a","/x"]', '', '/b', [], ['/c'], ['/d']]
  const banners = bannersOf(events(...galleries.map((slider_image) => ({ slider_image }))))
  expect(banners.map(({ id, image }) => `${id}${image}`)).toEqual(['3/a', '5/b', '7/c'])
})
