import { expect, test } from 'vitest'
import { detailActions, listActions } from './refundActions'

test.each([
  // refund_type, apply_type, is_cancel, is_again_apply, list, details
  [0, 1, 0, 1, 'withdraw', 'withdraw'],
  ['2', '2', true, 0, 'withdraw', ''],
  [3, 2, 0, 0, '', ''],
  [3, 2, false, true, 'reapply', 'reapply'],
  [3, 2, 1, 1, 'reapply', ''],
  ['4', '2', 0, 0, 'withdraw sendBack', 'withdraw sendBack'],
  [4, 2, 1, 0, 'withdraw', ''],
  [4, 3, 0, 0, 'withdraw', 'withdraw'],
  [5, 2, 0, 0, 'withdraw trace', 'withdraw trace'],
  [5, 3, 0, 0, 'withdraw trace', 'withdraw'],
  [6, 1, 0, 0, '', 'delete'],
  [6, 2, 0, 0, '', 'delete trace'],
])(
  'stage %s, kind %s, withdrawn %s, again %s',
  (refund_type, apply_type, is_cancel, is_again_apply, list, details) => {
    const record = { refund_type, apply_type, is_cancel, is_again_apply }
    expect([listActions(record).join(' '), detailActions(record).join(' ')]).toEqual([list, details])
  },
)
