import { expect, it } from 'vitest'
import { asSent, money, moneySum } from './amounts'
import { batchOutcome } from './batchOutcome'
import { reportStatus } from './reportStatus'
import { badgesOf } from './todoCounts'

it.each([
  [12345.6, '12,345.60'],
  ['1,234,567.5', '1,234,567.50'],
  ['1000.005', '1,000.01'],
  [-1000.005, '-1,000.01'],
  ['-0.001', '0.00'],
  [' 88.5元', '88.50'],
  ['¥88', '0.00'],
  [null, '0.00'],
])('writes the amount %j as %s', (amount, text) => expect(money(amount)).toBe(text))

it('adds to the cent, and takes a 0 for an amount that was sent', () => {
  expect(moneySum(['1,200.00', 800, '0.1', 0.2, '0.005', 'n/a'])).toBe('2,000.31')
  expect([asSent(0, '5'), asSent('', null, '1,200.5'), asSent()]).toEqual(['0', '1,200.5', '0.00'])
})

it.each([
  [{ report_status: '1' }, 'warning', ['canRefund']],
  [{ report_status: 1, refund_state: 'pending' }, 'warning', []],
  [{ report_status: 3, delivery_id: 'QH1' }, 'theme', ['canRefund']],
  [{ report_status: 4, delivery_id: 'QH1' }, 'theme', ['canTake', 'hasLogistics']],
  [{ report_status: 8, delivery_id: 'QH1' }, 'theme', ['canRefund', 'hasLogistics']],
  [{ report_status: 8, refund_state: 'rejected' }, 'theme', []],
  [{ report_status: 7, delivery_id: 'QH1' }, 'ended', []],
  [{ report_status: 9 }, 'neutral', []],
])('an order with %j is %s and offers %j', (order, expectedTone, offers) => {
  const { tone, ...actions } = reportStatus(order)
  const offered = Object.entries(actions).flatMap(([action, isOffered]) => (isOffered ? action : []))
  expect([tone, offered]).toEqual([expectedTone, offers])
})

it('adds waiting counts that came as text, and leaves rejections out of the badges', () => {
  const todo = { receive: '3', purchase: '2', reject: 9, flow: 1, refund: 'x' }
  expect(badgesOf(todo)).toEqual({ collect: 5, flow: 1, mine: 0 })
})

it('names the failed orders of a batch by their numbers, or else by their ids', () => {
  const failList = [{ order_id: '7', message: '已取消' }, { order_id: 99 }]
  expect(batchOutcome({ success: '1', fail: '2', failList }, [{ id: 7, order_no: 'A7' }])).toEqual({
    success: 1,
    fail: 2,
    failList: [{ orderNo: 'A7', message: '已取消' }, { orderNo: '订单 #99' }],
  })
})
