import type { Flag, Numeric } from '@/api/client/types'

type Corner = 'TopLeft' | 'TopRight' | 'BottomRight' | 'BottomLeft'
type Side = 'Top' | 'Right' | 'Bottom' | 'Left'
type Length =
  | `borderRadius${'' | Corner}`
  | `padding${Side}`
  | `shadow${'X' | 'Y' | 'Blur' | 'Spread'}`
  | 'borderWidth'
  | 'fontSize'
  | 'letterSpacing'
  | 'size'
  | 'height'
type Switch = 'isRadiusAll' | 'showBorder' | 'showShadow' | 'showTextShadow'
type Colour = 'color' | 'backgroundColor' | 'bgColor2' | 'borderColor' | 'shadowColor'
type Keyword =
  | 'bgDirection'
  | 'borderStyle'
  | 'direction'
  | 'fontStyle'
  | 'iconAlign'
  | 'style'
  | 'textAlign'
  | 'textDecoration'

/** The properties of all five kinds of element. Lengths are px of the design. */
export interface ElementProps extends Partial<
  Record<Length, Numeric> & Record<Switch, Flag> & Record<Colour | Keyword, string>
> {
  fontWeight?: Numeric
  lineHeight?: Numeric
  /** The most lines that a text takes; 0 for any number. */
  ellipsis?: Numeric
  /** An icon's class name. */
  class?: string
  /** The field of the record that the element shows, in place of `text` or `url`. */
  fieldType?: string
  text?: string
  url?: string
  link?: string
  /** "detail" leads to the card's own record, "url" to `link`. */
  linkType?: string
}

export interface LayoutElement {
  isHidden?: Flag
  /** "Picture", "Text", "Icon", "Line" or "Panel". */
  component: string
  style?: Partial<Record<'left' | 'top' | 'width' | 'height' | 'zIndex' | 'rotate', Numeric>>
  propValue?: ElementProps
}
