import { openPage, type PageUrl } from '@/platform/navigation'

const TARGETS = {
  level: '/pages/merchant/user_distribution_level/index',
  withdraw: '/pages/mine/user_cash/index',
  withdrawals: '/pages/mine/user_withdrawal/index',
  commission: '/pages/distribution/user_spread_money/index?type=1',
  team: '/pages/distribution/promoter_list/index',
  poster: '/pages/distribution/user_spread_code/index',
  explanation: '/pages/distribution/user_distribution_info/index',
} satisfies Record<string, PageUrl>

export type Target = keyof typeof TARGETS

export const jumbPath = (target: Target): boolean => openPage(TARGETS[target])
