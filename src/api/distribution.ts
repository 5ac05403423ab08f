import { path } from './path'
import { request } from './request'
import type { Counted, Flag, Id, Money, Numeric, OrEmpty, Paging } from './types'

export interface SpreadQuery extends Paging {
  /** Unix seconds; 0 for no bound. */
  start?: number
  stop?: number
  keyword?: string
}

export interface InvitedUser {
  avatar: string
  nickname: string
  spread_time: string
}

export interface SpreadPeople extends Counted<Record<string, unknown>> {
  /** The sizes of the first and of the second tier. */
  total: number
  totalLevel: number
  price: Money
  brokerage_level: Numeric
}

export interface AgentLevel {
  id: number
  name: string
  grade: Numeric
}

export interface AgentLevelInfo {
  level_info: OrEmpty<AgentLevel>
  level_list: AgentLevel[]
  user: Record<string, unknown>
}

export interface AgentLevelTask {
  id: number
  name: string
  type: number
  finish: Flag
  new_number: Numeric
  number: Numeric
  task_type_title: string
  desc: string
  image: string
}

export interface InviteCode {
  code: string
  invite_url: string
  invite_path: string
  spread_uid: Id
}

export interface AgentInfo {
  /** What other users have earned. */
  list: { nickname: string; price: Money }[]
  price?: Money
  /** The campaign's rules, as HTML. */
  agreement: string
}

export interface CardInfo {
  head_photo?: string
  user_name?: string
  company_name?: string
  position?: string
  tel?: string
  email?: string
  address?: string
  wechat_number?: string
  video?: string
  video_poster?: string
  /** HTML. */
  profile?: string
}

export interface CardExtra {
  label: string
  /** "image", "richtext" or "tel"; anything else is plain text. */
  type: string
  value: string
}

export interface BusinessCard {
  info: OrEmpty<CardInfo>
  extra: CardExtra[]
  owner: unknown
}

export interface LevelProduct {
  id: number
  image?: string
  store_name: string
  price: Money
  ot_price?: Money
}

export interface UpgradeLevel {
  level_id: number
  grade: number
  name: string
  discount: Numeric
  state: string
  state_text: string
  goods: LevelProduct[]
}

/** The members the user brought in. `grade` 0 is the first tier, 1 the second. */
export const querySpreadPeople = (query: SpreadQuery & { grade: number; sort: string }) =>
  request.post<SpreadPeople>('spread/people', query)

export const querySpreadOrder = (query: SpreadQuery) =>
  request.post<Counted<Record<string, unknown>>>('spread/order', query)

/** Type 0 lists the invited friends, 1 those of them who have ordered. */
export const getAgentUserList = (type: Id, { page, limit }: Paging) =>
  request.get<Counted<InvitedUser>>(path`v2/agent/agent_user_list/${type}?page=${page}&limit=${limit}`)

export const getAgentInfo = () => request.get<AgentInfo>('v2/agent/agent_info')

export const getAgentLevelList = () => request.get<AgentLevelInfo>('v2/agent/level_list')

export const getAgentLevelTaskList = (id: Id) =>
  request.get<{ list: AgentLevelTask[] }>(path`v2/agent/level_task_list?id=${id}`)

export const getMyInviteCode = () => request.get<InviteCode>('invite/my_code')

export const getBusinessCardInfo = () => request.get<BusinessCard>('marketing/card/info')

/** The goods that raise a store's level. */
export const getLevelGoods = () => request.get<{ cur_grade: Numeric; levels: UpgradeLevel[] }>('level/goods')
