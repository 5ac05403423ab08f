/*
 * Turns a fixed table of texts into a shop's news articles and filters them by category.
 * `articles` maps the rows to records whose id, date, visits and likes follow from the row's
 * position, and `articlesOf` reads that same list. Moving a row therefore changes its id, and with
 * it the links to it.
 */
import type { NewsArticle, NewsCategory } from '@/api/content/article'
import { DAY, dayText, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import type { GoodsName } from '../../pictures/goods'

export const ARTICLE_CATEGORIES = [
  { id: 1, title: '产地故事' },
  { id: 2, title: '厨房笔记' },
  { id: 3, title: '品牌动态' },
  { id: 4, title: '门店活动' },
] satisfies NewsCategory[]

/**
 * `cid` has to be an id from `ARTICLE_CATEGORIES`; with another number the article's `catename` is
 * undefined.
 */
type Row = [cid: number, picture: GoodsName, title: string, synopsis: string]

/** Newest first. */
const TABLE: Row[] = [
  [3, 'gift-box', '禾岚年货礼盒上新，把产地的好味道带回家', '八个产区，十二样当季风物'],
  [1, 'strawberry', '凌晨四点的丹东，草莓正甜', '跟着买手走进红颜草莓的大棚'],
  [2, 'beef', '在家煎出好牛排，只需记住三件事', '回温、热锅、静置'],
  [1, 'orange', '一颗赣南脐橙的三百天', '红土、山泉和足够长的日照'],
  [2, 'pumpkin', '冬日暖胃：一碗不加糖的南瓜浓汤', '二十分钟就能端上桌'],
  [1, 'rice', '五常的稻花香，为什么一年只种一季', '黑土地也需要休息'],
  [3, 'milk', '冷链再升级，鲜奶次日清晨到家', '全程二到六度，温度随时可查'],
  [2, 'shrimp', '白灼虾怎样煮才弹牙', '水开下锅，九十秒刚刚好'],
  [1, 'tea', '茶山上的春天，从第一片嫩芽开始', '拜访做了四十年茶的老师傅'],
  [2, 'broccoli', '绿叶菜保鲜指南', '放对位置，多新鲜三天'],
  [1, 'honey', '追着花期走的养蜂人', '一年辗转五千公里'],
  [3, 'egg', '每一批食材，都有一份检测报告', '我们这样把好入库前的最后一关'],
]

/**
 * The gap in the pattern skips the title. The full stop after the synopsis is added here, so the
 * synopses in the table go without one.
 */
function content(shop: Shop, [, picture, , synopsis]: Row): string {
  return [
    `<p>${synopsis}。好味道没有捷径，靠的是合适的水土、足够的时间，和愿意慢下来的人。</p>`,
    `<p><img src="${shop.url(`/uploads/goods/${picture}-wide.png`)}"></p>`,
    '<h3>从产地到餐桌</h3>',
    '<p>禾岚的买手每年有两百多天在路上。每一样食材都先看过、尝过、检测过，才会送到你的厨房。</p>',
  ].join('')
}

/** Every article as a list row, newest first, with its `content`. */
export const articles = defineState((shop) =>
  TABLE.map((row, index) => {
    // The row at index 2 gets id 3, an age of five days, 2334 visits and 170 likes. Both counts
    // stay above zero up to index 15 and turn negative at 16.
    const [cid, picture, title, synopsis] = row
    return {
      id: index + 1,
      cid,
      title,
      synopsis,
      catename: ARTICLE_CATEGORIES.find(({ id }) => id === cid)?.title,
      image_input: [shop.url(`/uploads/goods/${picture}-wide.png`)],
      is_top: Number(index === 0),
      add_time: dayText(now() - (index * 2 + 1) * DAY),
      visit: 2680 - index * 173,
      likes: 196 - index * 13,
      content: content(shop, row),
    } satisfies NewsArticle
  }),
)

/** The articles of a category; 0 stands for all. */
export const articlesOf = (shop: Shop, cid = 0) =>
  articles(shop).filter((article) => !cid || article.cid === cid)
