import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty } from '@/api/client/types'

/** `integral` is the user's points, when there is a login. */
export const getPointsMallIndex = () =>
  request.get<OrEmpty<{ integral?: Numeric }>>('store_integral/index', {}, NO_AUTH)

/** Whether the shop offers the daily sign-in. */
export const getSignStatus = () => request.get<OrEmpty<{ sign_status?: Flag }>>('sign/status', {}, NO_AUTH)

/** Takes an option's id and answers with that of the user's new red packet. */
export const exchangeRedPacket = (id: Id) =>
  request.post<OrEmpty<{ id?: Id }>>(path`marketing/red_packet/exchange/${id}`)
