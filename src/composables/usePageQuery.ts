import { usePage } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

/** Typed readers for the query that the page was opened with. It is fixed and already decoded. */
export function usePageQuery() {
  const { query } = usePage()
  return {
    all: query,
    has: (key: string) => query[key] !== undefined,
    /** The text, or the fallback when it is absent or empty. */
    text: (key: string, fallback = '') => query[key] || fallback,
    /** The number, or the fallback when it is absent or not a number. */
    number: (key: string, fallback = 0) => toNumber(query[key], fallback),
    /** The whole number that the value begins with, or 0. */
    integer: (key: string) => parseInt(query[key] ?? '', 10) || 0,
  }
}
