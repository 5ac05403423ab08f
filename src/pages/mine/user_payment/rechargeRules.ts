import type { AiWallet } from '@/api/ai'
import { groupedMoney, isPositive, type Amount } from '@/utils/money'
import { listOf, toNumber } from '@/utils/values'

const DEFAULT_PACKAGES = [50, 100, 200, 500]

/** A figure of compute points: "1,234.5". */
export const fmtNum = (value: Amount) =>
  isPositive(value) ? groupedMoney(value).replace(/\.?0?0$/, '') : '0'

/** What is on offer; a wallet that is missing or says nothing of it gives the defaults. */
export function rechargeTerms({ recharge_rate, packages, recharge_attention }: Partial<AiWallet>) {
  return {
    rechargeRate: isPositive(recharge_rate) ? toNumber(recharge_rate) : 1,
    packages: packages && listOf(packages).length ? packages : DEFAULT_PACKAGES,
    showAttention: [recharge_attention]
      .flat()
      .join('\n')
      .split('\n')
      .map((line) => line.trim())
      .filter(Boolean),
  }
}
