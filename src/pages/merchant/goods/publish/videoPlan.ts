import type { VideoPieceFields } from '@/api/staff/publishing'

export const VIDEO_CHUNK_SIZE = 5 * 1024 * 1024

export const isMp4 = (name: string): boolean => /\.mp4$/i.test(name)

/** An id for one upload, in the form of a digest: 32 hexadecimal digits. */
function getVideoMd5(name: string, size: number): string {
  const seed = [name, size, Date.now(), Math.random().toString(16).slice(2)].join('_')
  const hash = seed.split('').reduce((sum, unit) => (sum * 31 + unit.charCodeAt(0)) | 0, 0)
  return (Date.now().toString(16) + Math.abs(hash).toString(16)).padEnd(32, '0').slice(0, 32)
}

/** The form fields of each piece of a video. */
export function planUpload({ name, size }: Pick<File, 'name' | 'size'>): VideoPieceFields[] {
  const totalChunks = Math.max(1, Math.ceil(size / VIDEO_CHUNK_SIZE))
  const md5 = getVideoMd5(name, size)
  return Array.from({ length: totalChunks }, (_, index) => ({
    chunkNumber: index + 1,
    filename: name,
    currentChunkSize: Math.min(VIDEO_CHUNK_SIZE, size - index * VIDEO_CHUNK_SIZE),
    chunkSize: VIDEO_CHUNK_SIZE,
    totalChunks,
    md5,
  }))
}
