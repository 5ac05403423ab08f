/*
 * Rebuilds a designed menu in a fixed order of steps: drop entries, rename the rest, append the
 * app's own, then move the chat to the end. Paths are compared without their query, so an address
 * with parameters counts as the same page. The given menu and its entries are left unchanged, and
 * without a menu the result is null.
 */
import type { MenuDesign, MenuEntry } from '@/api/account/userCentre'
import { CHAT } from '@/services/customerService'
import { listOf } from '@/utils/values'

const DROPPED_PATHS = [
  '/pages/activity/bargain/index',
  '/pages/mine/user_money/index',
  '/pages/member/vip_paid/index',
  '/pages/mine/user_card_list/index',
  '/pages/distribution/promoter_center/index',
  '/pages/merchant/user_vip/index',
  '/pages/merchant/shop_center/index',
]

const DROPPED_NAMES = ['砍价记录', '我的余额', '付费会员', '我的卡包', '我的推广', '我的等级']

/**
 * Only the fields given here replace the designed ones, so 积分兑换 gets a new name but keeps its
 * address.
 */
const RENAMED = new Map<string, Partial<MenuEntry>>([
  ['中奖记录', { name: '大转盘', url: '/pages/trade/lottery/wheel/index' }],
  ['积分兑换', { name: '积分商城' }],
])

/** Every user gets these; the store pages decide on entry who may use them. */
const APPENDED: MenuEntry[] = [
  { name: '门店中心', pic: '/uploads/system/store.png', url: '/pages/distribution/center/index' },
  {
    name: '进货专区',
    pic: '/uploads/system/agent_self_order.png',
    url: '/pages/distribution/report_zone/index',
  },
  { name: '直播专区', pic: '/uploads/system/short_video.png', url: '/pages/recommend/live_list/index' },
  { name: '活动专区', pic: '/uploads/system/goumai.png', url: '/pages/train/index' },
  { name: 'AI 工具', pic: '/uploads/system/ai_tools.png', url: '/pages/ai/index' },
]

const pathOf = ({ url }: MenuEntry) => String(url ?? '').replace(/\?.*/, '')

/** The designed menu as the app shows it: without retired entries, with its own, and the chat last. */
export function serviceMenu(menu: MenuDesign | null): MenuDesign | null {
  if (!menu) return null
  // Dropping comes before renaming, so both name tables are matched against the designed names.
  // Empty entries go too, before their fields are read.
  const designed = listOf(menu.list)
    .filter((entry) => entry && !DROPPED_PATHS.includes(pathOf(entry)) && !DROPPED_NAMES.includes(entry.name))
    .map((entry) => ({ ...entry, ...RENAMED.get(entry.name) }))
  const paths = designed.map(pathOf)
  const list = [...designed, ...APPENDED.filter(({ url }) => !paths.includes(url))]
  // The designed entries lead the list, so a position in `paths` is the same position in `list`.
  // The splice removes the chat before the push adds it again, so it is moved and not doubled.
  if (paths.includes(CHAT)) list.push(...list.splice(paths.indexOf(CHAT), 1))
  return { ...menu, list }
}
