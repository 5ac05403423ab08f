/*
 * Reads news articles and their categories from the server; only the call for a single article
 * passes NO_AUTH, while the others keep the default options of `request`.
 */
import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Numeric, Paging } from '@/api/client/types'

export interface NewsCategory {
  id: Id
  title: string
}

/**
 * List rows and the single article share this type, so check an optional field before using it.
 */
export interface NewsArticle {
  id: number
  title: string
  synopsis?: string
  /** Its pictures; the first is the cover. */
  image_input: string[]
  is_top?: Flag
  cid: Id
  catename?: string
  add_time: string
  visit?: Numeric
  likes?: Numeric
  content?: string
}

export const getArticleList = (cid: Id, query: Paging) =>
  request.get<NewsArticle[]>(path`article/list/${cid}`, query)

export const getNewArticles = (query?: Paging) => request.get<NewsArticle[]>('article/new/list', query)

export const getArticleCategoryList = () => request.get<NewsCategory[]>('article/category/list')

export const getArticleDetails = (id: Id) =>
  request.get<NewsArticle>(path`article/details/${id}`, {}, NO_AUTH)
