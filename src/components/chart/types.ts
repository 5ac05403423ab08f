import type { Numeric } from '@/utils/values'

/** Values over time. It is read loosely, so a server's record can be passed as it comes. */
export interface TrendData {
  categories?: readonly Numeric[] | null
  series?: readonly { name?: string | null; data?: readonly (Numeric | null)[] | null }[] | null
}

export interface Slice {
  name?: string | null
  value?: Numeric | null
}

export type Chart =
  /** A line has markers, figures and a legend that switches it; an area is a calm curve. */
  | { type: 'line' | 'area'; data?: TrendData | null; axisTitle?: string }
  | { type: 'ring'; data?: readonly Slice[] | null }

export interface TooltipLine {
  text: string
  color?: string
  /** The colour of a dot before the text. */
  dot?: string
}
