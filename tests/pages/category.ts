/*
 * Page cases for the category page, plain and with each of its two sources, where a tap sorts by
 * price or unfolds the categories.
 */
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const url = ROUTES.category

export default [
  { name: 'category', url, as: 'shopper', shows: /红富士/ },
  {
    name: 'category-wholesale',
    url: `${url}?source=supplier`,
    act: tapping('价格'),
    shows: /胡萝卜/,
  },
  {
    name: 'category-retail-drawer',
    url: `${url}?source=platform`,
    act: tapping('展开分类'),
    shows: '点击收起',
  },
] satisfies PageCase[]
