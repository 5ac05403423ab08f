import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ProductListItem } from '@/api/goods'
import { $eventHub } from '@/utils/event_hub'
import WaterfallsFlow from './WaterfallsFlow.vue'

const ROWS = Array.from({ length: 12 }, (_, id) => ({ id, store_name: String(id) }) as ProductListItem)

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

function mountFlow(count: number, [left, right] = [0, 0]) {
  const flow = mount(WaterfallsFlow, { props: { wfList: ROWS.slice(0, count) } })
  const columns = flow.findAll('.column')
  columns.forEach(({ element }, side) =>
    vi.spyOn(element, 'clientHeight', 'get').mockReturnValue(side ? right : left),
  )
  const dealt = () =>
    columns.map((column) =>
      column
        .findAll('.goods-name')
        .map((name) => name.text())
        .join(' '),
    )
  return { flow, dealt }
}

it.each<[number, [number, number], string[]]>([
  [7, [900, 100], ['0 2 4 6', '1 3 5']],
  [8, [900, 100], ['0 2 4 6', '1 3 5 7']],
  [8, [500, 500], ['0 2 4 6 7', '1 3 5']],
])('deals %i rows into columns of heights %o', async (count, heights, expected) => {
  const { dealt } = mountFlow(count, heights)
  await vi.advanceTimersByTimeAsync(100)
  expect(dealt()).toEqual(expected)
})

it('places every row once when a page arrives during a measurement, and redraws no placed card', async () => {
  const { flow, dealt } = mountFlow(8, [900, 100])
  await vi.advanceTimersByTimeAsync(50)
  const card = flow.getComponent({ name: 'WaterfallsFlowItem' }).vm.$
  const drawn = card.subTree
  await flow.setProps({ wfList: ROWS })
  await vi.advanceTimersByTimeAsync(100)
  expect(dealt()).toEqual(['0 2 4 6 8 10', '1 3 5 7 9 11'])
  expect(card.subTree).toBe(drawn)
})

it('keeps a tap on the cart button from the card, unless the button is only an icon', async () => {
  const added = vi.fn()
  $eventHub.$on('onCartAddChange', added)
  const { flow } = mountFlow(1)
  await flow.get('.cart').trigger('click')
  expect(flow.emitted('itemTap')).toBeUndefined()
  await flow.setProps({ goDetail: 'goDetail' })
  await flow.get('.cart').trigger('click')
  expect(flow.emitted('itemTap')).toEqual([[ROWS[0]]])
  expect(added.mock.calls).toEqual([[ROWS[0]]])
})
