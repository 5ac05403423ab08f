import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { DiyUserInfo } from '@/api/content/diy'
import { getUserLevelInfo } from '@/api/wallet/membership'
import { $h, compareMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'

/** A narrower fill would lose its round ends. */
const LEAST_FILL = 5

/** The figures beside the progress bar, and its fill in percent. */
export function levelProgress({ exp, next_exp }: DiyUserInfo) {
  const whole = String(exp || 0).split('.')[0]
  const share = compareMoney(exp, next_exp) > 0 ? 100 : $h.Div($h.Mul(whole, 100), next_exp)
  return { figures: `${whole}/${next_exp || 0}`, fill: Math.max(share, LEAST_FILL) }
}

/** The colour of the user's level, where the ladder has one. */
export async function getlevelInfo(): Promise<string | undefined> {
  const { data } = await getUserLevelInfo()
  const grade = toNumber(recordOrNull(data.level_info)?.grade, NaN)
  return recordsOf(data.level_list).find((level) => toNumber(level.grade) === grade)?.color
}
