/*
 * Lists salon events, shows one, and handles the user's own sign-ups. The three browsing calls
 * pass `NO_AUTH`, while paying and listing one's sign-ups leave it out because they concern a
 * particular user.
 */
import { path } from './path'
import { NO_AUTH, request } from './request'
import type { Flag, Id, Money, OrEmpty, Paging } from './types'

export interface SalonEvent {
  id: number
  title: string
  image: string
  category_name: string
  start_time_str: string
  address: string
  quota: number
  surplus_quota: number
  sign_count: number
  price: Money
  is_free: Flag
  can_sign: Flag
  status_text: string
  /** The signed-in user's sign-up. */
  signup_info?: OrEmpty<SalonSignup>
  content?: string
}

/**
 * Refers back to `SalonEvent`, which may in turn hold a sign-up. Both links are optional and may
 * be empty, so follow neither without a check.
 */
export interface SalonSignup {
  id: number
  salon_id: number
  salon?: OrEmpty<SalonEvent>
  sign_no: string
  name: string
  phone: string
  people_num: number
  status: number
  status_text: string
  pay_status: number
  pay_price: Money
  verify_code: string
}

export const getSalonCategories = () =>
  request.get<{ id: number; name: string }[]>('marketing/salon/category/list', {}, NO_AUTH)

export const getSalonList = (query: Paging & { category_id?: Id }) =>
  request.get<{ list: SalonEvent[] }>('marketing/salon/list', query, NO_AUTH)

export const getSalonInfo = (id: Id) => request.get<SalonEvent>(path`marketing/salon/info/${id}`, {}, NO_AUTH)

/**
 * Takes the `id` of the sign-up, not its `salon_id`.
 */
export const paySalonSignup = (signupId: Id) => request.post(path`marketing/salon/pay/${signupId}`)

export const getMySalonList = (query: Paging & { status?: number }) =>
  request.get<{ list: SalonSignup[] }>('marketing/salon/my/list', query)
