import type { CSSProperties } from 'vue'
import type { NumberSetting } from '@/api/content/diySettings'
import { rpx } from '@/platform/units'
import { $config } from '@/utils/config'
import { serverUrl } from '@/utils/serverUrl'
import { isOn, isPlainObject, toNumber } from '@/utils/values'

/** A designed length as a style length. The design is 375 px wide, the app 750 rpx. */
export const designLength = (px: unknown): string => rpx(2 * toNumber(px))

/** `--theme-fill` the other way round: from the theme's main colour to its second. */
export const THEME_GRADIENT = 'linear-gradient(90deg, var(--view-theme) 0%, var(--view-gradient) 100%)'

export interface CornerOptions {
  /** Leaves the other two corners square. */
  only?: 'top' | 'bottom'
  /** The four entries already run clockwise. */
  clockwise?: boolean
  /** The radii are in px of the screen. */
  inPx?: boolean
}

const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '')

/**
 * Reads a block's settings by key, as values or as styles. Nothing here throws: a missing or
 * malformed setting gives the fallback. The record is read anew on each call, so templates follow it.
 */
export function settingsOf(block: () => object) {
  /** A whole setting, as it came. */
  function record(key: string): Record<string, unknown> {
    const setting = (block() as Record<string, unknown>)[key]
    return isPlainObject(setting) ? setting : {}
  }

  /** One field of a setting, as it came. */
  const field = (key: string, name: string): unknown => record(key)[name]

  function list<Item>(key: string, name = 'list'): Item[] {
    const items = field(key, name)
    return Array.isArray(items) ? items.filter((item) => item !== null) : []
  }

  const number = (key: string, fallback = 0) => toNumber(field(key, 'val'), fallback)
  const length = (key: string, fallback = 0) => designLength(number(key, fallback))
  const choice = (key: string, fallback = 0) => toNumber(field(key, 'tabVal'), fallback)
  const checks = (key: string) => list(key, 'type').map(Number)
  const colors = (key: string) => list<{ item?: string }>(key, 'color').map(({ item }) => textOf(item))
  const color = (key: string, fallback = '') => colors(key)[0] || fallback

  function gradient(key: string, degrees = 90, { reversed = false } = {}): string {
    const [from, to] = reversed ? colors(key).slice(0, 2).filter(Boolean).reverse() : colors(key)
    return from ? `linear-gradient(${degrees}deg, ${from} 0%, ${to || from} 100%)` : ''
  }

  function fourValues(key: string, separate: string): number[] {
    const each = isOn(field(key, separate)) ? list<NumberSetting>(key, 'valList') : undefined
    return [0, 1, 2, 3].map((index) => (each ? toNumber(each[index]?.val) : number(key)))
  }

  function corners(key: string, { only, clockwise, inPx }: CornerOptions = {}): string {
    const radii = fourValues(key, 'type')
    const [top, bottom] = [radii.slice(0, 2), clockwise ? radii.slice(2) : radii.slice(2).reverse()]
    const drawn = [...(only === 'bottom' ? [0, 0] : top), ...(only === 'top' ? [0, 0] : bottom)]
    return drawn.map((radius) => (inPx ? `${radius}px` : designLength(radius))).join(' ')
  }

  function font(key: string): CSSProperties {
    const style = list<{ style?: string }>(key, 'tabList')[choice(key)]?.style
    return style === 'bold' ? { fontWeight: 'bold' } : { fontWeight: 'normal', fontStyle: style }
  }

  return {
    record,
    field,
    list,
    number,
    /** A number setting as a doubled style length. */
    length,
    choice,
    checks,
    colors,
    color,
    /** From the first colour to the second; empty without colours. */
    gradient,
    /** A corner setting as a `border-radius`. */
    corners,
    /** The font of the chosen option: "bold" is a weight, anything else a font style. */
    font,
    has: (key: string) => isPlainObject((block() as Record<string, unknown>)[key]),
    checked: (key: string, option: number) => checks(key).includes(option),
    text: (key: string, fallback = '') => textOf(field(key, 'value')) || fallback,
    /** Chosen ids, a list or a single one, joined by "," for a query. */
    ids: (key: string, name: string) => [field(key, name)].flat().join(','),
    /** The address of a picture or video, ready to load. */
    image: (key: string) => serverUrl(textOf(field(key, 'url'))),
    /** A corner setting's radii, clockwise from the top left, in px of the design. */
    radii: (key: string) => [0, 1, 3, 2].map((index) => fourValues(key, 'type')[index] ?? 0),
    /** A side setting's top, right, bottom and left, in px of the design. */
    sides: (key: string) => fourValues(key, 'isAll'),

    /** The designed colour while the tone switch is on, else the theme's. */
    toneColor: (key: string, theme = 'var(--view-theme)', tone = 'toneConfig') =>
      choice(tone) ? color(key, theme) : theme,
    /** The designed gradient while the tone switch is on, else the theme's. */
    toneGradient: (key: string, theme = 'var(--theme-fill)', tone = 'toneConfig') =>
      (choice(tone) && gradient(key)) || theme,
  }
}

export type Settings = ReturnType<typeof settingsOf>

export const USUAL_ROWS = 6

/** The query for as many rows as the block is designed to show. */
export const firstPage = (settings: Settings) => ({
  page: 1,
  limit: Math.min(settings.number('numberConfig', USUAL_ROWS), $config.LIMIT),
})

/** The settings that shape a block's outer box, where a block names them differently. "" for none. */
export interface BoxKeys {
  side?: string
  gap?: string
  ground?: string
}

export function boxStyle(
  settings: Settings,
  { side = 'prConfig', gap = 'mbConfig', ground = 'bottomBgColor' }: BoxKeys = {},
): CSSProperties {
  return {
    padding: ['topConfig', side, 'bottomConfig'].map((key) => settings.length(key)).join(' '),
    marginTop: settings.length(gap),
    background: settings.color(ground),
  }
}
