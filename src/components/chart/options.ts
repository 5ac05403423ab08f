import type { LineSeriesOption, PieSeriesOption } from 'echarts/charts'
import type { DataZoomComponentOption, GridComponentOption, LegendComponentOption } from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { isBlank, readSlices, readTrend } from './chartData'
import type { Chart } from './types'

type Option = ComposeOption<
  LineSeriesOption | PieSeriesOption | DataZoomComponentOption | GridComponentOption | LegendComponentOption
>

export interface Look {
  palette: string[]
  width: number
  height: number
}

const VISIBLE_CATEGORIES = 6
const RING_WIDTH = 30
const BAND_WIDTH = 10
const TEXT = { fontSize: 11, color: '#666' }
const LINE = '#e5e5e5'

const LEGEND = {
  type: 'scroll',
  bottom: 0,
  itemHeight: 10,
  itemWidth: 10,
  icon: 'circle',
  textStyle: TEXT,
  pageIconSize: 10,
  pageIconColor: TEXT.color,
  pageIconInactiveColor: LINE,
  pageTextStyle: TEXT,
} as const

/** Six full dates do not fit side by side, so the year gets a line of its own. */
const wrapDate = (category: string) => category.replace(/^(\d{4})[-/](?=\d+[-/])/, '$1\n')

const dashes = (length: number) => ({ color: LINE, type: [length, length] })

function scrolling(holdsPage: boolean): DataZoomComponentOption[] {
  const range = {
    startValue: 0,
    endValue: VISIBLE_CATEGORIES - 1,
    zoomLock: true,
    filterMode: 'none',
  } as const
  return [
    { ...range, type: 'inside', zoomOnMouseWheel: false, preventDefaultMouseMove: holdsPage },
    {
      ...range,
      type: 'slider',
      bottom: 36,
      height: 4,
      borderColor: 'transparent',
      backgroundColor: '#f0f0f0',
      fillerColor: '#c4c4c4',
      handleSize: 0,
      brushSelect: false,
      showDetail: false,
      showDataShadow: false,
    },
  ]
}

function areaStyle(color = ''): LineSeriesOption {
  const colorStops = [
    { offset: 0, color },
    { offset: 1, color: '#fff' },
  ]
  return {
    smooth: true,
    // A curve must not dip below a value of zero.
    smoothMonotone: 'x',
    showSymbol: false,
    areaStyle: { opacity: 0.2, color: { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops } },
  }
}

function trendOption(chart: Exclude<Chart, { type: 'ring' }>, { palette, width }: Look): Option {
  const { categories, series } = readTrend(chart.data)
  const isLine = chart.type === 'line'
  const scrolls = categories.length > VISIBLE_CATEGORIES
  const bottom = scrolls ? 48 : 32
  const labelWidth = (width - 48) / Math.min(categories.length || 1, VISIBLE_CATEGORIES)
  return {
    legend: { ...LEGEND, selectedMode: isLine },
    grid: { top: 36, right: 8, bottom, left: 4, outerBounds: { top: 0, left: 0, right: 0, bottom } },
    dataZoom: scrolls ? scrolling(isLine) : [],
    xAxis: {
      type: 'category',
      data: categories,
      axisLabel: { ...TEXT, interval: 0, width: labelWidth - 2, overflow: 'break', formatter: wrapDate },
      axisPointer: { show: true, label: { show: false }, lineStyle: { color: '#bbb' } },
      axisLine: { lineStyle: { color: LINE } },
      splitLine: { show: isLine, lineStyle: dashes(4) },
    },
    yAxis: {
      name: chart.axisTitle,
      nameTextStyle: { ...TEXT, fontSize: 12 },
      minInterval: 1,
      splitNumber: isLine ? 7 : 5,
      axisLabel: { ...TEXT, formatter: (value: number) => value.toFixed() },
      splitLine: { lineStyle: dashes(isLine ? 4 : 2) },
    },
    series: series.map((one, position) => ({
      ...one,
      type: 'line',
      symbolSize: 7,
      lineStyle: { width: 2 },
      // Its white ground keeps a figure readable where the line runs through it.
      label: {
        ...TEXT,
        show: isLine,
        color: '#282828',
        backgroundColor: '#fff',
        padding: [1, 2],
        borderRadius: 3,
      },
      // One point alone draws no curve.
      ...(!isLine && one.data.length > 1 && areaStyle(palette[position % palette.length])),
    })),
  }
}

function ringOption(chart: Extract<Chart, { type: 'ring' }>, { width, height }: Look): Option {
  // What is left beside the labels and above the legend.
  const outer = Math.max(Math.min(width / 2 - 76, height / 2 - 44), RING_WIDTH)
  const ring: PieSeriesOption = {
    type: 'pie',
    data: isBlank(chart) ? [] : readSlices(chart.data),
    center: ['50%', height / 2 - 14],
    emptyCircleStyle: { color: '#f5f5f5' },
  }
  return {
    legend: LEGEND,
    series: [
      {
        ...ring,
        radius: [outer - RING_WIDTH, outer],
        silent: true,
        itemStyle: { borderColor: '#fff', borderWidth: 2 },
        label: { ...TEXT, formatter: '{d}%' },
        labelLine: { length: 12, length2: 8 },
      },
      // Unseen until touched, it shows as a band around its slice.
      {
        ...ring,
        radius: [outer - RING_WIDTH, outer + BAND_WIDTH],
        showEmptyCircle: false,
        label: { show: false },
        itemStyle: { opacity: 0 },
        emphasis: { scale: false, itemStyle: { opacity: 0.5, color: 'inherit' } },
      },
    ],
  }
}

export const optionOf = (chart: Chart, look: Look): Option => ({
  color: look.palette,
  animationDuration: 600,
  ...(chart.type === 'ring' ? ringOption(chart, look) : trendOption(chart, look)),
})
