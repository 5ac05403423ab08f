/*
 * Runs the poller against a scripted API under fake timers, then counts the requests made and the
 * tasks handed on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pollTask } from './pollTask'

const getAiTask = vi.hoisted(() => vi.fn())
vi.mock('@/api/ai', () => ({ getAiTask }))

const reply = (data: unknown) => () => Promise.resolve({ data })
const failure = (rejection: unknown) => () => Promise.reject(rejection)

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// The last two numbers of a row are requests and tasks handed on. 61 is the first request plus 60
// retries.
test.each([
  ['gives up on a task that stays queued', [], true, 61, 61],
  [
    'goes on past a failure and an empty reply',
    [failure('繁忙'), reply([]), reply({ status: '2' })],
    true,
    3,
    1,
  ],
  ['goes on past an unknown status', [reply({ status: 7 }), reply({ status: 4 })], true, 2, 2],
  ['ends when the login is refused', [failure({ msg: '未登录' })], true, 1, 0],
  ['drops the reply for a task that is no longer on show', [], false, 1, 0],
])('polling %s', async (_, answers, onShow, requests, applied) => {
  // The reset also drops answers an earlier case left unused. Once a row's own answers run out, a
  // queued task comes back each time.
  getAiTask.mockReset().mockImplementation(reply({ status: 0 }))
  for (const answer of answers) getAiTask.mockImplementationOnce(answer)
  const onTask = vi.fn()
  void pollTask(5, { isSameUser: () => true, isOnShow: () => onShow, onTask })
  await vi.runAllTimersAsync()
  expect(getAiTask).toHaveBeenCalledTimes(requests)
  expect(onTask).toHaveBeenCalledTimes(applied)
})
