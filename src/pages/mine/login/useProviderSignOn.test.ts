/*
 * Plays an Apple sign-on in two rounds: the first reply asks for a phone, and the second, sent
 * with phone and code, brings the login. The provider is replaced by a fixed profile without an
 * email.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { loginByApple } from '@/api/signOn'
import { completeLogin } from '@/features/sign-on/completeLogin'
import { modals } from '@/platform/feedback/state'
import { useProviderSignOn } from './useProviderSignOn'

vi.mock('@/api/signOn')
vi.mock('@/features/sign-on/completeLogin')
vi.mock('@/platform/providers', () => ({
  providerSignOn: async () => ({}),
  getProviderProfile: async () => ({ openId: 'apple-1' }),
}))

// Only an iPhone shows the Apple button, so no browser journey covers it.
test('Apple sign-on is repeated with the phone that the shop asks for', async () => {
  const login = { token: 'token', expires_time: 1 }
  const post = vi
    .mocked(loginByApple)
    .mockResolvedValueOnce({ status: 200, msg: '', data: { isbind: 1 } })
    .mockResolvedValueOnce({ status: 200, msg: '', data: login })
  // The composable registers a clean-up with its scope, so it needs one outside a component.
  const { start, submit, unbound } = effectScope().run(() => useProviderSignOn(vi.fn()))!

  const started = start('apple')
  // The modal must be answered while `started` is still pending, because `unbound` is set only
  // after the confirmation.
  await vi.waitFor(() => modals[0]!.answer(true))
  await started
  expect(completeLogin).not.toHaveBeenCalled()
  await submit(unbound.value!, { phone: '13900000000', captcha: '1234' })

  expect(post.mock.calls.flat()).toEqual([
    { openId: 'apple-1', email: '', phone: '', captcha: '' },
    { openId: 'apple-1', email: '', phone: '13900000000', captcha: '1234' },
  ])
  expect(completeLogin).toHaveBeenCalledWith(login)
})
