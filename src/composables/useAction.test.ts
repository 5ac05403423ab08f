/*
 * Drives `useAction` with work that fails and with a resource that has to load first, watching
 * `busy`, `blocked` and the number of calls.
 */
import { expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback/state'
import { useAction } from './useAction'
import { useResource } from './useResource'

test('ignores calls while it runs, and a failure is toasted and frees it', async () => {
  const work = vi.fn(() => Promise.reject({ msg: '余额不足' }))
  const pay = useAction(work)
  const first = pay()
  void pay()
  expect(pay.busy).toBe(true)
  await first
  expect([pay.busy, toast.value?.title]).toEqual([false, '余额不足'])
  await pay()
  expect(work).toHaveBeenCalledTimes(2)
})

test('sends nothing while what it needs is loading or has failed, and a call retries the load', async () => {
  const load = vi.fn<() => Promise<string>>().mockRejectedValueOnce('服务繁忙').mockResolvedValue('9.90')
  const price = useResource(load)
  const send = vi.fn()
  const pay = useAction(() => send(price.data), { needs: price })

  await pay()
  await vi.waitFor(() => expect(price.failure).toBe('服务繁忙'))
  // The first tap found the load still running and started no second one, hence a single call.
  expect([pay.blocked, load.mock.calls.length]).toEqual([true, 1])
  await pay()
  await vi.waitFor(() => expect(pay.blocked).toBe(false))
  expect(send).not.toHaveBeenCalled()

  await pay()
  // A resource stops being ready while it reloads, so the tap after this is held back and `send`
  // has run only once.
  void price.reload()
  await pay()
  expect(send.mock.calls).toEqual([['9.90']])
})
