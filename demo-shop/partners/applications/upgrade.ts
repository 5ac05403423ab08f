/*
 * Works out how far a user is from the next store level and which hint the level centre shows. The
 * next level comes from the ladder, last month's figures from seeded results, and the apply state
 * from the user's newest level application. The short entry is derived from the full answer, so
 * the two cannot disagree.
 */
import type { LevelUpgrade, NextLevel, UpgradeMetric } from '@/api/partners/levels'
import type { LevelEntry } from '@/api/report'
import dayjs from 'dayjs'
import { ACCOUNTS, type User } from '../../account/users/state'
import { defineState, type Shop } from '../../core/shop'
import { levelAbove, levelGoods, type Results, type StoreLevel } from './ladder'
import { applicationsOf, STATUS } from './state'

/** Last month's results by uid. The top store has earned its next level. */
const monthResults = defineState(
  () =>
    new Map<number, Results>([
      [ACCOUNTS.storeOwner.uid, { amount: 126_800, orders: 236 }],
      [ACCOUNTS.middleStore.uid, { amount: 32_450, orders: 104 }],
      [ACCOUNTS.lowerStore.uid, { amount: 6_280.5, orders: 18 }],
    ]),
)

/**
 * Each key is looked up in both the results and the targets, and `as const` keeps the keys literal
 * for that.
 */
const METRICS = [
  { key: 'amount', label: '月进货金额', unit: '元' },
  { key: 'orders', label: '月订单数', unit: '单' },
] as const

const metricsOf = (results: Results | undefined, targets: Results): UpgradeMetric[] =>
  METRICS.map((metric) => {
    // A user without results counts as 0. With 32,450 against a target of 50,000, lack is 17,550
    // and ratio is 64, rounded down from 64.9, so an unmet target never shows as 100.
    const [current, target] = [results?.[metric.key] ?? 0, targets[metric.key]]
    return {
      ...metric,
      current,
      target,
      lack: Math.max(0, target - current),
      ratio: Math.min(100, Math.floor((100 * current) / target)),
      reached: current >= target,
    }
  })

function wayTo(shop: Shop, uid: number, level: StoreLevel): NextLevel {
  const { id, name, discount, targets } = level
  // A level without targets answers with its goods and has no all_reached, which is why
  // levelEntryOf checks for that field before reading it.
  if (!targets) return { id, name, discount, upgrade_type: 'entry', entry_goods: levelGoods(shop, level) }
  const metrics = metricsOf(monthResults(shop).get(uid), targets)
  const all_reached = metrics.every(({ reached }) => reached)
  return { id, name, discount, upgrade_type: 'performance', metrics, all_reached }
}

/**
 * Approved has no entry, so an approved upgrade gives the same empty apply_state as no application
 * at all.
 */
const APPLY_STATES = { [STATUS.waiting]: 'pending', [STATUS.rejected]: 'rejected' }

/** How a user gets to the next store level. */
export function upgradeOf(shop: Shop, user: User): LevelUpgrade {
  const next = levelAbove(user)
  // The list is newest first, so this takes the latest application and ignores older ones.
  const [application] = applicationsOf(shop, user.uid, 'level')
  return {
    next: next ? wayTo(shop, user.uid, next) : null,
    is_top: !next,
    apply_state: (application && APPLY_STATES[application.status]) ?? '',
    apply_reject_reason: application?.reason ?? '',
    stat_month: dayjs().subtract(1, 'month').format('YYYY-MM'),
  }
}

/** What waits for a store in the level centre. */
export function levelEntryOf(shop: Shop, user: User): LevelEntry {
  const { apply_state: action, apply_reject_reason: reject_reason, next } = upgradeOf(shop, user)
  // The application's state is tested before the results, so a store that has met its targets and
  // already applied is not asked to apply again.
  if (action === 'pending') return { has: 1, action, text: '升级资料审核中' }
  if (action === 'rejected') return { has: 1, action, text: '升级资料被驳回，可重新提交', reject_reason }
  const isEarned = next && 'all_reached' in next && next.all_reached
  return isEarned ? { has: 1, action: 'apply', text: '业绩已达标，可提交升级资料' } : { has: 0 }
}
