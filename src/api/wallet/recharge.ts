import { request } from '@/api/client/request'
import type { Id, OrEmpty } from '@/api/client/types'

/** Orders compute points for `price` yuan. The server spells `rechar_id` so. */
export const createRecharge = (price: string) =>
  request.post<OrEmpty<{ order_id?: Id }>>('recharge/recharge', { price, rechar_id: 0, type: 0 })
