import { expect, it } from 'vitest'
import { footerAction, isOpen, statusText } from './reservationRules'

it.each([
  [0, 1, '待服务', true, 'cancel'],
  ['0', 0, '待服务', true, undefined],
  [1, 1, '进行中', true, undefined],
  [2, 1, '已完成', false, undefined],
  ['-1', 0, '已取消', false, 'delete'],
  [-1, 1, '已取消', false, 'cancel'],
  [7, 1, '', false, undefined],
  ['', 1, '', false, undefined],
])('status %j with is_cancel_reservation %j', (status, is_cancel_reservation, ...expected) => {
  const reservation = { status, is_cancel_reservation }
  expect([statusText(reservation), isOpen(reservation), footerAction(reservation)]).toEqual(expected)
})
