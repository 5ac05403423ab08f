import { expect, test } from 'vitest'
import type { UpgradeLevel } from '@/api/partners/distribution'
import { designatedGoods, isPackItem, mainButton, noticeOf, standingOf } from './storeOpening'

test.each([
  [false, { is_store_owner: 1 }, true, '购买指定商品', 'signOn'],
  [true, { grade_grade: '3', store_apply_status: 0 }, false, '进入门店中心', 'storeCentre'],
  [true, { grade_grade: 2, is_store_owner: '1' }, false, '进入门店中心', 'storeCentre'],
  [true, { grade_grade: 2, store_apply_status: '0' }, true, '查看审核进度', 'progress'],
  [true, { grade_grade: 2, store_apply_status: 2 }, false, '重新提交开店资料', 'resubmit'],
  [true, { store_apply_status: '2' }, true, '重新提交开店资料', 'resubmit'],
  [true, { store_apply_status: 2 }, false, '重新提交开店资料', 'resubmit'],
  [true, { grade_grade: '2' }, true, '提交开店资料', 'form'],
  [true, { store_apply_status: '' }, true, '提交资料审核', 'form'],
  [true, {}, false, '购买指定商品', 'buy'],
])('signed in %s, %o, bought %s: "%s" leads to %s', (isLogin, user, bought, label, step) => {
  expect(mainButton(isLogin, standingOf(user, bought))).toEqual({ label, step })
})

test('the notice is for those who hold the level and are not under review', () => {
  const notice = (user: object) =>
    noticeOf(standingOf({ grade_grade: 2, grade_name: '创业团长', ...user }, false))
  expect([notice({ store_apply_status: 0 }), notice({ grade_grade: 1 })]).toEqual([null, null])
  expect(notice({ store_apply_status: 2, store_apply_msg: '照片模糊' })?.line).toBe('驳回原因：照片模糊')
  expect(notice({ store_apply_status: 2 })).toEqual({
    title: '上次资料被驳回，可重新提交',
    line: '创业团长身份已生效，提交店铺资料经平台审核后即可收单、进货。',
  })
})

test.each([
  ['85.00', '85 折'],
  ['0.00', ''],
  [100, ''],
  [undefined, ''],
])('a discount of %s reads "%s"', (grade_discount, text) => {
  expect(standingOf({ grade_discount }, false).discountText).toBe(text)
})

test.each([
  [{ price: '499.99', store_name: '礼盒' }, false],
  [{ price: '500.00', store_name: '礼盒' }, true],
  [{ price: '1', store_name: '开店资格' }, true],
  [{ store_name: '创业礼包' }, true],
  [{}, false],
])('%o is a pack: %s', (item, isPack) => expect(isPackItem(item)).toBe(isPack))

test('the designated goods are those of grade 2, or else of the first level', () => {
  const idsOf = (...grades: unknown[]) =>
    designatedGoods(grades.map((grade, id) => ({ grade, goods: [{ id }] }) as UpgradeLevel)).map(
      ({ id }) => id,
    )
  expect([idsOf(1, '2', 2), idsOf(3, 4), idsOf()]).toEqual([[1], [0], []])
})
