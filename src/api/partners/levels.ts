import type { LevelProduct } from './distribution'
import { request } from '@/api/client/request'
import type { Flag, Numeric, OrEmpty } from '@/api/client/types'

export interface MemberLevel {
  id: number
  name: string
  grade: Numeric
  /** The percentage of the price that a holder pays. */
  discount?: Numeric
  condition_text?: string
  color?: string
}

export interface UpgradeMetric {
  key: string
  label: string
  current: Numeric
  target: Numeric
  lack: Numeric
  /** The progress in percent. */
  ratio: Numeric
  reached: Flag
  /** "单" counts orders; anything else is yuan. */
  unit: string
}

export interface NextLevel extends Partial<MemberLevel> {
  /** "entry" is reached by a purchase, "performance" by sales; a review follows either. */
  upgrade_type: string
  entry_goods?: LevelProduct[]
  metrics?: UpgradeMetric[]
  all_reached?: Flag
}

export interface LevelUpgrade {
  current?: OrEmpty<Partial<MemberLevel>>
  next?: OrEmpty<NextLevel>
  is_top?: Flag
  /** "pending" or "rejected"; anything else means that no materials are submitted. */
  apply_state?: string
  apply_reject_reason?: string
  stat_month?: string
}

export interface UserLevelInfo {
  level_info: OrEmpty<MemberLevel>
  level_list: MemberLevel[]
  upgrade?: OrEmpty<LevelUpgrade>
}

/** Has the server work the user's level out anew. */
export const detectUserLevel = () => request.get('user/level/detection', {}, { noAuth: true, changes: true })
