/*
 * Runs `$socket` over a fake WebSocket whose opening and frames the test triggers by hand, and
 * watches the bus for what comes out. `wire` is the latest socket built, and fake timers drive the
 * pings and the connection's time limit.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { connectLogin } from '@/api/client/request'
import { globalBus } from '@/utils/event_hub'
import { globalData } from './globalData'
import { $socket } from './socket'

let wire: FakeSocket

class FakeSocket {
  static OPEN = 1
  readyState = 0
  send = vi.fn()
  /**
   * Reports back at once, so a deliberate close would surface as "socket_error" if it counted as a
   * loss.
   */
  close = vi.fn(() => this.onclose?.())
  onopen?: () => void
  onclose?: () => void
  onmessage?: (event: { data: string }) => void
  constructor(readonly url: string) {}
  open() {
    this.readyState = 1
    this.onopen?.()
  }
}

const emitted = vi.spyOn(globalBus, '$emit')

beforeEach(() => {
  vi.useFakeTimers()
  // The proxy keeps `WebSocket.OPEN` readable while catching the new instance in `wire`.
  vi.stubGlobal('WebSocket', new Proxy(FakeSocket, { construct: (_, [url]) => (wire = new FakeSocket(url)) }))
  connectLogin({ token: () => 'a+b', isQuiet: () => true, goLoginPage() {} })
  emitted.mockClear()
  $socket.startConnect()
})
afterEach(() => $socket.close())

test('sends only while open, and pings until told to stop', () => {
  expect(wire.url).toBe('wss://shop.test/ws?token=a%2Bb')
  expect($socket.send({ type: 'chat' })).toBe(false)
  wire.open()
  expect($socket.send({ type: 'chat' })).toBe(true)
  // At one ping per 10 s, 20 s give two; the next 90 s must add none.
  vi.advanceTimersByTime(20_000)
  $socket.clearPing()
  vi.advanceTimersByTime(90_000)
  expect(wire.send.mock.calls.map(([text]) => JSON.parse(text).type)).toEqual(['chat', 'ping', 'ping'])
  expect(emitted).not.toHaveBeenCalled()
})

test("announces chat frames, but never one of the app's own events", () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const frames = [
    '{"type":"qk:privacy-agreed"}',
    '{"type":"ok"}',
    'null',
    '<',
    '{"type":"reply","data":{"id":1}}',
  ]
  // `null` parses but cannot be destructured, so it ends in the same `catch` as `<`.
  frames.forEach((data) => wire.onmessage?.({ data }))
  expect(emitted.mock.calls).toEqual([['reply', { id: 1 }]])
})

test('replaces a connection quietly, and reports one that times out once', () => {
  const first = wire
  $socket.startConnect()
  expect(first.close).toHaveBeenCalled()
  // Set by hand, so that the false below can only come from the failure.
  globalData.isWsOpen = true
  vi.advanceTimersByTime(120_000)
  expect(emitted.mock.calls).toEqual([['socket_error']])
  expect(globalData.isWsOpen).toBe(false)
})
