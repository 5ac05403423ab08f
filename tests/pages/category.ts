import type { PageCase } from '../support/pages'

const url = '/pages/goods_cate/goods_cate'

export default [
  { name: 'category', url, as: 'shopper', shows: /红富士/ },
  {
    name: 'category-wholesale',
    url: `${url}?source=supplier`,
    act: (app) => app.button('价格').click(),
    shows: /胡萝卜/,
  },
  {
    name: 'category-retail-drawer',
    url: `${url}?source=platform`,
    act: (app) => app.button('展开分类').click(),
    shows: '点击收起',
  },
] satisfies PageCase[]
