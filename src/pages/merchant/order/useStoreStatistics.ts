import { computed, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import {
  getStoreDays,
  getStoreFigures,
  getStoreTrend,
  type StoreFigures,
  type StorePeriod,
} from '@/api/staff/statistics'
import { onNewDay } from '@/composables/onNewDay'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'

export const STORE_PERIODS: { id: StorePeriod; label: string }[] = [
  { id: 'today', label: '今日' },
  { id: 'yesterday', label: '昨日' },
  { id: 'month', label: '本月' },
]

const TILES: { label: string; field: keyof StoreFigures; type: number; forManagers?: true }[] = [
  { label: '销售额', field: 'price', type: 1 },
  { label: '配送订单额', field: 'send_price', type: 2, forManagers: true },
  { label: '收银订单额', field: 'cashier_price', type: 5 },
  { label: '核销订单额', field: 'writeoff_price', type: 6 },
  { label: '配送订单数', field: 'send_count', type: 3, forManagers: true },
  { label: '付费会员额', field: 'svip_price', type: 7 },
  { label: '充值订单额', field: 'recharge_price', type: 8 },
  { label: '退款订单额', field: 'refund_price', type: 4, forManagers: true },
  { label: '推广用户数', field: 'spread_count', type: 9 },
  { label: '激活会员卡', field: 'card_count', type: 10 },
]

/** The tile types that count rather than add up amounts. */
const COUNTS = [3, 9, 10]

export function useStoreStatistics() {
  const is_manager = usePageQuery().integer('isManager')
  const period = ref<StorePeriod>('today')
  const type = ref(1)
  const query = () => ({ is_manager, time: period.value })

  const figures = useResource(() => getStoreFigures({ is_manager, data: period.value }).then(recordOf))
  const trend = useResource(async () => recordsOf((await getStoreTrend(type.value, query())).data), {
    silent: true,
  })
  // The headings come with the rows, so that a failed load leaves a table that fits together.
  const table = useResource(async () => {
    const columns = COUNTS.includes(type.value) ? 2 : 3
    const { data } = await getStoreDays(type.value, query())
    return {
      headings: ['日期', '数量', '金额'].slice(0, columns),
      rows: recordsOf(data).map(({ day, count, price }) => [day, count, price].slice(0, columns)),
    }
  })

  function chooseTile(chosen: number) {
    type.value = chosen
    void trend.reset()
    void table.reset()
  }

  function choosePeriod(chosen: StorePeriod) {
    period.value = chosen
    void figures.reset()
    chooseTile(type.value)
  }
  onNewDay(() => choosePeriod(period.value))

  const tiles = computed(() => {
    const { data } = figures
    const shown = TILES.filter(({ forManagers }) => is_manager || !forManagers)
    // Until the reply is there, zeros would read as a day without sales.
    return shown.map((tile) => ({ ...tile, value: data ? (data[tile.field] ?? 0) : '--' }))
  })

  return { period, type, figures, tiles, trend, table, chooseTile, choosePeriod }
}
