import { afterEach, expect, test, vi } from 'vitest'
import { installRoutes } from '@/platform/navigation'
import { asReturnPage, tokenLifetime } from './completeLogin'

const NOON = new Date(2026, 0, 1, 12).getTime() / 1000

afterEach(() => void vi.useRealTimers())

test.each([
  [NOON + 60, 60],
  [String(NOON + 60), 60],
  ['2026-01-01 13:00:00', 3600],
  [NOON, 0],
  [NOON - 60, 0],
  [undefined, 0],
])('a token that ends at %s is kept for %i s', (end, seconds) => {
  vi.setSystemTime(NOON * 1000)
  expect(tokenLifetime(end)).toBe(seconds)
})

test('only a route that does not sign on is returned to', () => {
  installRoutes(
    ['pages/cart/index', 'pages/mine/login/index', 'pages/mine/binding_phone/index'].map((path) => ({
      path,
      title: '',
      load: vi.fn(),
    })),
  )
  const addresses = [
    '/pages/cart/index?a=1',
    'pages/mine/login/index',
    '/pages/mine/binding_phone/index?authKey=strangers',
    'https://example.com',
    '/pages/none',
    undefined,
  ]
  expect(addresses.map(asReturnPage)).toEqual(['/pages/cart/index?a=1', null, null, null, null, null])
})
