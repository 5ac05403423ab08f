import type { DiyBlock } from '@/api/content/diy'
import type * as Setting from '@/api/content/diySettings'
import type { Shop } from '../../core/shop'

// Builders for the settings records of a design, as the back office writes them.

/** Settings that replace a builder's own. */
export type Overrides = Record<string, unknown>

export const num = (val: number): Setting.NumberSetting => ({ val })
export const choice = (tabVal: number): Setting.ChoiceSetting => ({ tabVal })
export const checks = (...type: number[]): Setting.CheckSetting => ({ type })
export const text = (value: string): Setting.TextSetting => ({ value })
export const list = <Item>(items: Item[]): Setting.ListSetting<Item> => ({ list: items })
export const select = <Value>(activeValue: Value): Setting.SelectSetting<Value> => ({ activeValue })
export const image = (shop: Shop, path = ''): Setting.ImageSetting => ({ url: path && shop.url(path) })
export const color = (...items: string[]): Setting.ColorSetting => ({
  color: items.map((item) => ({ item })),
})

/** 0 bold, 1 normal, 2 italic. */
export const font = (tabVal: number): Setting.ChoiceSetting => ({
  tabVal,
  tabList: ['bold', 'normal', 'italic'].map((style) => ({ style })),
})

const oneOrFour = (val: number, others: number[]) => ({
  val,
  valList: (others.length ? [val, ...others] : [0, 0, 0, 0]).map(num),
})

/** One radius, or four: top left, top right, bottom left, bottom right. */
export const corners = (val: number, ...others: number[]): Setting.CornerSetting => ({
  type: others.length ? 1 : 0,
  ...oneOrFour(val, others),
})

/** One length, or four: top, right, bottom, left. */
export const sides = (val: number, ...others: number[]): Setting.SideSetting => ({
  isAll: others.length > 0,
  ...oneOrFour(val, others),
})

/** The outer box; by default that of a card, 10 px from the edges and from the block above. */
export const box = ({ top = 0, side = 10, bottom = 0, gap = 10, ground = 'transparent' } = {}) => ({
  topConfig: num(top),
  prConfig: num(side),
  bottomConfig: num(bottom),
  mbConfig: num(gap),
  bottomBgColor: color(ground),
})

/** A block that looks like a white card in the theme's colours, unless its settings say otherwise. */
export const block = (name: string, settings: Record<string, unknown> = {}): DiyBlock => ({
  name,
  isHide: false,
  ...box(),
  fillet: corners(12),
  filletImg: corners(8),
  moduleColor: color('#fff', '#fff'),
  toneConfig: choice(0),
  ...settings,
})
