import { CAKE_FORM } from './forms'
import type { Product } from './product'
import { TABLE, type Picture } from './table'

/** What sets a product apart from the plain row of its picture. */
export interface Traits extends Partial<Product> {
  /** Attribute rows: each value with what it adds to the price. */
  rows?: Record<string, Record<string, number>>
  /** The keys of SKUs without stock; a product without rows has the one key "默认". */
  soldOut?: string[]
  /** Members pay nine tenths. */
  svip?: boolean
  basePrice?: number
}

const ALL_WAYS = ['1', '2', '3']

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

const presale = (presale_pay_status: number): Traits => ({
  is_presale_product: 1,
  presale_pay_status,
  unlisted: true,
})

/** Goods that borrow another's picture. */
export const EXTRAS = {
  pointsItem: ['cookies', { store_name: '黄油曲奇 尝鲜装 120g', basePrice: 0, integral: 500 }],
  pointsHoney: ['honey', { store_name: '洋槐蜂蜜 随身装 12条', basePrice: 0, integral: 800 }],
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

const idsOf = <Name extends string>(names: Record<Name, unknown>, first: number) =>
  Object.fromEntries(Object.keys(names).map((name, i) => [name, first + i])) as Record<Name, number>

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
