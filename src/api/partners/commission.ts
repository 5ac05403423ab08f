import { NO_AUTH, request } from '@/api/client/request'
import type { Money, Numeric, OrEmpty } from '@/api/client/types'

/** The record types of `getMoneyList` whose rows are `CommissionRecord`s. */
export const RECORD_TYPE = { commission: 3, withdrawal: 4 } as const

export interface CommissionRecord {
  title: string
  add_time: string
  /** Only 1 means that the amount came in. */
  pm: Numeric
  number: Money
  /** Of a withdrawal: 0 under review, 2 refused. */
  status?: Numeric | null
  /** 0 under review, -1 refused. */
  extract_status?: Numeric | null
  extract_msg?: string
}

export interface SpreadPosterInfo {
  /** One background for each poster. */
  spread: { pic: string }[]
  nickname?: string
  site_name?: string
  avatar?: string
  qrcode?: string
}

/** A picture's address, bare or in a record. */
export type SpreadBanner = string | { poster?: string }

export const getSpreadPosterInfo = () => request.get<SpreadPosterInfo>('user/spread_info')

export const getSpreadBanners = () => request.get<SpreadBanner[]>('spread/banner', { type: 2 })

/** How the distribution programme works, as HTML. */
export const getDistributionExplanation = () =>
  request.get<OrEmpty<{ member_explain?: OrEmpty<{ content?: string }> }>>('agreement/2', {}, NO_AUTH)
