/** One group for each write-off, in the order of their first records. */
export function groupRecords<Row extends { time: string }>(rows: Row[]): { time: string; list: Row[] }[] {
  const times = new Set(rows.map(({ time }) => time))
  return [...times].map((time) => ({ time, list: rows.filter((row) => row.time === time) }))
}
