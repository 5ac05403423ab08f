import { NO_AUTH, request } from '@/api/client/request'
import type { Id } from '@/api/client/types'
import { storage } from '@/platform/storage'

export interface CategoryNode {
  id: number
  cate_name: string
  pic?: string
  /** Absent or empty at a leaf. */
  children?: CategoryNode[]
}

/** The category tree of the entry store that is stored at the moment of the call. */
export const getCategoryList = () =>
  request.get<CategoryNode[]>('category', { store_id: storage.get('user_store_id') ?? '' }, NO_AUTH)

/** A second-level category and those beside it. */
export const getLevelCategory = (id: Id) => request.get<CategoryNode[]>('level_category', { id }, NO_AUTH)

/** Changes whenever the category tree does. */
export const getCategoryVersion = () =>
  request.get<{ version?: string | number } | null>('category_version', {}, NO_AUTH)
