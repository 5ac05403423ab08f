import type { UserInfo } from '@/api/account/user'
import { HOME } from '@/platform/navigation'
import { CHAT } from '@/services/customerService'
import { toNumber } from '@/utils/values'

/** What a signed-in user's tap on a link comes to. */
export type LinkOutcome =
  { toast: string } | { open: string } | { relaunch: string } | { show: 'chat' | 'staffCode' }

const DISTRIBUTOR_APPLY = '/pages/distribution/distributor/apply'
const WRITE_OFF_NAMES = ['订单核销', '核销']
const RELAUNCHED = ['/pages/goods_cate/goods_cate', '/pages/train/index', '/pages/user/index', HOME]

/** For the links of a design. The first rule that matches wins. */
export function menuOutcome(url: string, name: string, user: Partial<UserInfo>): LinkOutcome {
  if (url.includes('@APPID=')) return { toast: 'h5与app端不支持跳转外部小程序' }
  if (url === CHAT) return { show: 'chat' }
  if (url.includes('http')) return { open: `/pages/member/web_view/index?url=${encodeURIComponent(url)}` }
  if (WRITE_OFF_NAMES.includes(name)) return { open: '/pages/merchant/redpacket_writeoff/index' }
  if (url === '/pages/store_spread/index') return { show: 'staffCode' }
  if (url === DISTRIBUTOR_APPLY && toNumber(user.promoter_status) !== -1)
    return { open: '/pages/merchant/agent/state' }
  return RELAUNCHED.includes(url) ? { relaunch: url } : { open: url }
}

/** For the fixed targets of the header and the order block. */
export function fixedOutcome(url: string, user: Partial<UserInfo>): LinkOutcome {
  if (url === '/pages/member/vip_grade_active/index') return { toast: '等级达标后需申请审核，无需激活' }
  if (url === '/pages/merchant/user_vip/index' && !toNumber(user.member_func_status))
    return { toast: '会员卡功能暂未开启' }
  return { open: url }
}
