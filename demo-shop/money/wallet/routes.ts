/*
 * Reads the balance, points and voucher ledgers for the wallet's pages and changes none of them.
 * Entries are filtered first and paged next, and only the rows of the asked page are turned into
 * records. Totals and the frozen mark are derived on each call from the entries, the user and the
 * clock.
 */
import dayjs from 'dayjs'
import type * as api from '@/api/wallet/wallet'
import { userById } from '../../account/users/state'
import { dateText, DAY, dayText, minuteText, now } from '../../core/clock'
import { countOver } from '../../core/lists'
import { get, post } from '../../core/routes'
import { signedOn, signsOf } from '../daily-sign/state'
import { entriesOf, type Entry } from '../ledgers/state'

/** Points given for an order stay frozen while it can still be returned. */
const FROZEN_FOR = 7 * DAY

const billRecord = ({ id, mark, pm, number, time }: Entry) => ({
  id,
  mark,
  pm,
  number,
  add_time: minuteText(time),
  day: dayText(time),
  time_key: dateText(time, 'YYYY-MM'),
})

/**
 * Makes one route per bill type. The two filters used below split the balance ledger without
 * overlap: a refund is listed under type 1 although it is income, other income under type 2.
 */
const billsRoute = (type: number, isListed: (entry: Entry) => boolean) =>
  get<typeof api.getMoneyList<api.BillRecord>>(`v2/user/money_list/${type}`, (call) => ({
    list: call.page(entriesOf(call.shop, call.uid, 'balance').filter(isListed)).map(billRecord),
  }))

/** What the wallet's pages read of the ledgers. */
export const walletRoutes = [
  billsRoute(1, (entry) => !entry.pm || entry.kind === 'refund'),
  billsRoute(2, (entry) => Boolean(entry.pm) && entry.kind !== 'refund'),

  post<typeof api.querySignUser>('sign/user', ({ shop, visitor }) => {
    const entries = entriesOf(shop, visitor, 'points')
    // A guest's falsy `visitor` passes straight through as the points, so no user is looked up.
    const integral = visitor && userById(shop, visitor).integral
    // Adds up outgoing entries only. With 300 points left and one outgoing entry of 200, `spent`
    // is 200 and `sum_integral` 500.
    const spent = countOver(entries, ({ pm, number }) => (pm ? 0 : Number(number)))
    // `clear_time` is the last second of the next calendar year: asked at any time in 2026, it
    // falls on 31 December 2027.
    return {
      is_day_sgin: signedOn(shop, visitor, dayjs()),
      sum_sgin_day: signsOf(shop, visitor).length,
      integral,
      sum_integral: integral + spent,
      deduction_integral: spent,
      clear_integral: integral,
      clear_time: dayjs().add(1, 'year').endOf('year').unix(),
    }
  }),

  get<typeof api.getIntegralConfig>('integral/config', () => ({ integral_effective_status: 1 })),

  get<typeof api.getIntegralList>('integral/list', (call) => {
    // Only income from an order can be frozen: an entry of 6 days ago is, one of 8 days ago isn't.
    const list = call.page(entriesOf(call.shop, call.uid, 'points')).map((entry) => ({
      ...billRecord(entry),
      is_frozen: entry.kind === 'order' && entry.pm === 1 && entry.time > now() - FROZEN_FOR,
    }))
    // The months come from this page's rows alone, each once and in the order in which the rows
    // show them.
    return { list, times: [...new Set(list.map((record) => record.time_key))] }
  }),

  get<typeof api.getVoucherAccount>('user/voucher', (call) => ({
    balance: userById(call.shop, call.uid).voucher_balance,
    status: 1,
    deduct_ratio: 100,
    list: call.page(entriesOf(call.shop, call.uid, 'voucher')).map((entry) => ({
      remark: entry.mark,
      pm: entry.pm,
      amount: entry.number,
      after_balance: entry.balance,
      add_time_str: dateText(entry.time),
    })),
  })),
]
