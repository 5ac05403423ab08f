/*
 * Runs `downloadToAlbum` through the real album code, with the transfer, the native plugins and
 * the shell replaced, to see how a save or its failure becomes an outcome. The mocked filesystem
 * records its paths in `cache`, so a temporary file left behind shows up as a non-zero size.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { dataUrlOf, downloadFile, readFile } from '@/platform/transfer'
import { downloadToAlbum } from './downloadToAlbum'

const { saveVideo, cache } = vi.hoisted(() => ({ saveVideo: vi.fn(), cache: new Set<string>() }))

vi.mock('@/platform/transfer')
vi.mock('@/platform/shell', () => ({ shell: 'ios', isNative: true }))
vi.mock('@capacitor-community/media', () => ({ Media: { saveVideo } }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'CACHE' },
  Filesystem: {
    // `Set.add` returns the set, which is truthy, so the expression goes on to yield the `uri`.
    writeFile: async ({ path }: { path: string }) => cache.add(path) && { uri: `file:///cache/${path}` },
    deleteFile: async ({ path }: { path: string }) => cache.delete(path),
  },
}))

beforeEach(() => {
  vi.resetAllMocks()
  URL.revokeObjectURL = vi.fn()
  vi.mocked(downloadFile).mockResolvedValue({ statusCode: 200, tempFilePath: 'blob:clip' })
  vi.mocked(readFile).mockResolvedValue(new Blob(['clip']))
  vi.mocked(dataUrlOf).mockResolvedValue('data:video/mp4;base64,Y2xpcA==')
})

test.each([
  ['saved', undefined],
  ['refused', { code: 'accessDenied' }],
  ['notSaved', { code: 'filesystemError' }],
])('a video that is %s reached the album as a file, which is then removed', async (outcome, failure) => {
  // With no failure, the reset mock returns undefined, which counts as a save.
  if (failure) saveVideo.mockRejectedValue(failure)
  expect(await downloadToAlbum('/clip.mp4', 'video')).toBe(outcome)
  expect(saveVideo).toHaveBeenCalledWith({ path: expect.stringMatching(/^file:.*\.mp4$/) })
  expect(cache.size).toBe(0)
})

test('a video that could not be downloaded never reaches the album', async () => {
  vi.mocked(downloadFile).mockResolvedValue({ statusCode: 404, tempFilePath: '' })
  // The empty `tempFilePath` ends the run before the `try`.
  expect(await downloadToAlbum('/clip.mp4', 'video')).toBe('notDownloaded')
  expect(saveVideo).not.toHaveBeenCalled()
})
