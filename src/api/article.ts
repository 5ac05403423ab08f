/*
 * Describes a news article and asks for articles of one category or the newest ones; neither call
 * passes `NO_AUTH`, so without a login both reject before anything is sent.
 */
import { path } from './path'
import { request } from './request'
import type { Flag, Id, Numeric, Paging } from './types'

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
