// @vitest-environment node
import { expect, it, vi } from 'vitest'
import { chooseVideo } from './video'

const phone = vi.hoisted(() => ({ shell: 'ios', files: [] as File[] }))
vi.mock('@/platform/shell', () => phone)
vi.mock('./filePicker', () => ({ pickFiles: async () => phone.files }))

const CAMERA = '\0\0\0\u0014ftypqt  \0\0\0\0qt  '

it.each([
  ['ios', 'IMG_1.MOV', CAMERA, 'IMG_1.mp4', CAMERA.replace('qt', 'mp').replace('  ', '42')],
  ['ios', 'old.mov', '\0\0\0\u0008wide\0\0\0\u0008mdat', 'old.mov', '\0\0\0\u0008wide\0\0\0\u0008mdat'],
  ['android', 'a.mov', CAMERA, 'a.mov', CAMERA],
])('on %s, %s with %j goes on as %s', async (shell, name, content, newName, newContent) => {
  Object.assign(phone, { shell, files: [new File([content], name, { type: 'video/quicktime' })] })
  const file = await chooseVideo()
  expect([file?.name, await file?.text()]).toEqual([newName, newContent])
})
