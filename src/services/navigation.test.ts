/*
 * Drives the real page stack, installed with the app's routes, and reads the outcome as the list
 * of its addresses. Links, the follow-ups of a toast and the sign-on page are thus checked by what
 * they leave on the stack. Fake timers hold back the delayed moves until a test lets them run,
 * which leaves room for a user who moves on first.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { routes } from '@/app/routes'
import { toast } from '@/platform/feedback/state'
import {
  goBack,
  HOME,
  installRoutes,
  openPage,
  pageStack,
  relaunch,
  topPage,
  type PageUrl,
} from '@/platform/navigation'
import { PAGE } from '@/platform/navigation/page'
import { $Cache } from '@/utils/cache'
import { back, JumpPath } from './links'
import { goLoginPage, LOGIN_PAGE } from './login'
import { Tips, useTipAndLeave, type FollowUp } from './tips'

const CART = '/pages/cart/index'
const ORDERS = '/pages/trade/order_list/index'
const BINDING = '/pages/mine/binding_phone/index'
const USER = '/pages/user/index'
const urls = () => pageStack.value.map(({ url }) => url)

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  installRoutes(routes)
  // The stack lives in its module and outlasts a test, so this and the next line bring it back to
  // [HOME, CART].
  relaunch(HOME)
  openPage(CART)
})

test('an unknown route, or a tab pushed as a page, leaves the stack as it was', () => {
  expect([relaunch('/pages/store/list/index' as PageUrl), openPage(USER)]).toEqual([false, false])
  expect(urls()).toEqual([HOME, CART])
})

test('a query is encoded once and decoded once, and its last duplicate counts', () => {
  // The `spid` of the object comes after the one in the address, so '2' wins; the `%20` in the
  // title stays literal.
  openPage(`${ORDERS}?spid=1`, { title: '满100&减%20#+', spid: 2 })
  expect(topPage.value?.query).toEqual({ title: '满100&减%20#+', spid: '2' })
})

// `%61` is an encoded `a`, so that key reads `authKey` and is dropped, while `%26` stays encoded
// lest it split the query.
test.each([
  ['pages/trade/order_list/index?status=1', [HOME, CART, `${ORDERS}?status=1`]],
  [USER, [USER]],
  [
    'https://a.test/?b=1&c',
    [HOME, CART, '/pages/member/web_view/index?url=https%3A%2F%2Fa.test%2F%3Fb%3D1%26c'],
  ],
  [`${BINDING}?a=%26&%61uthKey=k#`, [HOME, CART, `${BINDING}?a=%26`]],
  ['javascript:alert(1)', [HOME, CART]],
  ['/pages/store_list/index', [HOME, CART]],
  ['', [HOME, CART]],
])('the designed link %j', (link, stack) => {
  JumpPath(link)
  expect(urls()).toEqual(stack)
})

test.each([
  [undefined, [HOME]],
  ['https://elsewhere.test', [HOME]],
  [`${USER}?tab=1`, [`${USER}?tab=1`]],
  [ORDERS, [CART, ORDERS]],
])('back from the only page with the fallback %s', (fallback, stack) => {
  relaunch(CART)
  back(fallback)
  expect(urls()).toEqual(stack)
})

describe('Tips', () => {
  // Here `tab` 1 opens a tab, 3 goes back, 4 clears the stack for the address and 5 replaces just
  // the top page.
  test.each<[FollowUp, string[]]>([
    [ORDERS, [HOME, CART, ORDERS]],
    [{ tab: 1, url: USER }, [USER]],
    [{ tab: 3 }, [HOME]],
    [{ tab: 4, url: ORDERS }, [ORDERS]],
    [{ tab: 5, url: ORDERS }, [HOME, ORDERS]],
  ])('follows up with %j', async (followUp, stack) => {
    void Tips({ title: { msg: '已提交' } }, followUp)
    expect([toast.value?.title, urls()]).toEqual(['已提交', [HOME, CART]])
    await vi.runAllTimersAsync()
    expect(urls()).toEqual(stack)
  })

  test('does not close another page when the reply arrives after its own was left', async () => {
    // Supplies CART as the page that the tip belongs to; outside a component, injection needs this
    // app context.
    const pageTips = createApp({}).provide(PAGE, topPage.value!).runWithContext(useTipAndLeave)
    goBack()
    openPage(ORDERS)
    void pageTips('已提交', { tab: 3 })
    await vi.runAllTimersAsync()
    expect(urls()).toEqual([HOME, ORDERS])
  })

  test('does not go back from a page that the user has moved on to, nor from the sign-on page', async () => {
    void Tips('失败', { tab: 3 })
    goLoginPage()
    void Tips({ status: 410000, msg: '请登录' }, { tab: 3 })
    await vi.runAllTimersAsync()
    expect(urls()).toEqual([HOME, CART, LOGIN_PAGE])
  })
})

test('one sign-on page opens for many callers, and backing out of it holds until the next tap', () => {
  goLoginPage()
  vi.advanceTimersByTime(5000)
  goLoginPage()
  // The second call changes nothing, so the return address is still CART.
  expect([urls(), $Cache.get('login_back_url')]).toEqual([[HOME, CART, LOGIN_PAGE], CART])
  goBack()
  goLoginPage()
  expect([urls(), $Cache.get('login_back_url')]).toEqual([[HOME, CART], undefined])
  // The click is the next tap, which clears `declinedOn` and lets sign-on open again.
  document.body.click()
  goLoginPage()
  expect(urls()).toEqual([HOME, CART, LOGIN_PAGE])
})
