import { computed } from 'vue'

const CHUNK_SIZE = 8

/**
 * Cuts a growing list into chunks. A chunk stays the very same array for as long as its rows do, so
 * whatever draws it rests while the list grows. Give each chunk's box the class `chunk`.
 */
export function useChunks<Row>(rows: () => readonly Row[]) {
  return computed((before?: Row[][]) => {
    const all = rows()
    return Array.from({ length: Math.ceil(all.length / CHUNK_SIZE) }, (_, index) => {
      const chunk = all.slice(index * CHUNK_SIZE, (index + 1) * CHUNK_SIZE)
      const known = before?.[index]
      return known?.length === chunk.length && known.every((row, at) => row === chunk[at]) ? known : chunk
    })
  })
}
