import type { CollectGroup } from '@/api/report'
import { toNumber } from '@/utils/values'
import { moneySum } from './amounts'

/** What waits to be collected from these stores together. */
export const collectTotals = (groups: CollectGroup[]) => ({
  count: groups.reduce((total, group) => total + toNumber(group.count), 0),
  amount: moneySum(groups.map((group) => group.amount)),
  diff: moneySum(groups.map((group) => group.diff)),
})
