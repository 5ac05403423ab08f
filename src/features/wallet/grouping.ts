import type { BillRecord } from '@/api/wallet/wallet'
import { groupByTime } from '@/utils/groups'

/** Bills under their days, or under their months where the server names no day. */
export const groupByDay = <Row extends BillRecord>(bills: Row[]) =>
  groupByTime(bills, (bill) => bill.day || bill.time_key || '')

/** Records under the headings that the server names. */
export const groupByTimes = <Row extends Pick<BillRecord, 'time_key'>>(records: Row[], times: string[]) =>
  groupByTime(records, (record) => record.time_key, times)
