import { path } from '@/api/client/path'
import { CHANGES, request } from '@/api/client/request'
import type { Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export type ExtractType = 'bank' | 'balance' | 'weixin' | 'alipay'

export type Payee = Record<
  'cardholder' | 'bank_code' | 'wechat_account' | 'alipay_name' | 'alipay_account',
  string
>

/** The terms of a withdrawal, and the payee that the user gave last time. */
interface ExtractBankInfo extends Partial<Payee> {
  extractBank: string[]
  minPrice: Money
  /** In percent. */
  withdraw_fee: Numeric
  /** 0: a WeChat withdrawal needs the user's account and payment code. */
  extract_wechat_type: Numeric
}

export interface ExtractRequest {
  extract_type: ExtractType
  money: string
  channel_type: string
  name?: string
  cardnum?: string
  bankname?: string
  weixin?: string
  alipay_code?: string
  qrcode_url?: string
}

export interface WithdrawalRecord {
  id: number
  title: string
  /** 0 under review, -1 refused, 1 approved; 2 once a WeChat transfer has been accepted. */
  status: Numeric
  extract_type: ExtractType
  extract_price: Money
  fail_msg?: string
  add_time: string
}

/** `price` is not yet withdrawn, `priced` is. */
export type ExtractTotals = Partial<Record<'price' | 'priced', Money>>

/** A transfer to the user's WeChat change that waits to be accepted. */
interface ExtractTransferDetail {
  extract_price: Money
  extract_fee?: Money
  /** In percent. */
  withdraw_fee?: Numeric
  package_info?: string
  mchid?: string
  wechat_appid?: string
}

export const getExtractBank = () => request.get<OrEmpty<ExtractBankInfo>>('extract/bank')

export const submitExtractCash = (body: ExtractRequest) => request.post('extract/cash', body)

/** `start` and `stop` are Unix seconds; 0 means no bound. */
export const getExtractList = (query: Paging & { start: number; stop: number }) =>
  request.get<{ list: WithdrawalRecord[]; extract_statistics?: OrEmpty<ExtractTotals> }>(
    'extract/list',
    query,
  )

export const cancelExtractApply = (id: Id) => request.get(path`extract/cancel/${id}`, {}, CHANGES)

/** `type` 1 is a withdrawal, 2 a red packet won in a lottery. */
export const getExtractDetail = (query: { order_id: Id; type: Numeric }) =>
  request.get<OrEmpty<ExtractTransferDetail>>('extract/detail', query)
