/*
 * Mounts the coupon drawer and checks its texts, its events and its calls. The receiving request,
 * the toast, the login check and page opening are replaced, so a case sees what the component asks
 * of them. The held coupon is chosen with `openType` 1, and coupons are received with 0.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { receiveCoupon, type Coupon } from '@/api/marketing/coupon'
import { showToast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import CouponListWindow, { type CouponChoice } from './CouponListWindow.vue'

vi.mock('@/api/marketing/coupon', () => ({ receiveCoupon: vi.fn() }))
vi.mock('@/platform/feedback', async (original) => ({ ...(await original()), showToast: vi.fn() }))
vi.mock('@/services/login', () => ({ ensureLogin: () => true }))
vi.mock('@/platform/navigation', async (original) => ({ ...(await original()), openPage: vi.fn() }))

/**
 * The first coupon can still be received; the second counts as held through `unused`, the third
 * through `is_use`. Numbers come both bare and as strings, so the component must accept either.
 */
const list: Coupon[] = [
  {
    id: 1,
    title: '满减',
    coupon_type: '1',
    coupon_price: '10.00',
    use_min_price: '99.00',
    type: 0,
    coupon_time: 7,
  },
  {
    id: 2,
    cid: 20,
    title: '折扣',
    coupon_type: 2,
    coupon_price: '90.00',
    use_min_price: '0.00',
    type: '3',
    coupon_time: '0',
    end_time: '2030/01/01',
    unused: 1,
  },
  { id: 3, title: '已领', coupon_type: 1, coupon_price: 5, use_min_price: 0, is_use: true },
]
const open = (openType: 0 | 1, coupon: CouponChoice) =>
  mount(CouponListWindow, { props: { openType, coupon: { coupon: true, list, ...coupon } } })

// `ensureLogin` is a plain function, so the reset leaves it answering true.
beforeEach(() => void vi.resetAllMocks())

it('words amounts, discounts, thresholds, validity and scope', () => {
  const [amount, discount] = open(1, {})
    .findAll('article')
    .map((ticket) => ticket.text())
  expect(amount).toMatch(/￥10满99\.00元可用.*领取后7天内可用.*通用券/)
  expect(discount).toMatch(/9 折无门槛券折扣2030\/01\/01.*品牌券/)
})

it('chooses a held coupon by its own index, and opens the details from the card alone', async () => {
  const drawer = open(1, {})
  await drawer.findAll('[role=checkbox]')[1]!.trigger('click')
  expect(drawer.emitted('ChangCoupons')).toEqual([[1]])
  expect(openPage).not.toHaveBeenCalled()
  // The details open with `cid` 20, not with the row's own id 2.
  await drawer.findAll('article')[1]!.trigger('click')
  expect(openPage).toHaveBeenCalledWith('/pages/activity/coupon_details/index', { id: 20 })
})

it('receives only a coupon not yet held, once, and reports only success', async () => {
  // Counts 2 and 1 at scopes 0 and 3 give tabs; '0' and 0 give none.
  const drawer = open(0, { count: [2, '0', 0, 1], type: 0 })
  expect(drawer.findAll('[role=tab]').map((tab) => tab.text())).toEqual(['通用券', '品牌券'])
  const [fresh, ...held] = drawer.findAll('article button')
  for (const button of held) await button.trigger('click')
  expect(drawer.emitted('ChangCoupons')).toEqual([[0], [0]])

  vi.mocked(receiveCoupon).mockRejectedValueOnce('已领完')
  await fresh!.trigger('click')
  await flushPromises()
  expect(showToast).toHaveBeenLastCalledWith({ title: '已领完' })
  expect(drawer.emitted('ChangCouponsUseState')).toBeUndefined()

  // Two clicks before the first reply make one request: the second `[1]` below is theirs, the
  // first is the rejected try.
  await Promise.all([fresh!.trigger('click'), fresh!.trigger('click')])
  await flushPromises()
  expect(vi.mocked(receiveCoupon).mock.calls).toEqual([[1], [1]])
  expect(drawer.emitted('ChangCouponsUseState')).toEqual([[0]])
  expect(openPage).not.toHaveBeenCalled()
})
