import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { useAppStore } from './app'

const restart = () => useAppStore(createPinia())

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})

test('a login survives a restart until it expires', () => {
  const app = restart()
  app.LOGIN({ token: 't', time: 3600 })
  app.UPDATE_USERINFO({ nickname: '小满' })
  expect(storage.get('USER_INFO')).toBe('{"nickname":"小满"}')
  expect(restart()).toMatchObject({ isLogin: true, userInfo: { nickname: '小满' } })
  vi.advanceTimersByTime(2 * 3600_000)
  expect(restart().isLogin).toBe(false)
})

test('signing out forgets the user and keeps the workbench mode', () => {
  const app = restart()
  app.LOGIN({ token: 't', time: 3600 })
  app.SETUID(7)
  app.SET_STORE(1)
  app.SET_PERMISSIONS(['mall-admin-order'])
  app.LOGOUT()
  expect(restart().$state).toMatchObject({ token: '', uid: 0, storeNum: 1, permissions: [] })
})

test('a design reply without a record keeps that default', () => {
  const app = restart()
  app.SET_PRODUCT_DIY({ product_category: { level: 3, index: 1 } })
  expect([app.diyProduct.replyNum, app.diyCategory.level]).toEqual([3, 3])
})
