/*
 * Holds the starting data of the goods as constants and works out the product ids from it. A
 * product is described by a `TABLE` row, found by its picture's name, and by traits that depart
 * from that row. `TRAITS` holds them for the table's own goods, while each entry of `EXTRAS` and
 * `STORE_GOODS` names the picture it borrows and brings its own traits. Ids follow the order of
 * the keys, so inserting or moving an entry renumbers those after it. `GOODS` gives the ids names,
 * and code that uses these names keeps working after such a shift.
 */
import { CAKE_FORM } from './forms'
import type { Product } from './state'

/**
 * Parents and children share one range of ids, because a table row names its category by a single
 * number. That is mostly a child, such as 11, but the gift goods name the parent 7, which has no
 * children. A new id must differ from those of both levels, or `categoryName` finds only the first
 * of the two.
 */
export const CATEGORIES: { id: number; name: string; children: Record<number, string> }[] = [
  { id: 1, name: '新鲜果蔬', children: { 11: '时令水果', 12: '瓜果浆果', 13: '叶菜花菜', 14: '根茎菌菇' } },
  { id: 2, name: '肉禽蛋品', children: { 21: '牛肉猪肉', 22: '禽肉蛋品', 23: '腊味熟食' } },
  { id: 3, name: '海鲜水产', children: { 31: '鲜鱼', 32: '虾蟹' } },
  { id: 4, name: '粮油调味', children: { 41: '米面主食', 42: '油品调味' } },
  { id: 5, name: '乳品烘焙', children: { 51: '牛奶酸奶', 52: '面包蛋糕' } },
  { id: 6, name: '零食茶饮', children: { 61: '坚果饼干', 62: '茶叶果饮' } },
  { id: 7, name: '礼品服务', children: {} },
]

/**
 * Each parent yields its own name, its child's name or undefined, and the first text found wins.
 * For 12 the first parent gives '瓜果浆果'; for 7 the last parent gives its own name, '礼品服务'. An
 * unknown id gives an empty text instead of an error.
 */
export const categoryName = (id: number): string =>
  CATEGORIES.map((node) => (node.id === id ? node.name : node.children[id])).find(Boolean) ?? ''

/**
 * Rows point to a brand by its place, so add new ones at the end. One inserted at the front would
 * turn brand 1 from '禾岚' into the newcomer and shift the brand of every row that has one.
 */
export const BRANDS = ['禾岚', '山野集', '青草坡', '东海渔港', '五谷仓', '晨光坊']

/**
 * The same holds for labels: a row's [1, 4] means '产地直采' and '当季新品', and reordering this list
 * would relabel goods without any type error.
 */
export const LABELS = ['产地直采', '有机认证', '冷链配送', '当季新品', '无添加']

/** `brand` and `labels` count from 1 in the lists above; brand 0 is none. */
type Row = [
  category: number,
  name: string,
  price: number,
  unit: string,
  brand: number,
  labels: number[],
  origin: string,
  info: string,
]

/** The goods, by the name of their picture. */
// prettier-ignore
export const TABLE = {
  apple:           [11, '烟台红富士苹果 脆甜多汁', 29.9, '箱', 1, [1], '山东烟台', '霜降后采摘，带皮就能吃'],
  orange:          [11, '赣南脐橙 当季现摘', 35.8, '箱', 1, [1, 4], '江西赣州', '皮薄化渣，一口爆汁'],
  strawberry:      [12, '丹东红颜草莓 大果', 45.9, '盒', 2, [3, 4], '辽宁丹东', '清晨采摘，自带奶香'],
  grape:           [12, '云南阳光玫瑰葡萄', 39.9, '串', 2, [3], '云南建水', '无籽脆甜，淡淡花香'],
  kiwi:            [11, '眉县徐香猕猴桃 12枚', 26.8, '盒', 2, [1], '陕西眉县', '绿心软糯，酸甜正好'],
  peach:           [11, '阳山水蜜桃 8枚礼装', 88, '盒', 1, [1], '江苏无锡', '熟透了可以吸着吃'],
  watermelon:      [12, '海南麒麟西瓜 约5斤', 32.9, '个', 0, [], '海南三亚', '皮薄瓤红，沙甜少籽'],
  banana:          [11, '高山甜香蕉 3斤装', 15.9, '把', 0, [], '云南河口', '自然催熟，软糯香甜'],
  tomato:          [13, '普罗旺斯沙瓤番茄 2斤', 16.8, '份', 2, [2], '陕西泾阳', '小时候的番茄味'],
  broccoli:        [13, '有机西兰花 500g', 9.9, '份', 2, [2], '浙江台州', '花球紧实，清脆回甘'],
  carrot:          [14, '沙地水果胡萝卜 2斤', 8.8, '份', 2, [1], '内蒙古乌兰察布', '生吃脆甜，炖汤更鲜'],
  corn:            [14, '东北黄糯玉米 8根', 23.9, '袋', 5, [5], '黑龙江绥化', '真空锁鲜，加热即食'],
  mushroom:        [14, '庆元鲜香菇 400g', 12.8, '盒', 2, [2], '浙江庆元', '椴木培育，肉厚味浓'],
  'bok-choy':      [13, '有机上海青 300g', 4.9, '份', 2, [2], '浙江杭州', '今早还在地里'],
  pumpkin:         [14, '贝贝南瓜 3斤装', 18.8, '份', 0, [1], '山东潍坊', '粉糯如板栗'],
  beef:            [21, '谷饲原切眼肉牛排', 79, '份', 3, [3, 5], '内蒙古科尔沁', '谷饲200天，雪花分明'],
  pork:            [21, '黑猪五花肉 500g', 36.8, '份', 3, [3], '浙江金华', '三肥两瘦，红烧首选'],
  chicken:         [22, '林下散养三黄鸡 约1.2kg', 58, '只', 3, [3], '广东清远', '散养150天，炖汤清甜'],
  egg:             [22, '可生食谷物鲜鸡蛋', 25.9, '盒', 1, [5], '湖北黄冈', '蛋黄橙红，没有腥味'],
  sausage:         [23, '广式腊肠 七分瘦 400g', 42, '袋', 3, [], '广东中山', '古法生晒，酒香扑鼻'],
  salmon:          [31, '冰鲜三文鱼中段 刺身级', 98, '盒', 4, [3], '挪威', '全程冰鲜，到店现切'],
  shrimp:          [32, '活冻大白虾 净重1.5kg', 89, '盒', 4, [3], '山东青岛', '出水速冻，紧实弹牙'],
  crab:            [32, '阳澄湖大闸蟹 8只装', 298, '盒', 4, [3, 4], '江苏苏州', '膏满黄肥，鲜活到家'],
  fish:            [31, '东海大黄鱼 三去 500g', 39.8, '条', 4, [3], '浙江舟山', '蒜瓣肉，清蒸最鲜'],
  rice:            [41, '五常稻花香大米 当季新米', 69.9, '袋', 5, [1, 2], '黑龙江五常', '一年一季，开锅满屋香'],
  oil:             [42, '物理压榨花生油 5L', 128, '桶', 5, [5], '山东临沂', '只取头道初榨'],
  noodles:         [41, '手工空心挂面 800g', 19.9, '袋', 5, [5], '陕西吴堡', '久煮不烂，吸汤入味'],
  'soy-sauce':     [42, '古法头抽生抽 500ml', 22.8, '瓶', 5, [5], '广东佛山', '日晒夜露380天'],
  honey:           [42, '秦岭洋槐蜂蜜 500g', 68, '瓶', 2, [1, 5], '陕西汉中', '自然成熟的封盖蜜'],
  milk:            [51, '牧场纯牛奶 250ml×12盒', 49.9, '箱', 6, [5], '宁夏吴忠', '每100ml含3.6g乳蛋白'],
  yogurt:          [51, '希腊式酸奶 135g×6杯', 32.8, '组', 6, [3, 5], '浙江杭州', '只有生牛乳和菌种'],
  bread:           [52, '全麦核桃吐司 当日现烤', 16.8, '袋', 6, [5], '浙江杭州', '低温慢发酵18小时'],
  cake:            [52, '草莓鲜奶油蛋糕', 68, '个', 6, [3, 4], '浙江杭州', '动物奶油，下单现做'],
  nuts:            [61, '每日坚果 25g×30袋', 79.9, '盒', 1, [5], '浙江临安', '七种搭配，干湿分装'],
  tea:             [62, '明前西湖龙井 100g', 168, '罐', 1, [1, 4], '浙江杭州', '头采嫩芽，豆香清雅'],
  juice:           [62, '鲜榨橙汁 300ml×6瓶', 45, '组', 1, [3, 5], '重庆忠县', '不加水，不加糖'],
  cookies:         [61, '黄油曲奇 铁盒装 320g', 36.9, '盒', 6, [], '上海', '入口即化的黄油香'],
  dumplings:       [41, '鲜虾三鲜水饺 24只', 29.8, '袋', 1, [3], '山东青岛', '每一只都有整颗虾仁'],
  'gift-box':      [7, '禾岚四季臻选礼盒', 268, '盒', 1, [4], '浙江杭州', '八样好物，一盒心意'],
  'gift-card':     [7, '禾岚电子礼品卡', 100, '张', 1, [], '浙江杭州', '付款后即得卡号和密码'],
  'cooking-class': [7, '周末亲子烘焙课', 158, '次', 1, [], '浙江杭州', '和孩子一起烤一炉面包'],
} satisfies Record<string, Row>

/**
 * The exact names survive because `TABLE` is checked with `satisfies`; annotating it as a record
 * of rows would widen this type to any string. As it is, a misspelled picture in `TRAITS`,
 * `EXTRAS` or `SOLD_BY_THE_CASE` fails the type check.
 */
export type Picture = keyof typeof TABLE

/** What sets a product apart from the plain row of its picture. */
export interface Traits extends Partial<Product> {
  /** Attribute rows: each value with what it adds to the price. */
  rows?: Record<string, Record<string, number>>
  /** The keys of SKUs without stock; a product without rows has the one key "默认". */
  soldOut?: string[]
  /** Members pay nine tenths. */
  svip?: boolean
  /**
   * May be 0, as for `pointsItem`, which costs 500 points and no money. Code that reads it must
   * tell 0 from a price left out, so `??` fits where `||` would not.
   */
  basePrice?: number
}

/**
 * One array shared by several traits. Changing it in place through one of them changes it for the
 * others too, so copy it first.
 */
const ALL_WAYS = ['1', '2', '3']

/**
 * Goods missing here are just their table row. A `soldOut` key joins one value of each attribute
 * with a comma, in the order of `rows`: `apple` has 3 × 2 = 6 combinations, and '特大果,10斤装' costs
 * 29.9 + 20 + 26 = 75.9. Renaming a value or swapping the attributes therefore means changing that
 * key as well. Avoid values made of digits only, because JavaScript lists such keys before the
 * others. The activity ids 901 and 902 lie below those that `entriesOf` derives from 910, so the
 * two kinds don't collide.
 */
export const TRAITS: Partial<Record<Picture, Traits>> = {
  apple: {
    rows: { 果径: { 中果: 0, 大果: 10, 特大果: 20 }, 重量: { '5斤装': 0, '10斤装': 26 } },
    soldOut: ['特大果,10斤装'],
    delivery_type: ALL_WAYS,
    svip: true,
  },
  orange: { rows: { 重量: { '5斤装': 0, '10斤装': 30 } } },
  strawberry: { activity: { type: 1, id: 901, time: 1 } },
  grape: { rows: { 规格: { 单串装: 0, 双串礼盒: 45 } }, svip: true },
  peach: { soldOut: ['默认'] },
  tomato: { delivery_type: ALL_WAYS },
  beef: { rows: { 厚度: { 经典切: 0, 厚切: 30 }, 数量: { '2片装': 0, '4片装': 70 } }, svip: true },
  egg: { rows: { 规格: { '20枚': 0, '30枚': 11 } }, min_buy_num: 2 },
  salmon: { rows: { 规格: { '300g': 0, '500g': 58 } }, delivery_type: ['2'], is_store_buy: 1 },
  shrimp: { rows: { 大小: { 大号: 0, 特大号: 30 } }, svip: true },
  crab: { rows: { 规格: { 公4两母3两: 0, 公5两母4两: 200 } }, is_presale_product: 1 },
  rice: { rows: { 重量: { '5kg': 0, '10kg': 60 } }, type: 2, isReportGoods: true },
  oil: { type: 2, isReportGoods: true },
  noodles: { type: 2 },
  'soy-sauce': { type: 2 },
  honey: { limit_num: 2 },
  milk: { rows: { 种类: { 全脂: 0, 低脂: 3 } }, delivery_type: ALL_WAYS },
  yogurt: { rows: { 口味: { 原味: 0, 蓝莓: 2, 黄桃: 2 } }, delivery_type: ALL_WAYS },
  bread: { delivery_type: ALL_WAYS },
  cake: {
    rows: { 尺寸: { '4英寸': 0, '6英寸': 70, '8英寸': 130 } },
    delivery_type: ['3'],
    is_store_buy: 1,
    form: CAKE_FORM,
  },
  nuts: { activity: { type: 3, id: 902, people: 2 } },
  tea: { rows: { 等级: { 一级: 0, 特级: 120 }, 包装: { 罐装: 0, 礼盒: 30 } }, svip: true },
  'gift-box': { rows: { 款式: { 丰收: 0, 团圆: 100 } } },
  'gift-card': { rows: { 面值: { '100元': 0, '200元': 100, '500元': 400 } }, product_type: 1 },
  'cooking-class': { rows: { 场次: { 上午场: 0, 下午场: 0 } }, product_type: 6, delivery_type: ['2'] },
}

/** The goods that suppliers also sell by the case, in the wholesale zone. */
// prettier-ignore
export const SOLD_BY_THE_CASE: Picture[] = [
  'apple', 'orange', 'grape', 'kiwi', 'watermelon', 'banana', 'tomato', 'broccoli', 'carrot', 'corn',
  'mushroom', 'pumpkin', 'egg', 'shrimp', 'milk',
]

/**
 * The three presale extras differ in status: 1 for `presaleUpcoming`, 2 for `presaleRunning` and 3
 * for `presaleEnded`. `crab` is a presale product too, but sets that field by itself in `TRAITS`
 * and so carries neither a status nor the `unlisted` mark.
 */
const presale = (presale_pay_status: number): Traits => ({
  is_presale_product: 1,
  presale_pay_status,
  unlisted: true,
})

/** Goods that borrow another's picture. */
export const EXTRAS = {
  pointsItem: ['cookies', { store_name: '黄油曲奇 尝鲜装 120g', basePrice: 0, integral: 500 }],
  pointsAndCash: ['honey', { store_name: '洋槐蜂蜜 随身装 12条', basePrice: 9.9, integral: 800 }],
  service: [
    'juice',
    {
      store_name: '门店鲜榨果汁 次卡',
      store_info: '到店出示即可，随到随榨',
      basePrice: 59,
      product_type: 4,
      delivery_type: ['2'],
      rows: { 次数: { '5次': 0, '10次': 50 } },
    },
  ],
  cardItem: [
    'gift-card',
    {
      store_name: '元气早餐月卡',
      store_info: '牛奶、吐司、酸奶和果汁，到店随取',
      basePrice: 299,
      product_type: 5,
      delivery_type: ['2'],
    },
  ],
  presaleUpcoming: ['gift-box', { store_name: '新春年货礼盒 预售', basePrice: 168, ...presale(1) }],
  presaleEnded: ['tea', { store_name: '明前龙井 头采 预售', basePrice: 228, ...presale(3) }],
  presaleRunning: ['peach', { store_name: '阳山水蜜桃 头茬 预售', basePrice: 69, ...presale(2) }],
} satisfies Record<string, [Picture, Traits]>

/** A store's own goods, with the stock of each SKU. */
export const STORE_GOODS = {
  ownSingleSpec: [
    'bread',
    36,
    { store_name: '门店手作碱水包 2个装', basePrice: 12.8, store_cate_ids: [111] },
  ],
  ownManySpecs: [
    'juice',
    18,
    {
      store_name: '门店现榨甜橙汁',
      basePrice: 15,
      unit_name: '杯',
      rows: { 杯型: { 中杯: 0, 大杯: 5, 分享装: 17 } },
      store_cate_ids: [121],
    },
  ],
  ownSoldOut: ['cookies', 0, { store_name: '现烤蔓越莓曲奇 150g', basePrice: 18, store_cate_ids: [112] }],
  ownLowStock: [
    'corn',
    6,
    { store_name: '现煮水果玉米', basePrice: 6, unit_name: '根', store_cate_ids: [21] },
  ],
  ownOffSale: ['dumplings', 40, { store_name: '手工荠菜馄饨 20只', basePrice: 22, is_show: 0 }],
} satisfies Record<string, [Picture, number, Traits]>

/** Ids follow the table from 1, the extras from 101, the cases from 201 and the stores' own goods from 301. */
export const FIRST_ID = { table: 1, extras: 101, cases: 201, storeGoods: 301 }

/**
 * Numbers the keys in the order they are written: with 1 as the first id, `apple` gets 1, `orange`
 * 2 and `kiwi` 5. The ranges in `FIRST_ID` leave room for 100 table rows; one more would take id
 * 101, which belongs to `pointsItem`. The cast restores the key names, which `Object.fromEntries`
 * loses.
 */
const idsOf = <Name extends string>(names: Record<Name, unknown>, first: number) =>
  Object.fromEntries(Object.keys(names).map((name, i) => [name, first + i])) as Record<Name, number>

/**
 * Kept apart from `GOODS` because an object literal can't refer to its own entries, and the
 * aliases there need these ids. A name must be unique across the three tables: where two share
 * one, the later spread wins and the earlier product can no longer be reached by name. An alias in
 * `GOODS` would hide a product of the same name in the same way.
 */
const ids = {
  ...idsOf(TABLE, FIRST_ID.table),
  ...idsOf(EXTRAS, FIRST_ID.extras),
  ...idsOf(STORE_GOODS, FIRST_ID.storeGoods),
}

/** Product ids, by picture and by what is special about the product. */
export const GOODS = {
  ...ids,
  /** One SKU, mall delivery, no offer of its own. */
  plain: ids.kiwi,
  /** Two attribute rows, every way of delivery, and one SKU sold out. */
  manySkus: ids.apple,
  minimumOfTwo: ids.egg,
  limitOfTwo: ids.honey,
  pickUp: ids.salmon,
  /** Below the stores' minimum order in its smallest size; has a form to fill in. */
  storeDelivery: ids.cake,
  virtualCard: ids['gift-card'],
  reservation: ids['cooking-class'],
  flashSale: ids.strawberry,
  groupBuy: ids.nuts,
  presale: ids.crab,
  soldOut: ids.peach,
  memberPrice: ids.beef,
  inBundles: ids.milk,
  withGifts: ids['gift-box'],
  onPromotion: ids.orange,
  withRecipes: ids.tomato,
  reportGoods: ids.rice,
  wholesaleCase: FIRST_ID.cases,
}
