/*
 * Runs designed menus through `serviceMenu` and compares the names that remain, in order. It
 * covers dropped, renamed and appended entries, the place of the chat, and a menu that has no
 * list.
 */
import { expect, test } from 'vitest'
import type { MenuEntry } from '@/api/account/userCentre'
import { CHAT } from '@/services/customerService'
import { serviceMenu } from './serviceMenu'

const OWN = ['门店中心', '进货专区', '直播专区', '活动专区', 'AI 工具']

const shown = (list?: MenuEntry[]) => serviceMenu({ is_show: 1, style: 1, list })?.list ?? []

// In the first row 我的余额 goes by its name although its path is allowed, and 钱包 goes by its path
// although a query follows it. In the second, the designed AI page keeps its own name and place,
// so only the first four appended entries follow.
test.each<[string, Record<string, string>, string[]]>([
  [
    'drops by name and by path',
    { 我的余额: '/pages/cart/index', 钱包: '/pages/mine/user_money/index?a=1' },
    OWN,
  ],
  ['appends no path twice', { 助手: '/pages/ai/index?from=menu' }, ['助手', ...OWN.slice(0, 4)]],
  ['moves only the first chat last', { 客服: `${CHAT}?a=1`, 售后: CHAT }, ['售后', ...OWN, '客服']],
])('%s', (_, entries, names) => {
  const list = Object.entries(entries).map(([name, url]) => ({ name, url }))
  expect(shown(list).map(({ name }) => name)).toEqual(names)
})

test('renames without touching the design, and needs no list', () => {
  const list = [
    { name: '中奖记录', url: '/old' },
    { name: '积分兑换', url: '/points' },
  ]
  expect(shown(list).slice(0, 2)).toEqual([
    { name: '大转盘', url: '/pages/trade/lottery/wheel/index' },
    { name: '积分商城', url: '/points' },
  ])
  // The renamed entry must be a copy, because the caller still holds the design.
  expect(list[0]?.name).toBe('中奖记录')
  expect(shown().map(({ name }) => name)).toEqual(OWN)
})
