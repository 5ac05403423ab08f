import { beforeEach, expect, test, vi } from 'vitest'
import { handleBack } from '../navigation/systemBack'
import { scanCode } from './index'

vi.mock('./decoder', () => ({ loadDecoder: async () => ({ readFrame: async () => undefined }) }))

const getUserMedia = vi.fn()
const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 20_000)

beforeEach(() => {
  document.body.innerHTML = '<div id="app"></div>'
  Object.assign(navigator, { mediaDevices: { getUserMedia } })
})

test.each([
  ['NotAllowedError', '未获得相机权限', { status: 'rejected', reason: { msg: '未获得相机权限' } }],
  ['NotFoundError', '无法打开相机', { status: 'fulfilled', value: null }],
])('leaving after %s tells a refusal from a cancel', async (name, text, outcome) => {
  getUserMedia.mockRejectedValue({ name })
  const scanning = Promise.allSettled([scanCode()])
  await shows(text)
  handleBack()
  expect(await scanning).toEqual([outcome])
})

test('a camera that opens after the user has left is released', async () => {
  const stop = vi.fn()
  let grant = (_stream: object) => {}
  getUserMedia.mockReturnValue(new Promise((resolve) => (grant = resolve)))
  const scanning = scanCode()
  await shows('正在打开相机')
  handleBack()
  expect(await scanning).toBeNull()

  grant({ getTracks: () => [{ stop }] })
  await vi.waitFor(() => expect(stop).toHaveBeenCalled())
})
