/*
 * Checks the rules around a write-off: the status texts of a line, the quantities that are sent,
 * the choice of lines across taps and reloads, and the buttons of the success box. The lines come
 * from one helper that gives counts as text, so the conversion to numbers is tested along the way.
 * Its default for a line with none left is `is_writeoff` 1.
 */
import { expect, test } from 'vitest'
import type { WriteOffLine } from '@/api/staff/writeOff'
import { orderListButtons, orderPageButtons } from './successButtons'
import { useLineChoice } from './useLineChoice'
import { cardStatus, cartIdsOf, goodsStatus } from './writeOffLines'

/** A line of five, with its counts as text. */
const line = (cart_id: string, left: number, fields?: Partial<WriteOffLine>): WriteOffLine => ({
  ...{ cart_id, cart_info: null, cart_num: '5', write_times: '5' },
  ...{ surplus_num: String(left), write_surplus_times: String(left), is_writeoff: left ? 0 : 1 },
  ...fields,
})

// Goods count what is used: with 3 of 5 left they read 5 - 3 = 2. A card tells only none, part or
// all. With 0 left, the `is_writeoff` flag decides before any counting.
test.each([
  [5, '未核销', '未核销'],
  [3, '已核销2盒', '部分核销'],
  [0, '已核销', '已核销'],
])('with %i of five left, goods read %s and a card %s', (left, goods, card) => {
  expect([goodsStatus(line('a', left), '盒'), cardStatus(line('a', left))]).toEqual([goods, card])
})

test.each([
  ['more than is left', line('a', 3), 9, [3]],
  ['a fraction', line('a', 3), 2.5, [2]],
  ['nothing', line('a', 3), 0, []],
  ['no number', line('a', 3), NaN, []],
  ['a line that is written off', line('a', 3, { is_writeoff: 1 }), 1, []],
  ['a line whose uses are all reserved', line('a', 3, { surplus_num: 0 }), 1, []],
])('a write-off of %s sends whole quantities or no line', (_, loaded, surplus_num_input, sent) => {
  const cartIds = cartIdsOf([{ ...loaded, checked: true, surplus_num_input }])
  expect(cartIds.map(({ cart_num }) => cart_num)).toEqual(sent)
})

// Line b has nothing left, so select-all skips it and a tap on it changes nothing. Taking a out
// leaves only c; tapping a again puts it behind c in order of selection, but before c in the order
// of the list.
test.each([
  [false, ['a', 'c']],
  [true, ['c', 'a']],
])('select-all follows the open lines; in order of selection: %s', (inOrderOfSelection, sent) => {
  const choice = useLineChoice({ inOrderOfSelection })
  choice.take([line('a', 2), line('b', 0), line('c', 1)])
  const tap = (index: number) => choice.toggle(choice.lines[index]!)
  choice.selectAll(true)
  tap(0)
  tap(1)
  expect([choice.checked, choice.numChecked]).toEqual([false, 1])
  tap(0)
  expect([choice.checked, choice.cartIds.map(({ cart_id }) => cart_id)]).toEqual([true, sent])
})

test('the choice outlasts another load, except on lines of which something was used meanwhile', () => {
  const choice = useLineChoice()
  choice.take([line('a', 3), line('b', 3)])
  choice.selectAll(true)
  for (const each of choice.lines) each.surplus_num_input = 2
  // Line b fell from 3 to 1, so it loses its check and its input becomes 1, while a keeps both its
  // check and its 2.
  choice.renew([line('a', 3), line('b', 1)])
  expect([choice.checked, choice.cartIds]).toEqual([false, [{ cart_id: 'a', cart_num: 2 }]])
  expect(choice.lines.map((each) => each.surplus_num_input)).toEqual([2, 1])
})

test.each([
  ['one order, done', orderPageButtons(true, 1), ['知道了']],
  ['one order, open', orderPageButtons(false, 1), ['返回首页', '继续核销']],
  ['one of two, done', orderPageButtons(true, 2), ['返回首页', '核销其他订单']],
  ['one of two, open', orderPageButtons(false, 2), ['返回列表', '继续核销']],
  ['the list, open', orderListButtons(false, 'delivery'), ['返回列表', '继续核销']],
  ['the list, done', orderListButtons(true, ''), ['返回工作台', '核销其他订单']],
  ['a courier’s list, done', orderListButtons(true, 'delivery'), ['返回配送员', '核销其他订单']],
])('the success box of %s', (_, buttons, expected) => expect(buttons).toEqual(expected))
