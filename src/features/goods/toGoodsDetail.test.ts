import { beforeEach, expect, it, vi } from 'vitest'
import { openPage, pageUrl } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { toGoodsDetail, type GoodsLink } from './toGoodsDetail'

vi.mock('@/services/tips')
vi.mock('@/platform/navigation', async (original) => ({ ...(await original()), openPage: vi.fn() }))
beforeEach(() => vi.clearAllMocks())

const ACTIVITY = '/pages/activity/goods_details/index'
const PLAIN = '/pages/goods_details/index?id=7&fromType=1'

it.each<[Partial<GoodsLink>, string, string?]>([
  [{ is_presale_product: 1, activity: { type: 1, id: 9 } }, `${ACTIVITY}?id=7&type=6`],
  [{ activity: { type: '1', id: 9, time: 4 } }, `${ACTIVITY}?id=9&type=1&time_id=4&status=1`],
  [{ activity: { type: 1, id: 9 } }, `${ACTIVITY}?id=9&type=1&time_id=&status=1`],
  [{ activity: { type: 3, id: 9 } }, `${ACTIVITY}?id=9&type=3`],
  [{ activity: { type: 2, id: 9 } }, PLAIN, '砍价活动已下线'],
  [{ activity: { type: 4, id: 9 } }, PLAIN],
  [{ activity: [] }, PLAIN],
])('%j opens %s', (row, address, toast) => {
  toGoodsDetail({ id: 7, ...row }, { fromType: 1 })
  expect(vi.mocked(openPage).mock.calls.map((call) => pageUrl(...call))).toEqual([address])
  expect(vi.mocked(Tips).mock.lastCall?.[0]).toBe(toast)
})
