import { request } from '@/api/client/request'
import type { Id } from '@/api/client/types'

/** `id` is one id, a list of ids or a text of them joined by ","; it is sent as given. */
const collectCall =
  (path: string) =>
  (id: Id | Id[], category = 'product') =>
    request.post(path, { id, category })

export const addCollect = collectCall('collect/add')
export const delCollect = collectCall('collect/del')
export const collectAll = collectCall('collect/all')
