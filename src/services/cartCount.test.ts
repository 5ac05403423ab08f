/*
 * Holds two `loadCartNum` calls open at once and answers them in reverse order, so the test
 * decides which reply lands last.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { getCartCount } from '@/api/trade/cart'
import { useAppStore, useIndexDataStore } from '@/store'
import { loadCartNum } from './cartCount'

vi.mock('@/api/trade/cart')

type Reply = Awaited<ReturnType<typeof getCartCount>>

beforeEach(() => {
  setActivePinia(createPinia())
  // Without a token `loadCartNum` would drop both replies.
  useAppStore().token = 'token'
})

it('keeps the newest count when an older reply comes last', async () => {
  const answers: ((count: number) => void)[] = []
  vi.mocked(getCartCount).mockImplementation(
    () =>
      new Promise<Reply>((resolve) =>
        answers.push((count) => resolve({ status: 200, msg: 'ok', data: { resultAll: { count } } })),
      ),
  )
  const loads = [loadCartNum(), loadCartNum()]
  answers[1]?.(3)
  await loads[1]
  // Turn 1 is below `lastAnswered`, now 2, so its count must not replace the 3.
  answers[0]?.(2)
  await loads[0]
  expect(useIndexDataStore().cartNum).toBe('3')
})
