import type { Flag, Numeric } from '@/api/client/types'

/** A length in px of a design 375 px wide, a count, or a time in seconds. */
export interface NumberSetting {
  val: Numeric
}

/** The index of the chosen option; a switch is off at 0. `style` is the option's CSS value. */
export interface ChoiceSetting {
  tabVal: Numeric
  tabList?: { style: string }[]
}

/** The indices of the options that are switched on. */
export interface CheckSetting {
  type: Numeric[]
}

/** One colour, or the two ends of a gradient. */
export interface ColorSetting {
  color: { item: string }[]
}

export interface ImageSetting {
  url: string
  link?: string
}

/** A text, or a designed link. */
export interface TextSetting {
  value: string
}

export interface ListSetting<Item> {
  list: Item[]
}

export interface SelectSetting<Value> {
  activeValue: Value
}

/** `type` 0: every corner takes `val`. Else `valList`: top left, top right, bottom left, bottom right. */
export interface CornerSetting {
  type: Flag
  val: Numeric
  valList: NumberSetting[]
}

/** Despite its name, `isAll` means that each side has its own length: top, right, bottom, left. */
export interface SideSetting {
  isAll: Flag
  val: Numeric
  valList: NumberSetting[]
}
