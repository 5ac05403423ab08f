import { path } from '@/api/client/path'
import { CHANGES, request } from '@/api/client/request'
import type { Id, Numeric, OrEmpty } from '@/api/client/types'

/** A counted card that staff write off visit by visit. */
export interface HeldCard {
  id: number
  /** 1 in use, 2 expired. */
  status: Numeric
  product_type: Numeric
  card_name: string
  image: string
  /** 1 when it has a cover picture; else it is filled with the colour. */
  card_cover: Numeric
  card_cover_image?: string
  card_cover_color?: string
  /** 1 valid for ever, 2 until `write_end`, 3 from `write_start` to `write_end`. */
  write_valid: Numeric
  write_start?: string
  write_end?: string
  write_surplus_times: Numeric
}

export interface HeldCardDetail extends HeldCard {
  store_image: string
  store_name: string
  write_times: Numeric
  verify_code: string
  write_day?: string
  /** The id and the number of the order that bought it. */
  oid: Id
  order_id: string
  pid?: Id
  product_id: Id
}

export const getCardList = () => request.get<OrEmpty<{ list: HeldCard[] }>>('v2/user/card/list')

export const getCardHolder = (id: Id) => request.get<OrEmpty<HeldCardDetail>>(path`v2/card/holder/${id}`)

export const deleteCardHolder = (id: Id) => request.get(path`v2/del/holder/${id}`, {}, CHANGES)
