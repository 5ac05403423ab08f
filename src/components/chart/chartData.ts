import { listOf, toNumber } from '@/utils/values'
import type { Chart, Slice, TooltipLine, TrendData } from './types'

/** The colours that follow the theme's own. */
const COLORS = ['#F6A277', '#5BB98C', '#F2C14E', '#5B9BD5', '#E06C75', '#9B8AD4', '#4FBFC4', '#A9B4AE']

export const paletteOf = (theme: string): string[] => [theme, ...COLORS]

export const readTrend = (data?: TrendData | null) => ({
  categories: listOf(data?.categories).map((category) => String(category ?? '')),
  series: listOf(data?.series).map((one) => ({
    name: one?.name ?? '',
    data: listOf(one?.data).map((value) => toNumber(value)),
  })),
})

export const readSlices = (data?: readonly Slice[] | null) =>
  listOf(data).map((slice) => ({ name: slice?.name ?? '', value: Math.max(toNumber(slice?.value), 0) }))

/** True when there is nothing to draw. A trend of zeros is still a line; a ring of zeros has no shares. */
export const isBlank = (chart: Chart): boolean =>
  chart.type === 'ring'
    ? !readSlices(chart.data).some(({ value }) => value)
    : !readTrend(chart.data).series.some(({ data }) => data.length)

/** The tooltip of a category or a slice, with the figures as they were sent. */
export function tooltipAt(chart: Chart, index: number, palette: string[]): TooltipLine[] {
  const line = (name: unknown, value: unknown, position: number) => ({
    text: `${name ? `${name}：` : ''}${value ?? 0}`,
    dot: palette[position % palette.length],
  })
  if (chart.type === 'ring') return [line(chart.data?.[index]?.name, chart.data?.[index]?.value, index)]
  return [
    { text: readTrend(chart.data).categories[index] ?? '' },
    ...listOf(chart.data?.series).map((one, position) => line(one?.name, one?.data?.[index], position)),
  ]
}
