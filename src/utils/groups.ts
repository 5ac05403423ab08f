export interface DatedGroup<Row> {
  time: string
  rows: Row[]
}

/**
 * Files rows under their times, each time once. The headings are `times`, or else the rows' own
 * in the order in which they first appear. A row that belongs to no heading is left out.
 */
export function groupByTime<Row>(
  rows: Row[],
  timeOf: (row: Row) => string,
  times = rows.map(timeOf),
): DatedGroup<Row>[] {
  return [...new Set(times)].map((time) => ({ time, rows: rows.filter((row) => timeOf(row) === time) }))
}
