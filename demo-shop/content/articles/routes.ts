/*
 * Answers the article endpoints from the list that `articles` holds for the call's shop. The
 * category list puts an entry with id 0 in front, the id that `articlesOf` reads as all; an
 * unknown article id is refused.
 */
import type * as api from '@/api/content/article'
import { refuse } from '../../core/call'
import { get } from '../../core/routes'
import { ARTICLE_CATEGORIES, articles, articlesOf } from './state'

export const articleRoutes = [
  get<typeof api.getArticleCategoryList>('article/category/list', () => [
    { id: 0, title: '热门' },
    ...ARTICLE_CATEGORIES,
  ]),

  get<typeof api.getNewArticles>('article/new/list', (call) => call.page(articles(call.shop))),

  get<typeof api.getArticleList>('article/list/:cid', (call) =>
    call.page(articlesOf(call.shop, call.number('cid'))),
  ),

  get<typeof api.getArticleDetails>(
    'article/details/:id',
    (call) => articles(call.shop).find(({ id }) => id === call.number('id')) ?? refuse('文章不存在'),
  ),
]
