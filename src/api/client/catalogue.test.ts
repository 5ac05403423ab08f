/*
 * Pins the method, path, query and body that API functions from several modules put on the wire.
 * The real request client runs, and only `sendHttp` is replaced, so encoding, defaults and the
 * login check are covered too. `sentBy` makes a call and reads back the last request sent, which
 * is why calls are awaited one by one.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getCityList, getGeoAddress } from '@/api/account/address'
import { addCollect, delCollect } from '@/api/account/collect'
import { getNewArticles } from '@/api/content/article'
import { getHotProducts } from '@/api/goods'
import { getCategoryList } from '@/api/goods/category'
import { receiveCoupon } from '@/api/marketing/coupon'
import { getLotteryInfo } from '@/api/marketing/lottery'
import { getAgentLevelTaskList, getAgentUserList } from '@/api/partners/distribution'
import { delCartItems, getCartCount, setCartItemNum } from '@/api/trade/cart'
import { getOrderExpress } from '@/api/trade/order'
import { sendHttp } from '@/platform/network'
import { storage } from '@/platform/storage'
import { connectLogin } from './request'
import { staffCalls } from '@/api/staff'
import { getErpConfig } from '@/api/staff/orders'
import { verifyOrderCode } from '@/api/staff/writeOff'

// `clearAllMocks` in `beforeEach` empties the recorded calls but keeps this answer, so a call
// after it still gets a status of 200.
vi.mock('@/platform/network', () => ({ sendHttp: vi.fn(async () => '{"status":200,"msg":"ok"}') }))

const signIn = (token: string) => connectLogin({ token: () => token, isQuiet: () => true, goLoginPage() {} })
/**
 * The argument picks the `store/` or `admin/` prefix for most paths below, but the two remark
 * calls go to `admin/` even from `store`.
 */
const [store, admin] = [staffCalls(0), staffCalls(1)]
const remark = { order_id: 'A1', remark: '加急' }

/**
 * Strips the fixed start of the address, so a row can state "GET cart/count?numType=0". A GET has
 * no body, and its second item stays undefined.
 */
async function sentBy(call: () => Promise<unknown>) {
  await call()
  const [{ method, url, body }] = vi.mocked(sendHttp).mock.lastCall!
  return [`${method} ${url.replace('https://shop.test/api/', '')}`, body && JSON.parse(body)]
}

beforeEach(() => {
  vi.clearAllMocks()
  signIn('token')
})

// Rows without a third item expect no body. Values with reserved signs must arrive encoded:
// '1&uid=2' becomes `1%26uid%3D2`, and so cannot add a `uid` parameter of its own. The paired
// staff rows differ on purpose: `getDeliveryInfo` sends the id for `admin` only,
// `getProductCategory` sends `relation_id` for `store` only.
it.each<[string, () => Promise<unknown>, object?]>([
  ['GET product/hot?page=1&limit=4', () => getHotProducts()],
  ['GET product/hot?page=2&limit=10', () => getHotProducts(2, 10)],
  ['POST collect/add', () => addCollect([3, 5]), { id: [3, 5], category: 'product' }],
  ['POST collect/del', () => delCollect('3,5', 'video'), { id: '3,5', category: 'video' }],
  ['GET cart/count?numType=0', () => getCartCount()],
  ['POST cart/num', () => setCartItemNum(3, 2), { id: 3, number: 2, type: 1 }],
  ['POST cart/del', () => delCartItems([3, 5], 1), { ids: '3,5', store_id: 1 }],
  ['POST coupon/receive', () => receiveCoupon(4), { couponId: 4 }],
  ['GET order/express/A1', () => getOrderExpress('A1', 0)],
  ['GET order/express/A1', () => getOrderExpress('A1', '0')],
  ['GET order/express/A1/refund', () => getOrderExpress('A1', 'refund')],
  ['GET geoLbscoder?location=30.2,120.1', () => getGeoAddress({ long: 120.1, lat: 30.2 })],
  ['GET v2/cityList?address=a%2Fb', () => getCityList('a/b')],
  ['GET v2/agent/agent_user_list/0?page=2&limit=5', () => getAgentUserList(0, { page: 2, limit: 5 })],
  ['GET v2/agent/level_task_list?id=1%26uid%3D2', () => getAgentLevelTaskList('1&uid=2')],
  ['GET v2/lottery/info/3/8?order_id=5', () => getLotteryInfo(3, 8, { order_id: 5 })],
  ['GET v2/lottery/info/1', () => getLotteryInfo(1)],
  ['POST store/order/refund_agree/7', () => store.agreeRefund(7), {}],
  ['POST admin/order/refund_agree/7', () => admin.agreeRefund(7), {}],
  ['POST admin/order/remark', () => store.setOrderRemark(remark), remark],
  ['POST admin/refund_order/remark', () => store.setRefundRemark(remark), remark],
  ['GET admin/order/delivery_info?id=7', () => admin.getDeliveryInfo({ id: 7 })],
  ['GET store/order/delivery_info', () => store.getDeliveryInfo({ id: 7 })],
  ['GET admin/product/category', () => admin.getProductCategory({ relation_id: 2 })],
  ['GET store/product/category?relation_id=2', () => store.getProductCategory({ relation_id: 2 })],
  ['POST admin/order/order_verific', () => verifyOrderCode('0012', 4), { code: '0012', auth: 4 }],
])('sends %s', async (request, call, body = undefined) => {
  expect(await sentBy(call)).toEqual([request, body])
})

// The first call relies on no store being saved yet. The second must see the new value, so the id
// has to be read at each call and not once at import.
it('asks for the categories of the store that is entered at that moment', async () => {
  expect(await sentBy(getCategoryList)).toContain('GET category?store_id=')
  storage.set('user_store_id', 2)
  expect(await sentBy(getCategoryList)).toContain('GET category?store_id=2')
})

it('sends neither articles nor staff calls without a login', async () => {
  signIn('')
  for (const call of [getNewArticles, getErpConfig, store.getUserGroups]) {
    await expect(call()).rejects.toMatchObject({ msg: '未登录' })
  }
  expect(sendHttp).not.toHaveBeenCalled()
})
