import IconPoints from '~icons/ri/copper-coin-line'
import IconCoupon from '~icons/ri/coupon-3-line'
import IconMember from '~icons/ri/vip-crown-2-line'
import IconLevel from '~icons/ri/vip-diamond-line'
import IconBalance from '~icons/ri/wallet-3-line'
import { MAY } from '../permissions'

export const SHEET_ENTRIES = [
  { action: 'points', text: '修改积分', auth: MAY.points, icon: IconPoints },
  { action: 'balance', text: '修改余额', auth: MAY.balance, icon: IconBalance },
  { action: 'level', text: '修改等级', auth: MAY.level, icon: IconLevel },
  { action: 'member', text: '赠送会员', auth: MAY.member, icon: IconMember },
  { action: 'coupon', text: '赠送优惠券', auth: MAY.coupon, icon: IconCoupon },
] as const

export type SheetAction = (typeof SHEET_ENTRIES)[number]['action']
