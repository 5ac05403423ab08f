/*
 * Drives WeChat payment and sign-on through a stubbed `shopProviders` global. Each ending of the
 * provider must come out as the right rejection, and order data and sign-on codes must pass
 * through correctly.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { $Cache } from '@/utils/cache'
import { $wechat } from './wechat'
import { wechatAuthHelper } from './wechatAuth'

/**
 * Payment and sign-on get the same answer, so one row can test both.
 */
function provide(answer: () => Promise<unknown>) {
  const getProviders = async () => ({ providers: ['wxpay', 'weixin'] })
  vi.stubGlobal('shopProviders', { getProviders, pay: answer, login: answer })
}

// Without this the row with an absent provider would still find the stub of the row before.
afterEach(() => vi.unstubAllGlobals())

test.each([
  ['cancels', async () => ({ outcome: 'cancel' }), 'chooseWXPay:cancel'],
  ['cannot tell', async () => ({ outcome: 'unknown' }), 'chooseWXPay:unknown'],
  ['fails', async () => ({ outcome: 'fail' }), 'chooseWXPay:fail'],
  ['says nothing', async () => undefined, 'chooseWXPay:fail'],
  ['crashes', () => Promise.reject(new Error()), 'chooseWXPay:fail'],
  ['is absent', undefined, 'chooseWXPay:fail'],
])('neither payment nor sign-on succeeds when the provider %s', async (_, answer, errMsg) => {
  if (answer) provide(answer)
  await expect($wechat.pay({})).rejects.toMatchObject({ errMsg })
  // Sign-on rejects with null whatever the cause, unlike payment, whose `errMsg` names the ending.
  await expect(wechatAuthHelper.getCode()).rejects.toBeNull()
})

test('hands the order data on untouched', async () => {
  const pay = vi.fn(async () => ({ outcome: 'success' }))
  provide(pay)
  // Decoding "%2B" to "+" on the way would change the order text that the provider receives.
  await $wechat.pay('sign=a%2Bb')
  expect(pay).toHaveBeenCalledWith({ provider: 'wxpay', orderInfo: 'sign=a%2Bb' })
})

test('caches each new sign-on code, and keeps it through a sign-on without one', async () => {
  // The third round succeeds without a code, so `getCode` gives undefined and skips the cache
  // write, leaving "second" there.
  for (const code of ['first', 'second', undefined]) {
    provide(async () => ({ outcome: 'success', code }))
    expect(await wechatAuthHelper.getCode()).toBe(code)
  }
  expect($Cache.get('roution_authorize_state')).toBe('second')
})
