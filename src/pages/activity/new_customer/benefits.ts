import type { NewcomerInfo } from '@/api/marketing/newcomer'
import { openPage, type PageUrl } from '@/platform/navigation'
import { ensureLogin } from '@/services/login'
import { $h, isPositive } from '@/utils/money'
import { isOn } from '@/utils/values'

/** Every link out of the page needs a login. */
export const goPage = (url: PageUrl) => ensureLogin() && openPage(url)

/** The lines of "新人福利" that the shop offers. */
export const benefitsOf = (info: NewcomerInfo) =>
  [
    {
      offered: isPositive(info.register_give_integral),
      icon: 'newcomer/integral_icon.png',
      title: '新人赠送积分',
      text: `新人即可获得${info.register_give_integral}积分`,
      url: '/pages/mine/user_integral/index' as const,
    },
    {
      offered: isPositive(info.register_give_money),
      icon: 'newcomer/money_icon.png',
      title: '新人赠送余额',
      text: `新人即可获得${info.register_give_money}余额`,
      url: '/pages/mine/user_money/index' as const,
    },
    {
      offered: isOn(info.first_order_status),
      icon: 'newcomer/coupon_icon.png',
      title: '新人下单享首单优惠',
      text: `首次下单享${$h.Div(info.first_order_discount, 10) || 10}折优惠哦～`,
      url: '/pages/trade/goods_list/index' as const,
    },
  ].filter(({ offered }) => offered)
