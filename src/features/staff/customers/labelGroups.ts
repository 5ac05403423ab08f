import type { Id } from '@/api/client/types'
import { sameId } from '@/utils/values'

/** Goods labels and customer labels are grouped under different field names; both are drawn from this. */
export interface LabelGroup {
  name: string
  labels: { id: Id; label_name: string }[]
}

export const hasId = (ids: readonly Id[], id: Id): boolean => ids.some((other) => sameId(other, id))

/** The ids without this one, or with it at their end. */
export const toggledId = (ids: readonly Id[], id: Id): Id[] =>
  hasId(ids, id) ? ids.filter((other) => !sameId(other, id)) : [...ids, id]
