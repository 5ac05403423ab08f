import type { ReportOrder } from '@/api/report'
import { toNumber } from '@/utils/values'

/** The stores that an order passes on its way to the company, and the index of the last one reached. */
export function chainOf({ chain_names, flow_level }: Pick<ReportOrder, 'chain_names' | 'flow_level'>) {
  const stores = typeof chain_names === 'object' ? Object.values(chain_names ?? {}) : []
  return { steps: [...stores, '公司'], reached: Math.min(toNumber(flow_level) + 1, stores.length) }
}
