/*
 * Page cases for card and goods blocks. Most put one group of gallery blocks on the home page
 * through `homeWith`; the stuck tabs case uses the home page as the demo shop has it.
 */
import { entryCards, freeLayouts, goodsLists, tabbedLists } from '#demo/content/designs/gallery/cards'
import { homeWith } from '../support/designs'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

export default [
  { name: 'blocks-goods-lists', url: homeWith(goodsLists), shows: '谷饲原切眼肉牛排' },
  { name: 'blocks-tabbed-goods', url: homeWith(tabbedLists), shows: '赣南脐橙' },
  {
    name: 'home-stuck-tabs',
    url: ROUTES.home,
    // Scrolling to the last match moves the page far enough down for the tabs to stick.
    act: (app) => app.text('禾岚四季臻选礼盒').last().scrollIntoViewIfNeeded(),
    shows: '买手推荐',
  },
  { name: 'blocks-entry-cards', url: homeWith(entryCards), as: 'shopper', shows: '看直播' },
  {
    name: 'blocks-follow-popup',
    url: homeWith(entryCards),
    act: tapping('关注'),
    shows: '活动福利，第一时间了解',
  },
  {
    name: 'blocks-channel-popup',
    url: homeWith(entryCards),
    act: tapping(/看直播/),
    shows: '禾岚鲜生活',
  },
  { name: 'blocks-free-layouts', url: homeWith(freeLayouts), shows: '活冻大白虾' },
] satisfies PageCase[]
