/*
 * Checks which date or terms a coupon's tag shows, and what its footer offers.
 */
import { expect, it } from 'vitest'
import type { Coupon } from '@/api/marketing/coupon'
import { footerOf, validityTag } from './couponFacts'

const issue: Coupon = { id: 1, coupon_type: 1, coupon_price: '5.00', use_min_price: '0.00' }
const spent = { id: 7, status: '已使用', end_time: '01/07' }
const held = [
  spent,
  { id: 8, status: '未使用', end_time: '01/08' },
  { id: 9, status: '未使用', end_time: '01/09' },
]

// Copy 7 is spent, so asking for it falls to 8, the first unused one. A `coupon_time` of '0'
// counts as no term in days.
it.each<[Partial<Coupon>, number, string]>([
  [{ used: held, coupon_time: 7 }, 9, '有效期至：01/09'],
  [{ used: held }, 7, '有效期至：01/08'],
  [{ used: [spent], coupon_time: 7 }, 7, '领取后7天内有效'],
  [{ coupon_time: '0', end_use_time: '12/31' }, 0, '有效期至：12/31'],
])('tags %j for the copy %i', (fields, usedId, tag) =>
  expect(validityTag({ ...issue, ...fields }, usedId)).toBe(tag),
)

// One spent copy against a `quantity_count` of 1 leaves nothing to receive, unless `is_claimed` is
// on; against 2 it does.
it.each<[Partial<Coupon>, string, string]>([
  [{ used: held, quantity_count: 3 }, 'user', 'use'],
  [{ used: [], quantity_count: 1 }, '', 'receive'],
  [{ used: [spent], quantity_count: 1, is_claimed: 1 }, '', 'receive'],
  [{ used: [spent], quantity_count: 2 }, 'user', 'empty'],
  [{ used: [spent], quantity_count: '1', is_claimed: 0 }, '', 'none'],
])('gives %j, opened from "%s", the footer %s', (fields, from, footer) =>
  expect(footerOf({ ...issue, ...fields }, from)).toBe(footer),
)
