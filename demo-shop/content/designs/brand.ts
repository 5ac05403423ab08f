/*
 * Assembles three whole pages as ordered lists of blocks: one about the brand, one for breakfast
 * and one for rising a member level. Each starts with a banner, followed by headings, texts and
 * goods lists that the small helpers fill with shared settings. Only what differs between the
 * pages is passed to the helpers, so a change in `heading` or `goodsOf` shows on more than one
 * page.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../core/shop'
import { EMBER } from './activityBlocks'
import { block, box, checks, choice, color, corners, font, image, num, select, text } from './settings'

const CREAM = '#F7F5EE'
const FOREST = '#10543C'

/**
 * `ground` colours the block only. A text on a dark ground has to bring its own light colour in
 * the html, as the figures on `FOREST` do with `color:#fff`.
 */
export const richText = (html: string, ground = '#fff'): DiyBlock =>
  block('richText', {
    richText: { val: `<div style="padding:12px 16px 16px">${html}</div>` },
    bgColor: color(ground),
    lrConfig: num(10),
    udConfig: num(10),
  })

/**
 * `picStyle` holds the image's own fields and the list of link areas side by side. The empty
 * `list` makes it a plain picture without areas.
 */
const banner = (shop: Shop, name: string) =>
  block('hotspot', { picStyle: { ...image(shop, `/uploads/banners/${name}.png`), list: [] } })

const heading = (title: string) =>
  block('titles', {
    ...box({ gap: 6 }),
    titleConfig: text(title),
    fontSize: num(17),
    themeColor: color('#282828'),
    textStyle: choice(2),
    buttonConfig: choice(1),
    textPosition: choice(0),
    titleColor: color('transparent', 'transparent'),
    linkConfig: text(''),
  })

/**
 * `categories` may name several at once, which then share one list of six goods. `ground` is
 * passed twice, so the block gets one even colour and can match its neighbours, as with `CREAM` on
 * the brand page.
 */
const goodsOf = (categories: number[], style: number, ground = '#fff') =>
  block('goodList', {
    ...box({ gap: 0, bottom: 10 }),
    styleConfig: choice(style),
    typeConfig: select(3),
    classList: { classVal: categories },
    numberConfig: num(6),
    moduleColor: color(ground, ground),
    toneConfig: choice(1),
    goodsPriceColor: color(EMBER),
  })

/**
 * Takes a pair of value and label. `flex:1` gives the figures equal widths, but works only inside
 * a parent with `display:flex`, which `officialBlocks` wraps around them.
 */
const figure = ([value, label]: string[]) =>
  `<div style="flex:1"><div style="font-size:22px;font-weight:700">${value}</div><div style="font-size:12px;opacity:.8">${label}</div></div>`

const FIGURES = [
  ['120+', '合作农场'],
  ['24h', '采摘到门店'],
  ['100%', '批次检测'],
]

export const officialBlocks = (shop: Shop): DiyBlock[] => [
  banner(shop, 'fresh'),
  richText(
    `<h2 style="color:${FOREST}">好好吃饭，从一粒好种子开始</h2>` +
      '<p style="color:#666">禾岚起步于杭州城郊的一片稻田。我们走进产地，和农人一起挑品种、定标准，' +
      '再用全程冷链把当季的味道送到你家餐桌。</p>',
    CREAM,
  ),
  richText(
    `<div style="display:flex;padding-top:4px;color:#fff;text-align:center">${FIGURES.map(figure).join('')}</div>`,
    FOREST,
  ),
  heading('当季风物'),
  goodsOf([1], 2, CREAM),
  block('storeList', {
    ...box({ gap: 0, bottom: 10 }),
    storeStyleConfig: choice(2),
    checkboxInfo: checks(0, 1, 3),
    checkboxGoodsInfo: checks(),
    numberConfig: num(4),
    numberGoodsConfig: num(0),
    styleConfig: choice(0),
    headerBgColor: color(CREAM, CREAM),
    moduleColor: color(CREAM, CREAM),
    titleConfig: choice(1),
    titleTxtConfig: text('禾岚门店'),
    titleText: font(0),
    titleColor: color('#282828'),
    titleNumber: num(17),
    rightBntConfig: text('更多'),
    headerBntColor2: color('#999'),
    bntNumber: num(12),
    filletStoreImg: corners(8),
    storeName: choice(0),
    storeNameColor: color('#282828'),
    deliveryBg: color('#E1EDE6'),
    deliveryText: color(FOREST),
    storeNumber: num(12),
  }),
]

/**
 * Each heading speaks of the goods list right after it, so the two have to be moved together.
 * Category 5 fills the first list, 11 and 12 share the second.
 */
export const breakfastBlocks = (shop: Shop): DiyBlock[] => [
  banner(shop, 'breakfast'),
  heading('牧场鲜奶 · 每日现烤'),
  goodsOf([5], 0),
  heading('再添一份水果'),
  goodsOf([11, 12], 2),
]

export const levelUpgradeBlocks = (shop: Shop): DiyBlock[] => [
  banner(shop, 'member'),
  block('levelGoods', {
    titleConfig: text('选一款好物，升一级身份'),
    descConfig: text('等级越高，进货折扣越低'),
    showUnlocked: choice(1),
  }),
  richText(
    '<h3>升级说明</h3><p style="color:#666">购买指定商品后提交资料，审核通过即可升级。等级只升不降，长期有效。</p>',
  ),
]
