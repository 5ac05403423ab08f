/*
 * Tests the app store through what it leaves in storage and what a newly built store reads back.
 * The user request is mocked, so that a test can decide when each reply arrives.
 */
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getUserInfo } from '@/api/account/user'
import { storage } from '@/platform/storage'
import { useAppStore } from './app'

vi.mock('@/api/account/user', () => ({ getUserInfo: vi.fn() }))

/**
 * A new Pinia builds the state afresh from storage, as a new launch would.
 */
const restart = () => useAppStore(createPinia())

beforeEach(() => {
  localStorage.clear()
  // The login's expiry follows the clock, which the tests move by hand.
  vi.useFakeTimers()
})

test('a login survives a restart until it expires', () => {
  const app = restart()
  app.LOGIN({ token: 't', time: 3600 })
  app.UPDATE_USERINFO({ nickname: '小满' })
  expect(storage.get('USER_INFO')).toBe('{"nickname":"小满"}')
  expect(restart()).toMatchObject({ isLogin: true, userInfo: { nickname: '小满' } })
  // Two hours are past the 3600 seconds of the login.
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
  // `LOGOUT` leaves the stored mode alone, so `storeNum` is still 1, while the uid and permissions
  // are back at their defaults.
  expect(restart().$state).toMatchObject({ token: '', uid: 0, storeNum: 1, permissions: [] })
})

test('a design reply without a record keeps that default', () => {
  const app = restart()
  // With no `product_detail` in the reply, `replyNum` keeps its default of 3.
  app.SET_PRODUCT_DIY({ product_category: { level: 3, index: 1 } })
  expect([app.diyProduct.replyNum, app.diyCategory.level]).toEqual([3, 3])
})

test('a record of the user that arrives late does not replace a newer one', async () => {
  const app = restart()
  // Holds the resolver of each request, in the order sent.
  const answers: ((now_money: string) => void)[] = []
  vi.mocked(getUserInfo).mockImplementation(
    () => new Promise((resolve) => answers.push((now_money) => resolve({ data: { now_money } } as never))),
  )
  const loads = [app.USERINFO(true), app.USERINFO(true)]
  // The second load is stored first and sets `storedLoad` to 2; the first then arrives with turn
  // 1, which is not greater, and is not stored.
  answers[1]!('400.00')
  answers[0]!('500.00')
  await Promise.all(loads)
  expect(app.userInfo.now_money).toBe('400.00')
})
