/*
 * Turns an element's designer properties into CSS style objects, with a separate builder for its
 * place and for the look of each kind. A builder chooses a measure, either `designLength` on the
 * bare number or `scaledBy(scale)`, and hands it to the shared helpers for corners, border and
 * shadow. That choice decides whether a length shrinks with the canvas, so swapping a measure
 * changes the look of existing designs. A border or shadow that is switched off comes out as
 * undefined.
 */
import { isOn, toNumber } from '@/utils/values'
import { designLength } from '../../settings'
import type { ElementProps, LayoutElement } from './element'

// Which lengths follow the canvas's scale differs from kind to kind, as it does in the designer.

export type Style = Record<string, string | number | undefined>
type Measure = (px: unknown) => string

const DIRECTIONS: Record<string, number> = { horizontal: 90, 'left-diagonal': 135, 'right-diagonal': 45 }
const ICON_PLACES: Record<string, string> = { left: 'flex-start', right: 'flex-end' }

/**
 * The scale is applied before the conversion to a CSS length: 100 at a scale of 0.8 is passed on
 * as 80.
 */
const scaledBy =
  (scale: number): Measure =>
  (px) =>
    designLength(toNumber(px) * scale)

const lengths = (measure: Measure, ...values: unknown[]) => values.map(measure).join(' ')

/**
 * With `isRadiusAll` on, the four single radii are ignored. Otherwise they must stay in CSS order,
 * clockwise from the top left.
 */
const corners = (props: ElementProps, measure: Measure) =>
  isOn(props.isRadiusAll)
    ? measure(props.borderRadius)
    : lengths(
        measure,
        props.borderRadiusTopLeft,
        props.borderRadiusTopRight,
        props.borderRadiusBottomRight,
        props.borderRadiusBottomLeft,
      )

/**
 * Without a colour the border is transparent but still takes up its width.
 */
const border = ({ showBorder, borderWidth, borderStyle, borderColor }: ElementProps, measure: Measure) =>
  isOn(showBorder)
    ? `${measure(borderWidth)} ${borderStyle || 'solid'} ${borderColor || 'transparent'}`
    : undefined

function shadow(props: ElementProps, measure: Measure) {
  if (!isOn(props.showShadow)) return undefined
  const { shadowX, shadowY, shadowBlur, shadowSpread, shadowColor } = props
  return `${lengths(measure, shadowX, shadowY, shadowBlur, shadowSpread)} ${shadowColor || '#000000'}`
}

/** Runs on under the border. */
function ground({ backgroundColor, bgColor2, bgDirection = '' }: ElementProps) {
  const first = backgroundColor || 'transparent'
  if (!bgColor2) return first
  // A single box keyword in the `background` shorthand sets both origin and clip, so the gradient
  // is sized to the border box and does not repeat beneath the border. An unknown or missing
  // direction gives 180deg, from top to bottom.
  return `linear-gradient(${DIRECTIONS[bgDirection] ?? 180}deg, ${first}, ${bgColor2}) border-box`
}

const groundBox = (props: ElementProps, scaled: Measure): Style => ({
  padding: lengths(scaled, props.paddingTop, props.paddingRight, props.paddingBottom, props.paddingLeft),
  border: border(props, scaled),
  background: ground(props),
})

export function placeStyle({ style }: LayoutElement, scale: number): Style {
  const scaled = scaledBy(scale)
  return {
    left: scaled(style?.left),
    top: scaled(style?.top),
    width: scaled(style?.width),
    height: scaled(style?.height),
    zIndex: style?.zIndex,
    transform: `rotate(${toNumber(style?.rotate)}deg)`,
  }
}

export const pictureStyle = (props: ElementProps): Style => ({
  borderRadius: corners(props, designLength),
  boxShadow: shadow(props, designLength),
  border: border(props, designLength),
})

export const textBoxStyle = (props: ElementProps, scale: number): Style => ({
  ...groundBox(props, scaledBy(scale)),
  borderRadius: corners(props, scaledBy(scale)),
})

/**
 * The text shadow shares its offsets, blur and colour with the box shadow but has its own switch,
 * and leaves out the spread because `text-shadow` takes none. A missing or zero font size stays
 * undefined so that the text inherits one. Line clamping needs its four declarations together;
 * with `ellipsis` at 0 the spread adds nothing.
 */
export function textStyle(props: ElementProps, scale: number): Style {
  const scaled = scaledBy(scale)
  const lines = toNumber(props.ellipsis)
  const { color, lineHeight, shadowX, shadowY, shadowBlur, shadowColor } = props
  return {
    color,
    lineHeight,
    fontSize: props.fontSize ? scaled(props.fontSize) : undefined,
    letterSpacing: scaled(props.letterSpacing),
    fontWeight: props.fontWeight || 'normal',
    fontStyle: props.fontStyle || 'normal',
    textDecoration: props.textDecoration || 'none',
    textAlign: props.textAlign || 'left',
    textShadow: isOn(props.showTextShadow)
      ? `${lengths(scaled, shadowX, shadowY, shadowBlur)} ${shadowColor || 'rgba(0,0,0,0.5)'}`
      : undefined,
    ...(lines > 0 && {
      display: '-webkit-box',
      overflow: 'hidden',
      '-webkit-box-orient': 'vertical',
      '-webkit-line-clamp': lines,
    }),
  }
}

/**
 * The corners are plain px, unlike the padding and border: a radius of 10 at a scale of 0.5 gives
 * 5px. Alignments without an entry in `ICON_PLACES`, such as "center", pass through unchanged.
 */
export function iconStyle(props: ElementProps, scale: number): Style {
  const align = props.iconAlign || 'center'
  return {
    ...groundBox(props, scaledBy(scale)),
    borderRadius: corners(props, (px) => `${toNumber(px) * scale}px`),
    justifyContent: ICON_PLACES[align] ?? align,
    fontSize: props.size ? scaledBy(scale)(props.size) : undefined,
    color: props.color,
  }
}

/**
 * The line is drawn as one border of an otherwise empty box, so `height` is its thickness in both
 * directions, and the canvas's scale does not affect it.
 */
export function lineStyle({ direction, height, style, color }: ElementProps): Style {
  const stroke = `${designLength(height)} ${style || 'solid'} ${color || 'currentColor'}`
  return direction === 'vertical'
    ? { height: '100%', borderLeft: stroke }
    : { width: '100%', borderTop: stroke }
}

/**
 * Only the shadow follows the scale; corners and border keep their design size on a shrunken
 * canvas.
 */
export const panelStyle = (props: ElementProps, scale: number): Style => ({
  borderRadius: corners(props, designLength),
  background: ground(props),
  boxShadow: shadow(props, scaledBy(scale)),
  border: border(props, designLength),
})
