import { path } from './client/path'
import { NO_AUTH, request } from './client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from './client/types'

/** The compute points that the AI tools spend. */
export interface AiWallet {
  /** The balance that screens show: `ai_balance` less `ai_frozen`. */
  available: Numeric
  ai_balance: Numeric | null
  /** Held by running video tasks. */
  ai_frozen: Numeric
  total_gain: Numeric
  total_spend: Numeric
  /** Only false closes a gate: this one the level's, `allow` the balance's. `deny_msg` says why. */
  can_use: boolean
  allow: boolean
  deny_msg: string
  min_level_name: string
  /** 1: the level comes with the paid membership. Anything else: with opening a store. */
  gate_mode: Numeric
  /** The member's money balance, in yuan. */
  now_money: Money
  /** Points per yuan. */
  recharge_rate: Numeric
  packages: Money[]
  recharge_attention: string | string[]
}

export interface AiBill {
  id: number
  title: string
  type_text: string
  /** 1 a gain, 0 a spending. */
  pm: Flag | string
  number: Numeric
  signed: string
  mark: string
  add_time_text: string
  balance: Numeric
}

export interface AiAgent {
  id: Id
  name: string
  /** 1 text, 2 image, 3 video. */
  kind?: Numeric
  /** 1 opens the photo upload. */
  allow_image?: Numeric
}

export interface AiPrompt {
  agent_id: number
  content: string
  /** 0 begins a conversation. */
  session_id: number
}

export interface AiReply {
  session_id?: Numeric
  wallet?: OrEmpty<AiWallet>
}

export interface AiChatReply extends AiReply {
  type: string
  content?: string
  images?: string[]
  charge?: { text?: string }
}

export interface AiVideoReply extends AiReply, Pick<AiVideoTask, 'status' | 'status_text' | 'frozen_money'> {
  task_id: Id
}

export interface AiVideoTask {
  id: Id
  agent_id?: Id
  /** See `TASK_STATUS`; unlike a record's, 1 is not a success. */
  status: Numeric
  status_text: string
  add_time_text?: string
  params?: OrEmpty<{ prompt?: string; res?: string; duration?: Numeric }>
  /** The points held at submission, and those charged in the end. */
  frozen_money: Numeric
  settle_money: Numeric
  error_msg?: string
  media_url?: string
}

export interface AiRecord {
  id: number
  title: string
  time: string
  extra?: string
  /** 1 is a success. */
  status: Numeric
  status_text: string
  ability?: string
  /** "text", "image" or "video". */
  result_type: string
  media_url?: string
}

/** A part of a generated text: its heading and its body. */
export interface AiSection {
  h?: string
  b: string
}

export interface AiRecordDetail extends AiRecord {
  prompt_lines?: { k?: string; v: string }[]
  prompt?: string
  result_blocks?: AiSection[]
  result_text?: string
  word_count?: Numeric
  /** Seconds. */
  duration?: Numeric
  error_msg?: string
  share_url?: string
}

export interface AiSharedRecord extends Pick<
  AiRecordDetail,
  'id' | 'title' | 'time' | 'result_type' | 'media_url' | 'result_blocks' | 'result_text'
> {
  sharer_avatar?: string
  sharer_name: string
  shop_name?: string
}

export interface AiRecordPage {
  list: AiRecord[]
  count?: Numeric
  /** The empty key stands for all. */
  tabs?: { key: string; label: string }[]
  keep_days?: Numeric
}

export const getAiWallet = () => request.get<OrEmpty<AiWallet>>('ai/wallet')

/** `pm` "1" asks for gains, "0" for spendings. */
export const getAiBills = (query: Paging & { pm?: '0' | '1' }) =>
  request.get<{ list: AiBill[] }>('ai/bills', query)

export const getAiAgents = () =>
  request.get<{ wallet?: OrEmpty<AiWallet>; agents?: AiAgent[] } | null>('ai/agents')

/** Generates a text or a picture, and charges for it. */
export const sendAiChat = (body: AiPrompt & { image_url?: string }) =>
  request.post<OrEmpty<AiChatReply>>('ai/chat', body)

/** Starts a video task, and holds its price. */
export const createAiVideo = (body: AiPrompt & { res: string; duration: number; first_frame?: string }) =>
  request.post<OrEmpty<AiVideoReply>>('ai/video', body)

export const getAiTask = (id: Id) => request.get<OrEmpty<AiVideoTask>>(path`ai/task/${id}`)

export const getAiTasks = (paging: Paging) => request.get<{ list: AiVideoTask[] }>('ai/tasks', paging)

export const getAiRecords = (query: Paging & { ability?: string }) =>
  request.get<AiRecordPage>('ai/records', query)

export const getAiRecord = (id: Id) => request.get<OrEmpty<AiRecordDetail>>(path`ai/record/${id}`)

export const getAiShare = (id: Id) => request.get<OrEmpty<AiSharedRecord>>(path`ai/share/${id}`, {}, NO_AUTH)
