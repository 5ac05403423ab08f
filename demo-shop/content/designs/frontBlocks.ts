/*
 * Builds the header, icon menu, headlines and picture cube from fixed tables of names and links.
 * The links are worked out once, when the module loads, from category ids and `DESIGN`; picture
 * addresses depend on the shop and are made on each call. `TABS` and `HOT_WORDS` are single
 * objects that the gallery's headers use as well, so a change made in place would show in all of
 * them.
 */
import { CATEGORIES, categoryName } from '../../catalogue/goods/table'
import type { Shop } from '../../core/shop'
import type { GoodsName } from '../../pictures/goods'
import { DESIGN } from './ids'
import { block, box, choice, color, corners, image, list, num, text, type Overrides } from './settings'

// The blocks at the top of the front page. The gallery varies them through `settings`.

const categoryLink = (id: number) =>
  `/pages/trade/goods_list/index?${id < 10 ? 'cid' : 'sid'}=${id}&title=${categoryName(id)}`

/** Where each promotion's pictures lead. */
const PROMOTION_LINKS = {
  fresh: categoryLink(1),
  fruit: categoryLink(11),
  seafood: categoryLink(3),
  breakfast: `/pages/member/special/index?id=${DESIGN.breakfast}`,
  gift: categoryLink(7),
  member: '/pages/member/vip_paid/index',
}
/**
 * Derived from the link table, so a promotion can't be named without a link to go with it.
 */
export type PromotionName = keyof typeof PROMOTION_LINKS

/**
 * `promotion(shop, 'tiles', 'fruit')` gives `/uploads/tiles/fruit.png` and the link to category
 * 11. The types check shape and name separately, so they don't tell whether a picture exists for
 * the pair.
 */
export const promotion = (shop: Shop, shape: 'banners' | 'tiles' | 'strips', name: PromotionName) => ({
  image: shop.url(`/uploads/${shape}/${name}.png`),
  link: PROMOTION_LINKS[name],
})

/** Banners, with the fields that their block reads the link from. */
export const bannerList = (shop: Shop, names: PromotionName[], info: (link: string) => object[]) =>
  list(
    names
      .map((name) => promotion(shop, 'banners', name))
      .map((banner) => ({ img: banner.image, info: info(banner.link) })),
  )

/**
 * A tab opens either a category or a page of its own. A `category` other than 0 sets `dataType` to
 * 1 and so takes precedence over `page`; the id that isn't given stays 0.
 */
const tab = (label: string, { category = 0, page = 0 }) => ({
  text: { val: label },
  dataType: choice(category ? 1 : 0),
  microPage: { id: page },
  classPage: { id: category },
})

export const TABS = list(CATEGORIES.map(({ id, name }) => tab(name, { category: id })))
// Puts the breakfast page in second place, after the first category, and removes nothing. It
// changes the list inside `TABS` itself, once at load, so the blocks built later all see it.
TABS.list.splice(1, 0, tab('元气早餐', { page: DESIGN.breakfast }))

export const HOT_WORDS = list(['红颜草莓', '三文鱼', '五常稻花香', '赣南脐橙'].map((val) => ({ val })))

/**
 * The links of the banners go into the second entry of `info`, under `value`. The gallery's
 * `plainBanner` uses `title` there and its `bandBanner` a single entry, so each block has to pass
 * the shape it reads.
 */
export const combinedHeader = (shop: Shop, settings: Overrides = {}) =>
  block('homeComb', {
    searchBox: choice(1),
    searchFix: choice(0),
    titleConfig: text('禾岚优选'),
    logoConfig: image(shop, '/uploads/system/qk_logo_square_240.png'),
    logoUpConfig: image(shop),
    searchConfig: choice(1),
    hotWords: HOT_WORDS,
    numConfig: num(3),
    inputConfig: text('搜索商品'),
    classConfig: choice(0),
    tabListConfig: TABS,
    contentConfig: num(18),
    classColor: color('#10543C', '#23875F'),
    swiperConfig: bannerList(shop, ['fresh', 'breakfast', 'gift', 'member'], (value) => [{}, { value }]),
    styleConfig: choice(0),
    filletImg: corners(12),
    docConfig: choice(1),
    docPosition: choice(1),
    dotBgColor: color('rgba(255,255,255,0.45)'),
    dotColor: color('#fff'),
    gradientColor: color('#f5f5f5'),
    ...settings,
  })

/**
 * The goods name gives only the icon; label and link come from the category id. `['beef', 2]`
 * links with `cid=2`, `['cake', 52]` with `sid=52`, because `categoryLink` changes the parameter
 * from 10 upwards.
 */
const CATEGORY_ICONS: [GoodsName, number][] = [
  ['strawberry', 11],
  ['broccoli', 13],
  ['mushroom', 14],
  ['beef', 2],
  ['shrimp', 3],
  ['rice', 4],
  ['milk', 5],
  ['nuts', 6],
  ['cake', 52],
  ['gift-box', 7],
]

/**
 * Icon, label and link, in the same order as the rows that `MENU` makes from the categories,
 * because `iconMenu` takes them apart by position.
 */
const SERVICES = [
  ['/uploads/goods/gift-card-icon.png', '领券中心', '/pages/activity/coupon/index'],
  ['/uploads/goods/cooking-class-icon.png', '烹饪方法', '/pages/recipe/index'],
  ['/uploads/icons/calendar-check-fill.png', '每日签到', '/pages/mine/user_sign/index'],
  ['/uploads/icons/copper-coin-fill.png', '积分商城', '/pages/activity/points_mall/index'],
  ['/uploads/icons/trophy-fill.png', '热销榜单', '/pages/recommend/rank/index'],
  ['/uploads/icons/vip-crown-2-fill.png', '开通会员', PROMOTION_LINKS.member],
  ['/uploads/icons/live-fill.png', '直播专区', '/pages/recommend/live_list/index'],
  ['/uploads/icons/cup-fill.png', '沙龙活动', '/pages/activity/salon/index'],
  ['/uploads/icons/newspaper-fill.png', '新闻动态', '/pages/share/news_list/index'],
]

/**
 * Ten categories come first and nine services after them. `iconMenu` cuts from the front, so the
 * gallery's menus of five and six entries show categories only.
 */
const MENU = [
  ...CATEGORY_ICONS.map(([goods, id]) => [
    `/uploads/goods/${goods}-icon.png`,
    categoryName(id),
    categoryLink(id),
  ]),
  ...SERVICES,
]

/**
 * `count` may exceed the menu, as `slice` stops at its end. In `info` the label has to come before
 * the link: both sit under `value` and only their position tells them apart.
 */
export const iconMenu = (shop: Shop, settings: Overrides = {}, count = MENU.length) =>
  block('menus', {
    ...box({ gap: 0 }),
    menuConfig: list(
      MENU.slice(0, count).map(([icon = '', label, link]) => ({
        img: shop.url(icon),
        show: true,
        info: [{ value: label }, { value: link }],
      })),
    ),
    showConfig: choice(1),
    number: choice(2),
    rowsNum: choice(1),
    menuStyleConfig: choice(0),
    filletImg: corners(23),
    bgColor: color('#fff', '#fff'),
    pointerColor: color('#10543C'),
    pointerBgColor: color('#e3e3e3'),
    ...settings,
  })

export const headlines = (settings: Overrides = {}) =>
  block('news', {
    styleConfig: choice(0),
    titleConfig: choice(1),
    titleTxtConfig: text('禾岚快报'),
    buttonConfig: choice(0),
    rollConfig: choice(0),
    newsColor: color('#282828'),
    ...settings,
  })

/**
 * The pictures fit style 5, which the gallery's `CUBES` lists as `tss`: a tile and two strips.
 * Whoever changes `styleConfig` should pass a matching `picStyle` too; it replaces the whole
 * object, not single pictures.
 */
export const promotionCube = (shop: Shop, settings: Overrides = {}) =>
  block('pictureCube', {
    styleConfig: choice(5),
    picStyle: {
      picList: [
        promotion(shop, 'tiles', 'fruit'),
        promotion(shop, 'strips', 'seafood'),
        promotion(shop, 'strips', 'breakfast'),
      ],
    },
    imgConfig: num(8),
    filletImg: corners(12),
    ...settings,
  })
