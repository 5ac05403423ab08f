/*
 * Works out from the settings how the cards of a goods list look, once for the whole list. The
 * style code picks a layout, which limits the fields that can show, the kinds of button on offer
 * and the corners that are rounded. The result combines these limits with the designer's own
 * choices.
 */
import { THEME_GRADIENT, type Settings } from '../../settings'

/** In the order of their codes in `checkboxInfo`. */
const FIELDS = ['name', 'labels', 'price', 'sales', 'rating'] as const
type Field = (typeof FIELDS)[number]

interface Layout {
  name: 'row' | 'waterfall' | 'grid' | 'pair' | 'large' | 'strip'
  /** The fields for which its cards have room. */
  fields: readonly Field[]
  /** The cards lie in one shared panel. */
  panel: boolean
}

/**
 * Serves both as the field list of the narrow layouts and as the measure of whether price and
 * button fit in one row.
 */
const BRIEF: Field[] = ['name', 'price']

/** By `styleConfig`. */
const LAYOUTS: [Layout, ...Layout[]] = [
  { name: 'row', fields: FIELDS, panel: false },
  { name: 'waterfall', fields: ['name', 'labels', 'price', 'sales'], panel: false },
  { name: 'grid', fields: BRIEF, panel: true },
  { name: 'pair', fields: BRIEF, panel: true },
  { name: 'large', fields: FIELDS, panel: false },
  { name: 'strip', fields: BRIEF, panel: true },
]

/**
 * The button's code indexes the kinds that the layout offers, and any code past them means "cart".
 * Code 1 is thus "plus" in a row but "cart" in a grid. The text button follows a different tone
 * switch from the icon buttons.
 */
function buttonOf(settings: Settings, { name }: Layout) {
  if (name === 'pair' || settings.choice('cartConfig')) return undefined
  const kinds = name === 'row' || name === 'large' ? (['text', 'plus'] as const) : (['plus'] as const)
  const kind: 'text' | 'plus' | 'cart' = kinds[settings.choice('bntStyleConfig')] ?? 'cart'
  const tone = kind === 'text' ? 'toneConfig' : 'toneCartConfig'
  return { kind, background: settings.toneGradient('bntBgColor', THEME_GRADIENT, tone) }
}

/** What all the cards of one list have in common. */
export function cardLook(settings: Settings) {
  const layout = LAYOUTS[settings.choice('styleConfig')] ?? LAYOUTS[0]
  // A field's code is its index in `FIELDS`, so reordering that array would change the meaning of
  // saved designs.
  const chosen = FIELDS.filter((_, code) => settings.checked('checkboxInfo', code))
  const isWaterfall = layout.name === 'waterfall'
  // `shows` keeps the chosen fields that the layout has room for, but `priceBesideButton` looks at
  // the whole choice. With no fields chosen it is true. In the waterfall, the picture rounds its
  // top corners and the card its bottom ones.
  return {
    layout: layout.name,
    panel: layout.panel,
    shows: new Set(chosen.filter((field) => layout.fields.includes(field))),
    priceBesideButton: layout.panel || chosen.every((field) => BRIEF.includes(field)),
    button: buttonOf(settings, layout),
    corners: settings.corners('fillet', isWaterfall ? { only: 'bottom' } : {}),
    pictureCorners: settings.corners('filletImg', isWaterfall ? { only: 'top' } : {}),
    nameStyle: {
      color: settings.toneColor('goodsNameColor', '#333'),
      fontWeight: settings.choice('goodsName', 1) === 1 ? 'normal' : 'bold',
    },
    priceStyle: { '--view-priceColor': settings.toneColor('goodsPriceColor') },
    salesStyle: { color: settings.toneColor('soldNumColor', '#999') },
    ratingStyle: { color: settings.toneColor('scoreColor', '#999') },
  }
}

export type CardLook = ReturnType<typeof cardLook>
