/*
 * Serves the administrator's sales figures for one store or for all of them over a chosen range of
 * dates. The figure handlers take the takings and the period from the request, split them by
 * period, by trend point or by store, and apply the same three formulas to each part.
 */
import Big from 'big.js'
import type * as api from '@/api/staff/statistics'
import { stores } from '../../catalogue/stores/state'
import { refuse, type Call } from '../../core/call'
import { get } from '../../core/routes'
import { buyersOf, paidBetween, salesOf } from '../figures'
import { staffOf } from '../guard'
import { periodBefore, periodOfRange, trendOf } from './periods'
import { takingsFor, type Taking } from './takings'

const turnover = (paid: Taking[]) => salesOf(paid).toFixed(2)
const count = (paid: Taking[]) => paid.length
/**
 * big.js throws on division by zero, so a part without buyers is divided by 1.
 */
const perBuyer = (paid: Taking[]) =>
  salesOf(paid)
    .div(buyersOf(paid) || 1)
    .toFixed(2)

/**
 * The position is part of the interface: `type` counts from 1, so type 2 reads index 1, the number
 * of orders.
 */
const FIGURES = [
  { title: '营业额', of: turnover },
  { title: '订单数', of: count },
  { title: '客单价', of: perBuyer },
]

const SORTED_BY: Record<string, 'number' | 'sales' | 'unit_price' | undefined> = {
  order_number: 'sales',
  unit_price: 'unit_price',
}

/** The sales of the asked store, or of all stores; the platform's own belong to no region. */
const regionTakings = (call: Call) =>
  takingsFor(call.shop, staffOf(call, 'admin')).filter(
    ({ store_id }) => store_id && [0, store_id].includes(call.number('store_id')),
  )

const askedPeriod = (call: Call) => periodOfRange(call.text('data'))

export const regionFigureRoutes = [
  get<typeof api.getRegionStores>('agent/store/list', (call) => {
    // Called only for its role check; the list itself does not depend on the staff member.
    staffOf(call, 'admin')
    return stores(call.shop).map(({ id, name }) => ({ id, name }))
  }),

  get<typeof api.getRegionFigures>('agent/home/header', (call) => {
    const [takings, period] = [regionTakings(call), askedPeriod(call)]
    return FIGURES.map(({ title, of }) => {
      const number = of(paidBetween(takings, ...period))
      const before = Big(of(paidBetween(takings, ...periodBefore(period))))
      // Growth in percent of the equally long period just before: 120.00 after 100.00 gives 20.0.
      // With nothing before there is no ratio, so it reports 0.
      const growth_rate = before.eq(0) ? 0 : Big(number).minus(before).times(100).div(before).toFixed(1)
      return { title, number, growth_rate }
    })
  }),

  get<typeof api.getRegionTrend>('agent/home/order', (call) => {
    const { title, of } = FIGURES[call.number('type') - 1] ?? refuse('统计类型有误')
    const points = trendOf(regionTakings(call), askedPeriod(call))
    return {
      categories: points.map(({ label }) => label),
      series: [{ name: title, data: points.map(({ paid }) => of(paid)) }],
    }
  }),

  get<typeof api.getRegionRanking>('agent/home/store', (call) => {
    const inPeriod = paidBetween(regionTakings(call), ...askedPeriod(call))
    const rows = stores(call.shop).flatMap(({ id, name }) => {
      const paid = inPeriod.filter(({ store_id }) => store_id === id)
      return paid.length
        ? { name, number: turnover(paid), sales: count(paid), unit_price: perBuyer(paid) }
        : []
    })
    // Expects a key and a direction, such as "unit_price asc". An unknown key or a missing
    // direction falls back to turnover, and any direction but "asc" sorts downwards.
    const [key = '', direction] = call.text('orderby').split(' ')
    const field = (direction && SORTED_BY[key]) || 'number'
    const sign = direction === 'asc' ? 1 : -1
    // The chart is mapped before `sort` reorders the rows in place, so it keeps the order of the
    // stores.
    return {
      chart: { bing_data: rows.map(({ name, number }) => ({ name, value: number })) },
      ranking: rows.sort((a, b) => sign * Big(a[field]).cmp(b[field])),
    }
  }),
]
