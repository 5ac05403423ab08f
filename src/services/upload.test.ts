/*
 * Runs the picture upload from choice to address, with the picker and the transfer mocked.
 * `choose` sets how many files are picked and `answer` queues one server reply per upload, so the
 * real code between them does the request building, the reply checks and the toasts.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { connectLogin } from '@/api/client/request'
import { toast } from '@/platform/feedback/state'
import { chooseImages } from '@/platform/media/images'
import { uploadFile } from '@/platform/transfer'
import { pickAndUploadImages, uploadImageChange } from './upload'

vi.mock('@/platform/transfer')
vi.mock('@/platform/media/images', () => ({
  chooseImages: vi.fn(),
  // A plain function rather than a `vi.fn`, so the reset before each test leaves it working.
  downscaleImage: async (file: File) => ({ file, size: { width: 4, height: 3 } }),
}))

const goLoginPage = vi.fn()
const choose = (count: number) =>
  vi.mocked(chooseImages).mockResolvedValue(Array(count).fill(new File([], 'a.png')))
/**
 * Each call queues a single reply; the uploads run one after another and take them in this order.
 */
const answer = (reply: object) =>
  vi.mocked(uploadFile).mockResolvedValueOnce({ statusCode: 200, body: JSON.stringify(reply) })

beforeEach(() => {
  // Also drops replies that an earlier test queued but did not use.
  vi.resetAllMocks()
  toast.value = undefined
  connectLogin({ token: () => 'T', isQuiet: () => false, goLoginPage })
})

test('sends the token and the field name, and keeps the pictures around one that fails', async () => {
  choose(3)
  answer({ status: 200, data: { url: '/1.png' } })
  answer({ status: 400, msg: '图片过大' })
  // For this path `src` wins over `url`, so the third picture gives "/3.png".
  answer({ status: 200, data: { src: '/3.png', url: '/elsewhere' } })
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()]

  const urls = await uploadImageChange(
    { count: 3, url: 'store/file/upload', name: 'pic' },
    onSuccess,
    onFailure,
  )

  expect(urls).toEqual(['/1.png', '/3.png'])
  expect(onSuccess).toHaveBeenCalledTimes(2)
  expect(onFailure.mock.calls).toEqual([[{ msg: '图片过大' }]])
  const [{ url, name, headers }] = vi.mocked(uploadFile).mock.calls[0]!
  expect([url, name]).toEqual(['https://shop.test/api/store/file/upload', 'pic'])
  expect(headers).toMatchObject({ 'Authori-zation': 'Bearer T', 'Form-type': 'app' })
  expect(headers).not.toHaveProperty('content-type')
})

// A cancel expects no toast, since an empty choice only reaches `onFailure`. An `Error` without a
// message and a reply without an address both end in the general text.
test.each([
  ['a cancel', () => choose(0), undefined],
  ['a refused permission', () => vi.mocked(chooseImages).mockRejectedValue({ msg: '无权限' }), '无权限'],
  ['no network', () => vi.mocked(uploadFile).mockRejectedValue(new Error()), '上传失败'],
  ['a reply without an address', () => answer({ status: 200, data: [] }), '上传失败'],
  ['an expired login', () => answer({ status: 410000, msg: '请登录' }), '请登录'],
])('%s gives no address', async (_, arrange, message) => {
  // One picture is the default; it comes before `arrange`, so that the cancel and permission rows
  // can replace it.
  choose(1)
  arrange()
  expect(await pickAndUploadImages()).toEqual([])
  expect(toast.value?.title).toBe(message)
})
