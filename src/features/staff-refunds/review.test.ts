/*
 * Runs one table of kind and stage pairs through the two texts and the buttons, so that all three
 * are checked against the same record.
 */
import { expect, it } from 'vitest'
import { kindText, reviewButtons, stageText } from './review'

it.each([
  [1, 0, '仅退款', '待审核', ['reviewRefund']],
  ['2', '0', '退货退款', '待审核', ['reviewReturn']],
  [3, 0, '退货退款', '待审核', ['reviewReturn']],
  [4, 0, '', '待审核', []],
  [1, 2, '仅退款', '待审核', []],
  [2, 4, '退货退款', '待退货(快递)', ['receive']],
  [2, 5, '退货退款', '待退货(快递)', ['trace', 'receive']],
  [3, 5, '退货退款', '待退货(到店)', ['receive']],
  [1, 4, '仅退款', '待退货(到店)', ['receive']],
  [4, 5, '', '待退货(到店)', []],
  [2, 3, '退货退款', '已完成', []],
  [1, 6, '仅退款', '已完成', []],
  [1, undefined, '仅退款', '', []],
])('a request of kind %s at stage %s', (apply_type, refund_type, kind, stage, actions) => {
  const record = { apply_type, refund_type }
  expect([kindText(record), stageText(record)]).toEqual([kind, stage])
  // `remark` is added here for every row, so an empty list in the table still means one button.
  expect(reviewButtons(record).map(({ action }) => action)).toEqual(['remark', ...actions])
})
