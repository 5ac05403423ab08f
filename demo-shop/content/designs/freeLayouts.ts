/*
 * Composes blocks from freely placed elements on a canvas: a goods card, a coupon ticket and a
 * greeting. Each layout lists its elements, and `layout` numbers them and adds the common margins
 * and corners. Elements with a `fieldType` name a field of a record, those with `text` or `url`
 * carry fixed content. The goods and coupon layouts therefore also set which records to use and
 * how many, while the greeting sets neither.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../core/shop'
import { COUPONS } from '../../marketing/coupons/state'
import { choice, color, corners, list, num, select, sides } from './settings'

/**
 * Places count from the canvas's top left corner, and an element should end within `canvasHeight`.
 * The cart icon starts at 189 and is 28 high, so it ends at 217 of 228.
 */
type Place = [left: number, top: number, width: number, height: number]

/**
 * The defaults stand before `propValue` so that a caller can replace them: the greeting's button
 * turns `linkType` into `url` and adds its `link`. With the same `zIndex` everywhere, the order of
 * the list matters where elements overlap, which is why the ticket's `Panel` comes before the
 * words that lie on it.
 */
const element = (component: string, [left, top, width, height]: Place, propValue: object) => ({
  component,
  style: { left, top, width, height, zIndex: 1, rotate: 0 },
  propValue: { isRadiusAll: true, linkType: 'detail', ...propValue },
})

/**
 * `props` brings either a `fieldType` or a fixed `text`. To join both, two elements are needed:
 * the `¥` stands as words of its own to the left of the price, in a smaller size.
 */
const words = (place: Place, fontSize: number, props: object) =>
  element('Text', place, { fontSize, color: '#282828', lineHeight: 1.4, ellipsis: 1, ...props })

/**
 * Takes one colour or two and hands them to `color` as they come. Layouts with records use it
 * twice, for `componentBgConfig` and again for `componentBgDataConfig`.
 */
const ground = (...colors: string[]) => ({
  tabVal: 0,
  colorConfig: color(...colors),
  colorDirection: choice(2),
})

/**
 * Writes the block out as an object instead of calling `block`, so `name` has to be set here. An
 * element's id is its position, starting at 0, and changes when the list is reordered. `settings`
 * come last and may replace the margins and corners.
 */
const layout = (mode: string, canvasHeight: number, elements: object[], settings: object): DiyBlock => ({
  name: 'customComponent',
  selectType: select(mode),
  customComponents: { canvasHeight, list: elements.map((each, id) => ({ id, ...each })) },
  marginConfig: sides(10, 10, 0, 10),
  fillet: corners(12),
  filletDataConfig: corners(8),
  ...settings,
})

/** Two columns of cards. */
export const goodsLayout = () =>
  layout(
    'goods',
    228,
    [
      element('Picture', [0, 0, 185, 150], { fieldType: 'image' }),
      words([10, 158, 160, 24], 16, { fieldType: 'store_name', fontWeight: 'bold' }),
      words([10, 196, 16, 20], 13, { text: '¥', color: '#E93323' }),
      words([20, 189, 100, 28], 20, { fieldType: 'price', color: '#E93323', fontWeight: 'bold' }),
      element('Icon', [140, 189, 28, 28], {
        class: 'icon-ic_ShoppingCart',
        size: 15,
        color: '#fff',
        backgroundColor: '#2C9C72',
        bgColor2: '#10543C',
        borderRadius: 14,
      }),
    ],
    {
      goodsDataSource: choice(1),
      goodsClass: select([3]),
      goodsNum: num(4),
      goodsSort: choice(0),
      goodsSortRule: choice(0),
      goodsColumnStyle: choice(1),
      paddingConfig: sides(5),
      marginDataConfig: sides(4),
      componentBgConfig: ground('#DDF2FC', '#9FD3F0'),
      componentBgDataConfig: ground('#fff'),
    },
  )

/** One row of tickets that scrolls. */
export const couponLayout = () =>
  layout(
    'coupon',
    72,
    [
      element('Panel', [0, 0, 230, 72], {}),
      words([8, 12, 70, 30], 22, { fieldType: 'coupon_price', color: '#F05828', textAlign: 'center' }),
      words([8, 42, 70, 18], 12, { fieldType: 'type', color: '#999', textAlign: 'center' }),
      element('Line', [80, 12, 8, 48], {
        direction: 'vertical',
        height: 1,
        style: 'dashed',
        color: '#FFC7AD',
      }),
      words([96, 12, 110, 22], 14, { fieldType: 'coupon_title' }),
      words([96, 38, 72, 22], 12, {
        text: '点击领取',
        color: '#fff',
        textAlign: 'center',
        paddingTop: 2,
        backgroundColor: '#F05828',
        borderRadius: 11,
      }),
    ],
    {
      couponDataSource: choice(0),
      couponList: list([COUPONS.everything, COUPONS.salmon, COUPONS.bigOrder].map((id) => ({ id }))),
      couponNum: num(3),
      couponDisplayMode: choice(1),
      paddingConfig: sides(5),
      marginDataConfig: sides(4),
      componentBgConfig: ground('#FF9A56', '#F05828'),
      componentBgDataConfig: ground('#fff', '#FFF3EC'),
    },
  )

/** A canvas without records, drawn once. */
export const greetingLayout = (shop: Shop) =>
  layout(
    'user',
    92,
    [
      element('Picture', [18, 18, 56, 56], {
        url: shop.url('/uploads/goods/gift-box-icon.png'),
        borderRadius: 28,
      }),
      words([88, 20, 180, 28], 18, { text: '欢迎来到禾岚', color: '#FFF3D2', fontWeight: 'bold' }),
      words([88, 50, 180, 20], 13, { text: '从田间到餐桌，只隔一天', color: '#FFF3D2' }),
      words([276, 31, 82, 30], 13, {
        text: '逛逛分类',
        color: '#10543C',
        textAlign: 'center',
        paddingTop: 6,
        backgroundColor: '#FFF3D2',
        borderRadius: 15,
        linkType: 'url',
        link: '/pages/goods_cate/goods_cate',
      }),
    ],
    { componentBgConfig: ground('#2C9C72', '#10543C') },
  )
