import type { UpgradeLevel } from '@/api/partners/distribution'
import type { Amount } from '@/utils/money'

/** The button of a level's goods, and the tip under them. */
export function zoneTexts({ state, name }: UpgradeLevel): { action: string; tip?: string } {
  if (state === 'unlocked') return { action: '已拥有' }
  if (state === 'pending') return { action: '查看进度' }
  const action = '立即购买'
  if (state === 'current') return { action, tip: `购买本档任一指定商品并完成审核，即可直接升级到${name}` }
  return state === 'locked' ? { action, tip: '购买本档商品并完成审核即可申请升级' } : { action }
}

/** A price as it was sent, but without decimals that are all zero. */
export const priceFigure = (price: Amount): string => String(price || 0).replace(/\.0*$/, '')
