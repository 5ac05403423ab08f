/*
 * Tests the request client from the call to the settled promise, with the real path builder,
 * envelope, dialogs and storage, and only `sendHttp` mocked. `replyWith` sets the raw text that
 * comes back; a test then looks at what was sent, how the promise settled, and whether the login
 * page or a dialog was opened. The login, the open dialogs and the mocks are shared by all tests,
 * so `beforeEach` puts them back first.
 */
import { strToU8, zlibSync } from 'fflate'
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { modals } from '@/platform/feedback/state'
import { sendHttp } from '@/platform/network'
import { storage } from '@/platform/storage'
import { path } from './path'
import { CHANGES, connectLogin, NO_AUTH, request } from './request'

vi.mock('@/platform/network')

const send = vi.mocked(sendHttp)
/**
 * Text goes out as it is, so a body that is not JSON can be tried as well.
 */
const replyWith = (body: unknown) =>
  send.mockResolvedValue(typeof body === 'string' ? body : JSON.stringify(body))
/**
 * The reverse of `inflateData`: zlib bytes written in base64.
 */
const packed = (text: string) => btoa(String.fromCharCode(...zlibSync(strToU8(text))))
const goLoginPage = vi.fn()
const signIn = (token: string, quiet = false) =>
  connectLogin({ token: () => token, isQuiet: () => quiet, goLoginPage })

beforeEach(() => {
  // The reset also removes the mocked reply, so `replyWith` has to come after it.
  vi.resetAllMocks()
  // Answers dialogs left open by the test before. Until its dialog is answered,
  // `announceSuspension` shows no other, and a later test would wait for one in vain.
  while (modals[0]) modals[0].answer(true)
  signIn('t0ken')
  replyWith({ status: 200, data: { rows: [1] } })
})

// The request is sent, and its token 't0ken' noted, before `request.get` returns. When the refusal
// is read the token is 'fresh', so the expiry is taken to concern the earlier login.
test('a late refusal of the last login does not send the new user to sign on', async () => {
  replyWith({ status: 410000, msg: '请登录' })
  const call = request.get('user')
  signIn('fresh')
  await expect(call).rejects.toMatchObject({ status: 410000 })
  expect(goLoginPage).not.toHaveBeenCalled()
})

describe('sending', () => {
  // `withQuery` must join with "&" where the path already has a query, keep an empty text and drop
  // an undefined value. `NO_AUTH` lifts the need for a login but does not hold the token back.
  test('a read carries its data in the query, a write in the body, and both the token', async () => {
    await request.get('products?a=1', { keyword: '盐&糖', empty: '', absent: undefined })
    await request.post('cart/add', { id: 3 }, NO_AUTH)
    const headers = {
      'content-type': 'application/json',
      'X-Source': '3c9a1e7f5b2d8046',
      'Form-type': 'app',
      'Authori-zation': 'Bearer t0ken',
    }
    expect(send.mock.calls.flat()).toEqual([
      {
        method: 'GET',
        url: 'https://shop.test/api/products?a=1&keyword=%E7%9B%90%26%E7%B3%96&empty=',
        headers,
      },
      { method: 'POST', url: 'https://shop.test/api/cart/add', body: '{"id":3}', headers },
    ])
  })

  // In 'a/.b..?x' the dots never fill a whole segment, so it is encoded and sent. The other values
  // are refused before `sendHttp` is reached, which the single address at the end confirms.
  test('a value from a link stays one segment of the path, and cannot climb out once a server decodes it', async () => {
    await request.get(path`article/${'a/.b..?x'}`)
    for (const id of ['..', '.', '../../cancel/user', 'a/../b', '..\\logout'])
      await expect(request.get(path`article/${id}`), id).rejects.toBe('参数错误')
    expect(send.mock.calls.map(([{ url }]) => url)).toEqual(['https://shop.test/api/article/a%2F.b..%3Fx'])
  })

  test('a guest is sent to sign on, except on a quiet page or for an open call', async () => {
    signIn('', true)
    await expect(request.get('user')).rejects.toEqual({ msg: '未登录', noLogin: true })
    expect(goLoginPage).not.toHaveBeenCalled()
    signIn('')
    await expect(request.get('user')).rejects.toEqual({ msg: '未登录' })
    expect(goLoginPage).toHaveBeenCalledOnce()
    await request.get('products', {}, NO_AUTH)
    expect(send).toHaveBeenCalledOnce()
    expect(send.mock.calls[0]![0].headers).not.toHaveProperty('Authori-zation')
  })

  // Missing data counts as `{}`, so the first two reads have the same key. The total of 4 is that
  // one request, a new read once it has settled, and two writes that are never shared.
  test('equal reads in flight share one request but not one reply; writes and later reads go out', async () => {
    const [first, second] = await Promise.all([request.get('hot'), request.get('hot', {})])
    expect(send).toHaveBeenCalledTimes(1)
    expect(second).toEqual(first)
    expect(second.data).not.toBe(first.data)
    await Promise.all([request.get('hot'), request.post('hot'), request.post('hot')])
    expect(send).toHaveBeenCalledTimes(4)
  })
})

describe('a line that breaks once', () => {
  // The limit for another try is 10,000 ms. A break at 9000 leads to a second request at 9700,
  // while one at 11,000 is final; the 12,000 ms that the test lets pass cover both.
  test.each<[string, () => Promise<unknown>, breaksAfter: number, tries: number]>([
    ['a read goes out again', () => request.get('x'), 9000, 2],
    ['a read that took long does not', () => request.get('x'), 11_000, 1],
    ['a write does not', () => request.post('x'), 0, 1],
    ['a GET that changes something does not', () => request.get('x', {}, CHANGES), 0, 1],
  ])('%s', async (_, call, breaksAfter, tries) => {
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const lost = () => new Promise<string>((_, reject) => setTimeout(reject, breaksAfter))
    send.mockImplementationOnce(lost)
    // The catch is attached before the clock moves, so the failure is never an unhandled
    // rejection.
    const answer = call().catch(() => 'lost')
    await vi.advanceTimersByTimeAsync(12_000)
    expect(send).toHaveBeenCalledTimes(tries)
    expect(await answer).toEqual(tries > 1 ? { status: 200, data: { rows: [1] } } : 'lost')
  })
})

describe('replies', () => {
  // A status written as text succeeds too. Unpacked data that is not JSON stays text, and an empty
  // `data` is left alone even when marked as packed.
  test.each([
    [{ status: '200', data: 1 }, 1],
    [{ status: 200, gzde: 1, data: packed('{"name":"米"}') }, { name: '米' }],
    [{ status: 200, gzde: 1, data: packed('plain') }, 'plain'],
    [{ status: 200, gzde: 1, data: '' }, ''],
  ])('%j succeeds', async (body, data) => {
    replyWith(body)
    expect((await request.get('x')).data).toEqual(data)
  })

  // Most refusals reject with their message, or the general error if it is empty, but 403 rejects
  // with the whole reply. The code 410000 as text must not open the login page.
  test.each([
    [{ status: 400, msg: '库存不足' }, '库存不足'],
    [{ status: 500, msg: '' }, '系统错误'],
    [{ status: '410000', msg: '请登录' }, '请登录'],
    [
      { status: 403, msg: '无权' },
      { status: 403, msg: '无权' },
    ],
    [{ status: 200, gzde: 1, data: 'bm90IHpsaWI=' }, '系统错误'],
    ['<html>502</html>', '系统错误'],
  ])('%j is rejected', async (body, rejection) => {
    replyWith(body)
    await expect(request.get('x')).rejects.toEqual(rejection)
    expect(goLoginPage).not.toHaveBeenCalled()
  })

  // A write is used for the lost connection because it is not retried, so the failure comes
  // without the 700 ms pause.
  test('a lost connection and an expired login', async () => {
    send.mockRejectedValue(new TypeError('offline'))
    await expect(request.post('x')).rejects.toEqual({ msg: '请求失败', status: 1 })
    replyWith({ status: 410001, msg: '过期' })
    await expect(request.get('x')).rejects.toMatchObject({ status: 410001 })
    expect(goLoginPage).toHaveBeenCalledOnce()
  })

  // The call must not wait for the dialog: it rejects while the dialog is still open.
  test('a notice shows its dialog and still settles the call', async () => {
    replyWith({ status: 410020, msg: '审核中' })
    await expect(request.get('x')).rejects.toMatchObject({ status: 410020 })
    expect(modals).toMatchObject([{ title: '提示', content: '审核中', showCancel: false }])
    expect(storage.get('authIng')).toBe(true)
  })

  // Suspension is checked before the status and `noVerify`, so even a 200 is rejected. The empty
  // `msg` brings up the default text.
  test('a suspended site shows one dialog for many calls, and refuses unverified ones too', async () => {
    replyWith({ status: 200, msg: '', data: { saas_stopped: 1 } })
    const results = await Promise.allSettled([request.get('a'), request.get('b', {}, { noVerify: true })])
    expect(results.map(({ status }) => status)).toEqual(['rejected', 'rejected'])
    expect(modals).toMatchObject([{ title: '站点暂停服务', content: '该站点已暂停服务，请联系平台' }])
  })

  // A plain truth test would take the text "0" for on and close the site.
  test('a site whose suspension comes as the text "0" is open', async () => {
    replyWith({ status: 200, msg: '', data: { saas_stopped: '0' } })
    await expect(request.get('a')).resolves.toMatchObject({ status: 200 })
  })
})
