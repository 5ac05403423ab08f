/*
 * Builds the gallery's headers, banners, menus, picture cubes, dividers and store lists in their
 * various styles. Local helpers turn a style number into settings, the blocks from `frontBlocks`
 * are varied through overrides, and `headerGallery` sets the order, with title bars between the
 * groups. Banners and cubes all draw their pictures from `PROMOTIONS`, so its order decides which
 * picture lands where.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../../core/shop'
import {
  bannerList,
  combinedHeader,
  headlines,
  HOT_WORDS,
  iconMenu,
  promotion,
  promotionCube,
  TABS,
  type PromotionName,
} from '../frontBlocks'
import {
  block,
  box,
  checks,
  choice,
  color,
  corners,
  font,
  image,
  num,
  text,
  type Overrides,
} from '../settings'

const FOREST = '#10543C'
const ORANGE = '#F05828'
/**
 * Five names are just enough for the largest cube, `sssss`, and for the five free rectangles. With
 * fewer, a cube would come out short of pictures.
 */
const PROMOTIONS: PromotionName[] = ['fruit', 'seafood', 'breakfast', 'fresh', 'gift']

/**
 * `settings` are spread last and can replace any default, those from `box` included. The hot words
 * are the same object that `combinedHeader` uses.
 */
export const searchHeader = (shop: Shop, settings: Overrides = {}) =>
  block('headerSerch', {
    ...box({ side: 0, ground: '#fff' }),
    styleConfig: choice(0),
    styleTypeConfig: choice(0),
    titleConfig: text('禾岚优选'),
    linkConfig: text('/pages/official/index'),
    logoConfig: image(shop, '/uploads/system/qk_logo_square_240.png'),
    fixConfig: choice(0),
    txtColor: color(FOREST),
    txtStyleConfig: font(0),
    txtSize: num(15),
    txtFixConfig: choice(0),
    hotWords: HOT_WORDS,
    numConfig: num(3),
    hotWordsColor: color('#666'),
    tipConfig: text('搜索商品'),
    searchBoxColor: color('#f5f5f5'),
    tipColor: color('#999'),
    fillet: corners(0),
    ...settings,
  })

/**
 * Look 0 gets `stickyConfig` 0 and every other look 1, so the gallery's `tabBar(1)` is a sticky
 * one.
 */
export const tabBar = (look: number) =>
  block('tabNav', {
    ...box({ side: 0, gap: 0 }),
    tabListConfig: TABS,
    styleConfig: choice(look),
    stickyConfig: choice(look ? 1 : 0),
    fillet: corners(0),
  })

/**
 * Overrides replace only the keys they name: the gallery's bars with `buttonConfig` 1 still carry
 * the `更多` text and the link from here.
 */
export const titleBar = (title: string, settings: Overrides = {}) =>
  block('titles', {
    titleConfig: text(title),
    fontSize: num(16),
    themeColor: color('#282828'),
    textStyle: choice(2),
    buttonConfig: choice(0),
    titleConfigRight: text('更多'),
    buttonText: num(12),
    buttonColor: color('#999'),
    textPosition: choice(0),
    titleColor: color('#fff', '#fff'),
    linkConfig: text('/pages/goods_cate/goods_cate'),
    ...settings,
  })

/**
 * A carousel takes three banners and no side margin, otherwise two banners and a margin of 20.
 * `square` sets the type of the dots and of the pictures together and drops `itemEdge` from 30 to
 * 0. The gallery shows three of the four combinations, leaving out the one where both flags are
 * false.
 */
const plainBanner = (shop: Shop, carousel: boolean, square: boolean) =>
  block('swipers', {
    swiperConfig: bannerList(shop, PROMOTIONS.slice(0, carousel ? 3 : 2), (title) => [{}, { title }]),
    tabConfig: choice(Number(carousel)),
    docConfig: { type: Number(square) },
    imgConfig: { type: Number(square) },
    itemEdge: num(square ? 0 : 30),
    lrConfig: num(carousel ? 0 : 20),
    mbConfig: num(20),
  })

/** One for each of the four indicators, in the three looks. */
const bandBanner = (shop: Shop, indicator: number, look: number) =>
  block('swiperBg', {
    ...box({ top: 10, bottom: 10, side: look === 2 ? 0 : 10 }),
    swiperConfig: bannerList(shop, PROMOTIONS.slice(indicator % 3), (value) => [{ value }]),
    styleConfig: choice(look),
    imgConfig: num(20),
    bgColor: color(look === 1 ? FOREST : '#fff'),
    docConfig: choice(indicator),
    docPosition: choice(indicator % 3),
    toneConfig: choice(indicator % 2),
    dotBgColor: color('#fff'),
    dotColor: color(ORANGE),
  })

/** The pictures of each cube layout: b is a banner, t a square tile and s a strip. */
const CUBES = ['bb', 'tt', 'ttt', 'ttb', 'btt', 'tss', 'sst', 'ssss', 'sssss', 'tstt', 'b', 'b']
/**
 * `as const` keeps the values as literals; widened to `string`, they would no longer fit the
 * `shape` that `promotion` accepts.
 */
const SHAPES = { b: 'banners', t: 'tiles', s: 'strips' } as const
/**
 * Each is left, top, width and height. Together they fill a square of 375 by 375 without overlap:
 * 250 + 125 across at the top, 125 + 250 across at the bottom.
 */
const FREE_RECTANGLES = [
  [0, 0, 250, 250],
  [250, 0, 125, 125],
  [250, 125, 125, 125],
  [0, 250, 125, 125],
  [125, 250, 250, 125],
]

/**
 * `layout` is the index of `shapes` in `CUBES`, so a string's place there is its style number;
 * inserting one in the middle would shift all that follow. That is also why `b` stands there
 * twice, for layouts 10 and 11.
 */
function cube(shop: Shop, shapes: string, layout: number) {
  // Letters and promotions are paired by position: `tss` makes fruit a tile, seafood and breakfast
  // strips. The cast is needed because indexing a string gives a plain `string`, so the compiler
  // won't notice a letter that `SHAPES` lacks.
  const picList = PROMOTIONS.slice(0, shapes.length).map((name, index) =>
    promotion(shop, SHAPES[shapes[index] as keyof typeof SHAPES], name),
  )
  // Doesn't depend on `shapes`: each layout carries the same five rectangles beside its own
  // `picList`.
  const docPicList = PROMOTIONS.map((name, index) => {
    // The empty array covers a promotion beyond the last rectangle. Its four numbers are then
    // undefined, and as `w === h` holds for two undefined values, it would get a tile.
    const [startX, startY, w, h] = FREE_RECTANGLES[index] ?? []
    // Four of the rectangles are square and take a tile; the last, 250 by 125, takes a strip.
    // `image` is renamed because this list wants the address under `img`, while `picList` keeps
    // `image`.
    const { image: img, link } = promotion(shop, w === h ? 'tiles' : 'strips', name)
    return { img, link, doc: { startX, startY, w, h } }
  })
  // This `picStyle` replaces the three default pictures of `promotionCube` as a whole. The last
  // layout gets an `imgConfig` of 3, the others 6.
  return promotionCube(shop, {
    styleConfig: choice(layout),
    picStyle: { picList, docPicList },
    imgConfig: num(layout === 11 ? 3 : 6),
  })
}

/**
 * `layout` sets the store style and the title's font directly, but `styleConfig` is 1 for layout 1
 * alone. `headerBgColor` and `imgBgConfig` are both passed every time, whichever header is chosen.
 */
export const nearbyStores = (shop: Shop, layout: number) =>
  block('storeList', {
    storeStyleConfig: choice(layout),
    checkboxInfo: checks(0, 1, 2, 3),
    checkboxGoodsInfo: checks(0, 1),
    numberConfig: num(2),
    numberGoodsConfig: num(6),
    styleConfig: choice(layout === 1 ? 1 : 0),
    headerBgColor: color('#E1EDE6', '#fff'),
    imgBgConfig: image(shop, '/uploads/goods/tea-3.png'),
    titleConfig: choice(1),
    titleTxtConfig: text('附近门店'),
    titleText: font(layout),
    titleColor: color(FOREST),
    titleNumber: num(16),
    rightBntConfig: text('更多'),
    headerBntColor: color(FOREST),
    headerBntColor2: color('#999'),
    bntNumber: num(12),
    filletStoreImg: corners(8),
    storeName: choice(0),
    storeNameColor: color('#282828'),
    deliveryBg: color('#E1EDE6'),
    deliveryText: color(FOREST),
    goodsName: choice(1),
    goodsNameColor: color('#282828'),
    storeNumber: num(12),
  })

/**
 * Handed to `map` directly in the gallery, so it must keep `style` as its only parameter: a second
 * one would receive the index.
 */
const divider = (style: number) =>
  block('guide', {
    ...box({ top: 10, bottom: 10 }),
    lrEdge: num(10),
    lineStyle: choice(style),
    lineColor: color('#999'),
    lineBgColor: color('#fff'),
  })

/** A page draws only one header of each kind, so their other styles need designs of their own. */
export const headerGallery = (shop: Shop): DiyBlock[] => [
  combinedHeader(shop, { searchBox: choice(2), styleConfig: choice(1), docConfig: choice(2) }),
  searchHeader(shop),
  tabBar(1),
  titleBar('轮播图'),
  plainBanner(shop, true, false),
  plainBanner(shop, true, true),
  plainBanner(shop, false, true),
  ...[0, 1, 2, 0].map((look, indicator) => bandBanner(shop, indicator, look)),
  titleBar('导航与快报', { buttonConfig: choice(1), textPosition: choice(1), textStyle: choice(1) }),
  iconMenu(shop, { ...box(), number: choice(1) }),
  iconMenu(shop, { ...box(), showConfig: choice(0), menuStyleConfig: choice(1), filletImg: corners(8) }, 5),
  iconMenu(shop, { ...box(), showConfig: choice(0), menuStyleConfig: choice(2), number: choice(0) }, 6),
  headlines(),
  headlines({
    rollConfig: choice(1),
    titleConfig: choice(0),
    imgConfig: image(shop, '/uploads/goods/tea-icon.png'),
  }),
  headlines({ styleConfig: choice(1) }),
  titleBar('图片魔方', { buttonConfig: choice(1), textPosition: choice(2), textStyle: choice(0) }),
  ...CUBES.map((shapes, layout) => cube(shop, shapes, layout)),
  ...[0, 1, 2].map(divider),
  block('blankPage', {
    ...box({ top: 10 }),
    lrEdge: num(10),
    heightConfig: num(15),
    bgColor: color('#E1EDE6'),
  }),
  ...[0, 1, 2].map((layout) => nearbyStores(shop, layout)),
]
