import { expect, it } from 'vitest'
import type { DiyPage } from '@/api/content/diy'
import { byTimestamp, visibleBlocks, type KeyOrder } from './ordering'

const design: DiyPage = JSON.parse(`{ "value": {
  "1": { "name": "last", "timestamp": "300" },
  "2": { "name": "hidden", "isHide": true },
  "3": null,
  "4": { "timestamp": 1 },
  "9": { "name": "nine", "timestamp": 200 },
  "10": { "name": "ten", "timestamp": 200, "isHide": "0" },
  "11": { "name": "first" }
} }`)

it.each<[KeyOrder, string]>([
  ['text', 'first ten nine last'],
  ['number', 'first nine ten last'],
])('draws by timestamp, and ties by their keys as %s', (order, names) => {
  expect(byTimestamp(visibleBlocks(design, order)).map(({ name }) => name)).toEqual(names.split(' '))
})
