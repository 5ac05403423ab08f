/*
 * Checks that an action runs once at a time, and that its lock and loading indicator are released.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { loadings, toast } from '@/platform/feedback/state'
import { useAction } from './useAction'

test('ignores calls while it runs, and a failure is toasted and frees it', async () => {
  const work = vi.fn(() => Promise.reject({ msg: '余额不足' }))
  const pay = useAction(work, { loading: '支付中' })
  // This promise fulfils although the work rejects, because the run handles the failure itself.
  const first = pay()
  void pay()
  expect([pay.busy, loadings.size]).toEqual([true, 1])
  await first
  expect([pay.busy, loadings.size, toast.value?.title]).toEqual([false, 0, '余额不足'])
  await pay()
  expect(work).toHaveBeenCalledTimes(2)
})

test('its loading indicator ends with its component', () => {
  const scope = effectScope()
  // The work never settles, so only stopping the scope can close the indicator.
  scope.run(() => useAction(() => new Promise(() => {}), { loading: '保存中' })())
  scope.stop()
  expect(loadings.size).toBe(0)
})
