/*
 * Reads the settings of the two nested frames, that of the whole block and that of a single card,
 * and turns them into styles. `contentScale` works out from the same margins, paddings and borders
 * how much width remains for the canvas, and so must count whatever the two frame functions draw
 * at the sides. The block's lengths go through `designLength` while a card's are plain px, and
 * their fallbacks for line style and gradient angle differ too.
 */
import { cssPicture } from '@/utils/serverUrl'
import { designLength, settingsOf, type Settings } from '../../settings'
import type { Style } from './elementStyles'

const DESIGN_WIDTH = 375
const LINE_STYLES = ['solid', 'dashed', 'dotted']

const pixels = (length: number) => `${length}px`

/** A frame setting holds settings of its own. */
const within = (settings: Settings, key: string) => settingsOf(() => settings.record(key))

/**
 * The setting under `key` is both the switch, where 0 means no shadow, and the holder of the
 * lengths, which must be listed in the order of `box-shadow`.
 */
function shadow(settings: Settings, key: string, measure: (length: number) => string) {
  if (!settings.choice(key)) return undefined
  const inner = within(settings, key)
  const lengths = ['xConfig', 'yConfig', 'blurConfig', 'spreadConfig'].map((name) => inner.number(name))
  return `${lengths.map(measure).join(' ')} ${inner.color('colorConfig', '#000')}`
}

/** The share of the design's width that the frames of the block and of a card leave to the canvas. */
export function contentScale(settings: Settings): number {
  // Sides come in CSS order, so the pattern skips top and bottom; a side that is absent counts as
  // 0.
  const spaces = ['marginConfig', 'paddingConfig', 'marginDataConfig', 'paddingDataConfig'].map((key) => {
    const [, right = 0, , left = 0] = settings.sides(key)
    return right + left
  })
  // A border takes its width on the left and on the right, and nothing while it is switched off.
  const borders = ['borderConfig', 'borderDataConfig'].map((key) =>
    settings.choice(key) ? 2 * within(settings, key).number('widthConfig') : 0,
  )
  return [...spaces, ...borders].reduce((left, taken) => left - taken, DESIGN_WIDTH) / DESIGN_WIDTH
}

function blockGround(settings: Settings) {
  const ground = within(settings, 'componentBgConfig')
  // In picture mode the colours are not consulted, even when no picture is set.
  if (settings.choice('componentBgConfig') === 1) {
    const picture = cssPicture(ground.image('imageConfig') || ground.image('imgConfig'))
    return picture && `${picture} center / cover no-repeat`
  }
  // A gradient needs two colours; with fewer, the background is a plain colour.
  if (ground.colors('colorConfig').length < 2) return ground.color('colorConfig')
  return ground.gradient('colorConfig', [90, 180, 135, 200][ground.choice('colorDirection')] ?? 90)
}

function cardGround(settings: Settings) {
  const ground = within(settings, 'componentBgDataConfig')
  if (settings.choice('componentBgDataConfig')) {
    const picture = cssPicture(ground.image('imageConfig'))
    return picture && `${picture} 0 0 / 100% 100% no-repeat`
  }
  // The angle is looked up by the direction's code. Code 3 is past the end of this list and gives
  // 45, whereas for the block it gives 200.
  return ground.gradient('colorConfig', [90, 180, 135][ground.choice('colorDirection')] ?? 45)
}

export function blockFrame(settings: Settings): Style {
  const border = within(settings, 'borderConfig')
  const line = LINE_STYLES[border.choice('styleConfig')] ?? 'solid'
  return {
    margin: settings.sides('marginConfig').map(designLength).join(' '),
    padding: settings.sides('paddingConfig').map(designLength).join(' '),
    background: blockGround(settings),
    border: settings.choice('borderConfig')
      ? `${border.length('widthConfig', 1)} ${line} ${border.color('colorConfig', '#000')}`
      : undefined,
    boxShadow: shadow(settings, 'shadowConfig', designLength),
    borderRadius: settings.corners('fillet'),
    zIndex: settings.number('zIndexConfig'),
  }
}

/** Unlike the block's, a card's lengths are px as they stand. */
export function cardFrame(settings: Settings): Style {
  const border = within(settings, 'borderDataConfig')
  // A style code past the end of the list falls back to dotted here, but to solid for the block.
  const line = LINE_STYLES[border.choice('styleConfig')] ?? 'dotted'
  return {
    margin: settings.sides('marginDataConfig').map(pixels).join(' '),
    padding: settings.sides('paddingDataConfig').map(pixels).join(' '),
    background: cardGround(settings),
    border: settings.choice('borderDataConfig')
      ? `${pixels(border.number('widthConfig'))} ${line} ${border.color('colorConfig')}`
      : undefined,
    boxShadow: shadow(settings, 'shadowDataConfig', pixels),
    borderRadius: settings.radii('filletDataConfig').map(pixels).join(' '),
  }
}
