import { askableAhead } from '@/api/client/askableAhead'
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty } from '@/api/client/types'

/** One block of a design. Its other keys are the settings that its kind reads. */
export interface DiyBlock {
  name: string
  isHide?: Flag
  /** The drawing order, ascending. */
  timestamp?: Numeric
  [setting: string]: unknown
}

/** A page designed on the server. */
export interface DiyPage {
  title: string
  is_show?: Flag
  is_bg_color?: Flag
  color_picker?: string
  is_bg_pic?: Flag
  bg_pic?: string
  /** The background picture is stretched (2), repeated downwards (1) or drawn once. */
  bg_tab_val?: Numeric
  value: Record<string, DiyBlock>
  version?: Numeric
}

/** Id 0 is the home page. */
export const getDiyPage = (id: Id) => request.get<OrEmpty<DiyPage>>(path`diy/get_diy/${id}`, {}, NO_AUTH)

export const getDiyVersion = askableAhead((id: Id) =>
  request.get<{ version: Numeric }>(path`diy/diy_version/${id}`, {}, NO_AUTH),
)

/** Names the design of the official-site tab. */
export const getOfficialDesignId = () => request.get<{ id?: Numeric }>('diy/official', {}, NO_AUTH)

export interface DiyUserInfo {
  avatar?: string
  nickname?: string
  phone?: string
  /** A paid member. */
  is_money_level?: Flag
  /** Above 0 for a user with a level. */
  level?: Numeric
  vip_name?: string
  exp?: Numeric
  next_exp?: Numeric
  integral?: Numeric
  now_money?: Money
  coupon_num?: Numeric
  collectCount?: Numeric
  visit_num?: Numeric
}

/** What the user card of a designed page shows. */
export const getDiyUserInfo = () => request.get<OrEmpty<DiyUserInfo>>('diy/user_info')
