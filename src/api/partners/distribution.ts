import { path } from '@/api/client/path'
import { READS, request } from '@/api/client/request'
import type { Counted, Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface SpreadFilter {
  /** Unix seconds; 0 for no bound. */
  start: number
  stop: number
  keyword: string
}

export interface SpreadQuery extends Paging, Partial<SpreadFilter> {}

export interface InvitedUser {
  uid: Id
  avatar: string
  nickname: string
  spread_time: string
}

export interface SpreadMember {
  avatar: string
  nickname: string
  /** When the member joined. */
  time: string
  /** The users that the member brought in, the member's orders, and their amount. */
  childCount?: Numeric
  orderCount?: Numeric
  numberCount?: Money
}

export interface SpreadPeople extends Counted<SpreadMember> {
  /** The sizes of the first and of the second tier. */
  total: number
  totalLevel: number
  price: Money
  /** How many tiers earn commission. */
  brokerage_level: Numeric
}

export interface AgentLevel {
  id: number
  name: string
  image?: string
  icon?: string
  color?: string
  /** By how many percent the level raises the commission of the first and of the second tier. */
  one_brokerage?: Numeric
  two_brokerage?: Numeric
}

export interface AgentUser {
  /** The id of the level held; 0 for none. */
  agent_level?: Numeric
  avatar?: string
  nickname?: string
  /** The commission that can be withdrawn, that was earned in all, and that is frozen. */
  commissionCount?: Money
  accumulate?: Money
  broken_commission?: Money
  /** Withdrawals not yet received. */
  un_receive_count?: Numeric
}

export interface AgentLevelInfo {
  level_info: OrEmpty<AgentLevel>
  /** Lowest first. */
  level_list: AgentLevel[]
  user: OrEmpty<AgentUser>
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
  /** Only the number 0 forbids inviting. */
  can_invite?: Numeric
  avatar?: string
  nickname?: string
  invitee_count?: Numeric
  has_inviter?: Flag
  attention?: string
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
  request.post<SpreadPeople>('spread/people', query, READS)

/** Of the members' orders. The server offers it, and its screen is still to come. */
export const querySpreadOrder = (query: SpreadQuery) =>
  request.post<Counted<Record<string, unknown>>>('spread/order', query, READS)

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
