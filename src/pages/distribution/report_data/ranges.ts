import type { ReportRange } from '@/api/report'

/** "2026-12-01 00:00~2026-12-20 23:59" */
export const longRange = ({ start, end }: ReportRange): string =>
  [start, end].map((time) => String(time ?? '').slice(0, 16)).join('~')

/** "12/01 00:00 — 12/20 23:59"; nothing unless both ends are known. */
export const shortRange = ({ start, end }: ReportRange): string =>
  start && end ? [start, end].map((time) => String(time).slice(5, 16).replace('-', '/')).join(' — ') : ''
