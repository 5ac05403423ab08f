import { path } from './path'
import { request } from './request'
import type { Flag, Id, Money, Numeric, Paging } from './types'

/** The compute points that the AI tools spend. */
export interface AiWallet {
  available: Numeric
  ai_frozen: Numeric
  total_gain: Numeric
  total_spend: Numeric
  /** Points per yuan. */
  recharge_rate: Numeric
  packages: Money[]
  recharge_attention: string | string[]
}

export interface AiBill {
  id: number
  title: string
  type_text: string
  pm: Flag
  number: Numeric
  signed: string
  mark: string
  add_time_text: string
  balance: Numeric
}

export interface AiVideoTask {
  id: number
  status: Numeric
  status_text: string
  error_msg?: string
  media_url?: string
}

export interface AiRecord {
  id: number
  title: string
  time: string
  /** 1 is a success. */
  status: Numeric
  status_text: string
  ability?: string
  result_type: string
  media_url?: string
}

export interface AiRecordPage {
  list: AiRecord[]
  count?: number
  tabs?: { key: string; label: string }[]
  keep_days?: Numeric
}

export const getAiWallet = () => request.get<AiWallet>('ai/wallet')

/** `pm` "1" asks for gains, "0" for spendings. */
export const getAiBills = (query: Paging & { pm?: '0' | '1' }) =>
  request.get<{ list: AiBill[] }>('ai/bills', query)

export const getAiTask = (id: Id) => request.get<AiVideoTask>(path`ai/task/${id}`)

export const getAiRecords = (query: Paging & { ability?: string }) =>
  request.get<AiRecordPage>('ai/records', query)
