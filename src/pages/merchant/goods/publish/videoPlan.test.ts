/*
 * Checks how `planUpload` cuts a video and how it names an upload.
 */
import { expect, test } from 'vitest'
import { planUpload, VIDEO_CHUNK_SIZE as FULL } from './videoPlan'

// An empty video still goes as one piece, and a single byte too many makes a second.
test.each([
  [0, [0]],
  [FULL, [FULL]],
  [FULL + 1, [FULL, 1]],
])('a video of %i bytes goes as %j', (size, pieces) => {
  expect(planUpload({ name: 'a.mp4', size }).map((piece) => piece.currentChunkSize)).toEqual(pieces)
})

test('an upload has one id, and the same video gets a new one next time', () => {
  // One byte over the full size gives two pieces, whose ids can be compared.
  const ids = () => planUpload({ name: '草莓.mp4', size: FULL + 1 }).map(({ md5 }) => md5)
  const [first, second] = ids()
  expect(first).toMatch(/^[0-9a-f]{32}$/)
  expect(second).toBe(first)
  expect(ids()).not.toContain(first)
})
