/*
 * Turns the reply about a user's level into what the level pages show. `standingOf` reads the
 * reply and gives the grade that `rungState` compares each level with; the other functions make
 * texts and button states from single fields. Grades, amounts and flags may come as text or
 * numbers, so they are converted before they are compared.
 */
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { LevelUpgrade, MemberLevel, NextLevel, UserLevelInfo } from '@/api/partners/levels'
import { discountTenths } from '@/features/account/discounts'
import { $h, shortMoney, type Amount } from '@/utils/money'
import { isOn, toNumber } from '@/utils/values'

const STORE_LEVEL_NAMES = ['创业团长', '小批发商', '中批发商', '大批发商']
const TEN_THOUSAND = 10_000

const gradeOf = (level: MemberLevel | null) => toNumber(level?.grade)

/** Where a user stands on the ladder. */
export function standingOf(info: UserLevelInfo) {
  const held = recordOrNull(info.level_info)
  const ladder = recordsOf(info.level_list)
  const grade = gradeOf(held)
  // The ladder's entry with the held grade wins over the held record, which is used when no grade
  // matches. `filter` makes a new array, so the sort leaves the ladder's own order alone.
  return {
    grade,
    currentLevel: held && (ladder.find((level) => gradeOf(level) === grade) ?? held),
    storeVipList: ladder
      .filter((level) => STORE_LEVEL_NAMES.includes(level.name) || gradeOf(level) >= 2)
      .sort((a, b) => gradeOf(a) - gradeOf(b)),
    upgrade: recordOrNull(info.upgrade) ?? {},
  }
}

/**
 * With grade 2, a level of grade 1 is unlocked, 2 is current and 3 is locked.
 */
export function rungState(level: MemberLevel, grade: number) {
  if (gradeOf(level) === grade) return 'current'
  return gradeOf(level) < grade ? 'unlocked' : 'locked'
}

/** "8.5折", or "原价" without a discount. */
export function priceText({ discount }: Partial<MemberLevel>): string {
  const tenths = discountTenths(discount)
  return tenths ? `${tenths}折` : '原价'
}

/** What follows a level's name in running text. */
const discountText = (level: Partial<MemberLevel> | null): string => (level ? ` · ${priceText(level)}` : '')

export const levelText = (level: Partial<MemberLevel> | null): string =>
  (level?.name ?? '') + discountText(level)

/**
 * Only 单 marks a count. Other units, the empty one too, are shown as money: 123456 becomes 12.3456
 * and then ¥12.35万, while 9999.5 stays below the limit.
 */
export function metricText(value: Amount, unit: string): string {
  const figure = toNumber(value)
  if (unit === '单') return `${figure} 单`
  return figure >= TEN_THOUSAND ? `¥${shortMoney($h.Div(figure, TEN_THOUSAND))}万` : `¥${figure}`
}

/**
 * A performance level without metrics counts as reached, since `every` holds for an empty list.
 */
export const perfReached = (next: NextLevel): boolean =>
  next.upgrade_type === 'performance' && recordsOf(next.metrics).every(({ reached }) => isOn(reached))

/** What a user who has reached every metric can do about the upgrade materials. */
export function applyControl({ apply_state, apply_reject_reason }: LevelUpgrade) {
  if (apply_state === 'pending') return { button: '', reason: '' }
  if (apply_state === 'rejected') return { button: '重新提交升级资料', reason: apply_reject_reason ?? '' }
  return { button: '提交升级资料', reason: '' }
}
