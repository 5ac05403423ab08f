/*
 * Fetches the filter choices, the matching recipes page by page, and one recipe in full, each with
 * NO_AUTH.
 */
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric, OrEmpty, Paging } from '@/api/client/types'

export interface RecipeItem {
  id: number
  title: string
  cover: string
  cate_name_show?: string
  /** Minutes. */
  cook_time?: Numeric
  difficulty_text?: string
  ingredient_list?: string[]
  view_count?: Numeric
}

export interface RecipeDetail extends RecipeItem {
  cate_name?: string
  summary?: string
  ingredient_items?: { name: string; amount?: string; note?: string }[]
  steps?: { title?: string; image?: string; desc?: string }[]
  /** The method as HTML, for a recipe without steps. */
  content?: string
  products?: { id: number; image?: string; store_name?: string; price?: Money }[]
  related?: Pick<RecipeItem, 'id' | 'cover' | 'title'>[]
  is_collect?: Flag
}

export interface RecipeFilters {
  cates?: { name: string; num: Numeric }[]
  ingredients?: { name: string }[]
}

export const getRecipeFilters = () =>
  request.get<OrEmpty<RecipeFilters>>('marketing/recipe/home', {}, NO_AUTH)

/**
 * Category and ingredient are sent as text, not as ids. The reply type has no total, so a caller
 * can't read from it how many recipes match.
 */
export const searchRecipes = (
  query: Paging & { keyword?: string; cate_name?: string; ingredient?: string },
) => request.get<{ list: RecipeItem[] }>('marketing/recipe/list', query, NO_AUTH)

/**
 * A missing recipe can arrive as an empty list, which is truthy, so a plain null check doesn't
 * prove that there is a record.
 */
export const getRecipeDetail = (id: Id) =>
  request.get<OrEmpty<RecipeDetail>>(path`marketing/recipe/detail/${id}`, {}, NO_AUTH)
