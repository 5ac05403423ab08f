import type { Id } from '@/api/client/types'

export const STORE_CATEGORIES = 1
export const PLATFORM_CATEGORIES = 2

/** What the category drawer is opened for. */
export interface CategoryTarget {
  /** One product or several; none in a form, which is handed the choice. */
  ids?: Id | Id[]
  categoryType: number
  /** Offers both types, as tabs. */
  switchable?: boolean
  /** The present categories, as ids joined by ",". */
  cate_id?: string | null
  store_cate_id?: string | null
  storeId?: Id
}

export interface ChosenCategory {
  id: Id
  cate_name: string | null
}
