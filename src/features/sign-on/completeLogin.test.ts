import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import type { UserInfo } from '@/api/account/user'
import { installRoutes } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { asReturnPage, storeLogin, tokenLifetime } from './completeLogin'

vi.mock('@/platform/network', () => ({ sendHttp: () => Promise.reject() }))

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

test('staff who sign on anew keep their rights, also after a sign-on that brought no user', async () => {
  setActivePinia(createPinia())
  const app = useAppStore()
  await expect(storeLogin({ token: 'first' })).rejects.toBeDefined()
  app.SETUID(7)
  app.SET_PERMISSIONS(['mall-admin-product-edit'])
  await storeLogin({ token: 'second' }, { uid: 7 } as UserInfo)
  expect(app.permissions).toEqual(['mall-admin-product-edit'])
})
