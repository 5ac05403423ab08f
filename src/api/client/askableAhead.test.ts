/*
 * Checks when a reply fetched with `ahead` may stand in for the next call, by counting the
 * requests that reach the mocked `sendHttp`. `getGoods` is shared by all cases, and holds at most
 * one early reply.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { sendHttp } from '@/platform/network'
import { askableAhead } from './askableAhead'
import { connectLogin, NO_AUTH, request } from './request'

vi.mock('@/platform/network')

const send = vi.mocked(sendHttp)
const signIn = (token: string) => connectLogin({ token: () => token, isQuiet: () => true, goLoginPage() {} })
const getGoods = askableAhead((id: number) => request.get('goods', { id }, NO_AUTH))

afterEach(() => vi.useRealTimers())

// The last column counts requests before the closing call. For other goods it is 3: one ahead, one
// for goods 2, which also drops the early reply, and one for goods 1.
test.each([
  ['serves the next identical call', () => {}, 1],
  ['not one of another user', () => signIn('other'), 2],
  ['not one after a write', () => request.post('order/create', {}, NO_AUTH), 3],
  ['not one after five seconds', () => vi.advanceTimersByTime(5001), 2],
  ['not one for other goods', () => getGoods(2), 3],
])('a reply that was asked ahead: %s', async (_, meanwhile, sent) => {
  vi.useFakeTimers()
  signIn('')
  send.mockReset().mockResolvedValue('{"status":200,"data":[]}')
  await getGoods.ahead(1)
  await meanwhile()
  await expect(getGoods(1)).resolves.toMatchObject({ data: [] })
  expect(send).toHaveBeenCalledTimes(sent)
  await getGoods(1)
  expect(send).toHaveBeenCalledTimes(sent + 1)
})

test('a call asks again when the one ahead of it has failed', async () => {
  send.mockReset().mockResolvedValueOnce('{"status":400}').mockResolvedValue('{"status":200,"data":[1]}')
  getGoods.ahead(1).catch(() => {})
  await expect(getGoods(1)).resolves.toMatchObject({ data: [1] })
})
