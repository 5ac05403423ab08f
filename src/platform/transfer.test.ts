import { expect, test, vi } from 'vitest'
import { uploadFile } from './transfer'
import { pieceOf } from './media/video'

const { post } = vi.hoisted(() => ({ post: vi.fn() }))

vi.mock('./shell', () => ({ shell: 'ios', isNative: true }))
vi.mock('@capacitor/core', () => ({ CapacitorHttp: { post } }))

test('the shell uploads a piece of a file with its fields as texts, and reports a refusal’s status', async () => {
  post.mockResolvedValue({ status: 403, data: { msg: '禁止' } })
  const file = pieceOf(new File(['abcdefg'], 'a.mp4', { type: 'video/mp4' }), 4, 4)

  const response = await uploadFile({ url: '/up', headers: {}, name: 'file', file, fields: { number: 2 } })

  expect(response).toEqual({ statusCode: 403, body: '{"msg":"禁止"}' })
  expect(post.mock.calls[0]![0].data).toEqual([
    { type: 'string', key: 'number', value: '2' },
    { type: 'base64File', key: 'file', value: btoa('efg'), contentType: 'video/mp4', fileName: 'a.mp4' },
  ])
})
