import { expect, test } from 'vitest'
import { coverStyle, hasOwnCover, offersDelete, validityLine } from './heldCard'

test.each([
  [1, 'list', '有效期：永久有效'],
  ['2', 'list', '有效期至：12-31'],
  [2, 'detail', '有效期至: 12-31'],
  [3, 'detail', '有效期：10-01至12-31'],
  [0, 'list', ''],
] as const)('validity %j in the %s reads %j', (write_valid, place, line) => {
  expect(validityLine({ write_valid, write_start: '10-01', write_end: '12-31' }, place)).toBe(line)
})

test.each([
  [4, 1, '/own.png', '/statics/images/card_cover_image.png', false],
  [5, '1', '/own.png', '/own.png', true],
  [5, 1, '/x/card_cover_image.png', '/x/card_cover_image.png', false],
  [5, 2, '/own.png', '#123456', false],
])('type %j with cover %j of %s shows %s', (product_type, card_cover, card_cover_image, shown, veiled) => {
  const card = { product_type, card_cover, card_cover_image, card_cover_color: '#123456' }
  expect(Object.values(coverStyle(card))).toEqual([expect.stringContaining(shown)])
  expect(hasOwnCover(card)).toBe(veiled)
})

test.each([
  [1, 3, false],
  [0, 3, false],
  ['2', 3, true],
  [1, '0', true],
])('status %j with %j left offers deleting: %s', (status, write_surplus_times, offered) => {
  expect(offersDelete({ status, write_surplus_times })).toBe(offered)
})
