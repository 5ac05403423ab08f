import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import { showModal } from '@/platform/feedback'
import { requirePermission } from '@/platform/permissions'
import { storage } from '@/platform/storage'
import { tabBarBadges } from '@/platform/systemBars'
import { agreePrivacy, isPrivacyAgreed, refusePrivacy } from '@/services/consent'
import { useAppStore, useIndexDataStore } from '@/store'
import { watchCartCount } from './cartCount'
import { initPermissionTips } from './permissionTips'

const phone = vi.hoisted(() => ({ brand: '', shownWhileAsking: '' }))

vi.mock('@/platform/shell', () => ({ shell: 'android', isNative: true }))
vi.mock('@/platform/feedback')
vi.mock('@/platform/system', () => ({ getSystemInfo: async () => phone }))
vi.mock('@capacitor/camera', () => ({
  Camera: {
    checkPermissions: async () => ({ camera: 'prompt' }),
    async requestPermissions() {
      await Promise.resolve()
      phone.shownWhileAsking = document.body.textContent
      return { camera: 'denied' }
    },
  },
}))

afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

test.each([
  { brand: 'xiaomi', dialogs: 0, secondText: /^相机权限申请说明/ },
  { brand: 'huawei', dialogs: 1, secondText: /^$/ },
])('denying the camera on a $brand phone', async ({ brand, dialogs, secondText }) => {
  phone.brand = brand
  initPermissionTips()
  await expect(requirePermission('camera')).rejects.toBeDefined()
  await new Promise((resolve) => setTimeout(resolve))
  expect(phone.shownWhileAsking).toMatch(/^相机权限申请说明/)
  expect(document.body.textContent).toBe('')
  expect(showModal).toHaveBeenCalledTimes(dialogs)

  await expect(requirePermission('camera')).rejects.toBeDefined()
  expect(phone.shownWhileAsking).toMatch(secondText)
})

test("Android's own answer outlives the version of the terms, but not a withdrawal", () => {
  agreePrivacy()
  storage.set('app_privacy_agreed_version', '2020-01-01')
  expect(isPrivacyAgreed()).toBe(true)
  refusePrivacy()
  expect(isPrivacyAgreed()).toBe(false)
})

test('the badge follows the cart count, and signing out empties both', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useAppStore().LOGIN({ token: 'token', time: 60 })
  watchCartCount()

  for (const [count, badge] of [
    [99, '99'],
    [150, '99+'],
    [0, undefined],
    [2, '2'],
  ] as const) {
    useIndexDataStore().setCartNum(count)
    await vi.advanceTimersByTimeAsync(300)
    expect(tabBarBadges.get(3)).toBe(badge)
  }

  useAppStore().LOGOUT()
  await vi.advanceTimersByTimeAsync(300)
  expect(storage.get('CART_NUM')).toBe('')
  expect(tabBarBadges.size).toBe(0)
})
