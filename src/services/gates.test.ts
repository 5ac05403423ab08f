/*
 * Checks whom `requireSpreadRight` lets in and where it sends the others. The mocked navigation
 * and login calls append to one list, `app.moves`, so an empty list proves that the user was left
 * where they were. `checkLogin` and `getUserInfo` supply the login state and the server's answer.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Page } from '@/platform/navigation'
import { goShopApply, requireSpreadRight } from './gates'

const app = vi.hoisted(() => ({
  pageStack: { value: [] as string[] },
  moves: [] as string[],
  checkLogin: vi.fn(),
  getUserInfo: vi.fn(),
}))
vi.mock('@/api/account/user', () => ({ getUserInfo: app.getUserInfo }))
vi.mock('./login', () => ({ checkLogin: app.checkLogin, goLoginPage: () => app.moves.push('sign on') }))
vi.mock('@/platform/navigation', () => ({
  pageStack: app.pageStack,
  openPage: (url: string) => app.moves.push(`open ${url}`),
  replacePage: (url: string) => app.moves.push(`replace ${url}`),
  relaunch: (url: string) => app.moves.push(`relaunch ${url}`),
}))

const APPLY = '/pages/merchant/shop_apply/index'
let page: Page

beforeEach(() => {
  page = { isOnTop: true } as Page
  app.moves.length = 0
  // Two empty slots are enough, as only the length is read: above 1 the page is replaced, at 1 the
  // app relaunches.
  app.pageStack.value.length = 2
  app.checkLogin.mockReturnValue(true)
  // Also forgets earlier calls, on which the check that the server was not asked depends.
  app.getUserInfo.mockReset()
})

it.each([
  [1, true],
  ['1', true],
  [2, false],
  [undefined, false],
])('lets can_spread %j through: %s', async (can_spread, allowed) => {
  app.getUserInfo.mockResolvedValue({ data: { can_spread } })
  expect(await requireSpreadRight('AI 算力', page)).toBe(allowed)
  expect(app.moves).toEqual(allowed ? [] : [`replace ${APPLY}?entry=AI%20%E7%AE%97%E5%8A%9B`])
})

it('stays shut when the server refuses the question, and relaunches from the only page', async () => {
  app.pageStack.value.length = 1
  // A bare text has to count as the server's answer, or the call would reject instead of
  // redirecting.
  app.getUserInfo.mockRejectedValue('服务繁忙')
  expect(await requireSpreadRight('', page)).toBe(false)
  expect(app.moves).toEqual([`relaunch ${APPLY}?entry=`])
})

it('keeps open for whoever had the right, when the question fails', async () => {
  // `hadRight` is looked at before `isUnanswered`, so a former right holds whether or not an
  // answer came.
  app.getUserInfo.mockRejectedValue({ msg: '请求失败', status: 1 })
  expect([await requireSpreadRight('', page, true), app.moves]).toEqual([true, []])
})

it('leaves alone the page that the user has moved on to', async () => {
  app.getUserInfo.mockResolvedValue({ data: { can_spread: 0 } })
  page = { isOnTop: false } as Page
  expect([await requireSpreadRight('', page), app.moves]).toEqual([false, []])
})

it('does not take an expired login for a missing right', async () => {
  // A login rejection returns false before the redirect, so `moves` stays empty.
  app.getUserInfo.mockRejectedValue({ status: 410001 })
  expect([await requireSpreadRight('', page), app.moves]).toEqual([false, []])
})

it('sends a visitor to sign on without asking the server', async () => {
  app.checkLogin.mockReturnValue(false)
  expect(await requireSpreadRight('分销中心', page)).toBe(false)
  expect(app.moves).toEqual(['sign on'])
  expect(app.getUserInfo).not.toHaveBeenCalled()
})

it('opens the application without a query when no entry is named', () => {
  goShopApply()
  expect(app.moves).toEqual([`open ${APPLY}`])
})
