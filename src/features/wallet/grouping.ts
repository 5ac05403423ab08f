import type { BillRecord } from '@/api/wallet/wallet'

export interface DatedGroup<Row> {
  time: string
  rows: Row[]
}

const groupsUnder = <Row>(times: string[], rows: Row[], timeOf: (row: Row) => string): DatedGroup<Row>[] =>
  [...new Set(times)].map((time) => ({ time, rows: rows.filter((row) => timeOf(row) === time) }))

const dayOf = (bill: BillRecord) => bill.day || bill.time_key || ''

/** Bills under their days, in the order in which the days first appear. */
export const groupByDay = <Row extends BillRecord>(bills: Row[]) =>
  groupsUnder(bills.map(dayOf), bills, dayOf)

/** Records under the headings that the server names. A record that belongs to none is left out. */
export const groupByTimes = <Row extends Pick<BillRecord, 'time_key'>>(records: Row[], times: string[]) =>
  groupsUnder(times, records, (record) => record.time_key)
