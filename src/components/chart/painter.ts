import { LineChart, PieChart } from 'echarts/charts'
import { DataZoomComponent, GridComponent, LegendComponent } from 'echarts/components'
import { init, use } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'
import { optionOf, type Look } from './options'
import type { Chart } from './types'

// Its tooltip is left out: on the canvas it has one colour only, and otherwise it is HTML.
use([LineChart, PieChart, DataZoomComponent, GridComponent, LegendComponent, CanvasRenderer])

/** The category or slice under the finger, and where the finger is, in px. */
export interface TouchedPoint {
  index: number
  x: number
  y: number
}

interface PointerMove {
  axesInfo?: { value: number }[]
}

export type Painter = ReturnType<typeof createPainter>

export function createPainter(element: HTMLElement, onTouch: (point?: TouchedPoint) => void) {
  // A covered page has no size to measure; `paint` brings it.
  const canvas = init(element, null, { width: 1, height: 1 })
  let hasAxes = false
  let finger = { x: 0, y: 0 }
  const report = (index?: number) => onTouch(index === undefined ? undefined : { index, ...finger })

  // The library reports a finger as a mouse.
  canvas.getZr().on('mousemove', ({ offsetX, offsetY }) => void (finger = { x: offsetX, y: offsetY }))
  canvas.on('updateAxisPointer', (event) => {
    if (hasAxes) report((event as PointerMove).axesInfo?.[0]?.value)
  })
  canvas.on('mouseover', 'series.pie', ({ dataIndex, event }) => {
    if (event) finger = { x: event.offsetX, y: event.offsetY }
    report(dataIndex)
  })
  canvas.on('mouseout', 'series.pie', () => report())

  return {
    paint(chart: Chart, look: Look) {
      hasAxes = chart.type !== 'ring'
      onTouch()
      canvas.resize({ width: look.width, height: look.height })
      canvas.setOption(optionOf(chart, look), { notMerge: true })
    },
    dispose() {
      const layers = element.querySelectorAll('canvas')
      canvas.dispose()
      // The library holds on to the last canvas that it drew on, and with it to megabytes of pixels.
      for (const layer of layers) layer.width = layer.height = 0
    },
  }
}
