import type { Money } from '@/api/client/types'
import type { ActivityGoods } from '@/api/marketing/activity'
import { THEME_GRADIENT, type Settings } from '../../settings'

/** By `goodStyleConfig`. */
const LAYOUTS = ['list', 'pair', 'grid', 'strip'] as const
type Layout = (typeof LAYOUTS)[number]

/** The options of `checkboxInfo`. */
export const PART = { name: 0, extra: 1, price: 2, reference: 3 }

interface Activity {
  priceColor: string
  /** The switch that takes the button away. */
  buttonSwitch: string
  buttons: Partial<Record<Layout, string>>
  prefixes: Partial<Record<Layout, string>>
  referenceIn: Layout[]
  reference(item: ActivityGoods): Money | undefined
}

const withCents = (price: Money | undefined) => (/^\d+$/.test(String(price)) ? `${price}.00` : price)

const ACTIVITIES = {
  seckill: {
    priceColor: 'seckillPriceColor',
    buttonSwitch: 'seckillConfig',
    buttons: { list: '去抢购', pair: '去抢购', strip: '抢' },
    prefixes: { list: '秒杀价' },
    referenceIn: ['list', 'pair', 'grid', 'strip'],
    reference: (item) => withCents(item.product_price),
  },
  bargain: {
    priceColor: 'bargainPriceColor',
    buttonSwitch: 'bargainConfig',
    buttons: { list: '参与砍价', pair: '参与砍价' },
    prefixes: { grid: '低至' },
    referenceIn: ['list', 'pair', 'grid'],
    reference: (item) => item.product_price,
  },
  combination: {
    priceColor: 'pinkPriceColor',
    buttonSwitch: 'pinkConfig',
    buttons: { list: '去拼团', pair: '去拼团' },
    prefixes: { list: '拼团价' },
    referenceIn: ['list', 'pair', 'grid'],
    reference: (item) => item.product_price,
  },
  presale: {
    priceColor: 'presalePriceColor',
    buttonSwitch: 'presaleConfig',
    buttons: { pair: '去预定' },
    prefixes: { grid: '预售价', strip: '预售价' },
    referenceIn: ['pair', 'grid', 'strip'],
    reference: (item) => item.ot_price,
  },
} satisfies Record<string, Activity>

export type ActivityName = keyof typeof ACTIVITIES

export const layoutOf = (settings: Settings): Layout => LAYOUTS[settings.choice('goodStyleConfig')] ?? 'list'

/** The header's colours come in pairs: the key that ends in 2 serves on the gradient. */
export const headerKey = (settings: Settings, key: string) =>
  settings.choice('styleConfig') ? key : `${key}2`

export function buttonStyle(activity: ActivityName, settings: Settings) {
  const custom = settings.choice('toneConfig')
  const designed = settings.gradient('goodsBntColor', 90, { reversed: activity !== 'presale' })
  const themed = activity === 'seckill' ? 'var(--theme-fill)' : THEME_GRADIENT
  const ownText = activity === 'presale' || (activity === 'seckill' && custom)
  return {
    background: (custom && designed) || themed,
    color: ownText ? settings.color('goodsBntTxtColor', '#fff') : '#fff',
  }
}

/** What a goods card shows in the block's layout; a part that is not shown is undefined. */
export function cardFace(activity: ActivityName, settings: Settings, item: ActivityGoods) {
  const rules: Activity = ACTIVITIES[activity]
  const layout = layoutOf(settings)
  const is = (name: ActivityName, inLayout: Layout) => activity === name && layout === inLayout
  const shows = (part: number) => settings.checked('checkboxInfo', part)

  const amounts = is('bargain', 'list')
    ? { money: item.min_price }
    : { money: item.price, originMoney: item.ot_price }
  const price = { ...amounts, preFix: rules.prefixes[layout], color: settings.toneColor(rules.priceColor) }
  const reference = rules.reference(item) ?? ''
  const hasReference = is('presale', 'pair') || (shows(PART.reference) && rules.referenceIn.includes(layout))

  return {
    layout,
    name: shows(PART.name) ? ((activity === 'presale' ? item.store_name : item.title) ?? '') : undefined,
    frame: activity === 'seckill' ? item.activity_image : undefined,
    // The list of presales has its price in a bar of its own.
    price: shows(PART.price) && !is('presale', 'list') ? price : undefined,
    reference: hasReference ? reference : undefined,
    button: settings.choice(rules.buttonSwitch) ? undefined : rules.buttons[layout],
  }
}
