import { SYSTEM_ERROR } from '@/utils/errorText'
import { isPlainObject, listOf } from '@/utils/values'
import type { ApiResponse, OrEmpty } from './types'

/** The record in a field that the server may leave empty, or null. */
export const recordOrNull = <T extends object>(value: OrEmpty<T> | undefined): T | null =>
  isPlainObject(value) ? (value as T) : null

/** The records of a list, without the gaps that the server may leave in it. */
export const recordsOf = <T extends object>(rows: readonly OrEmpty<T>[] | null | undefined): T[] =>
  listOf(rows).filter((row): row is T => isPlainObject(row))

/** The record that a reply must carry. A reply without one fails like any refused call. */
export function recordOf<T extends object>({ data }: ApiResponse<OrEmpty<T>>): T {
  const record = recordOrNull(data)
  if (!record) throw SYSTEM_ERROR
  return record
}
