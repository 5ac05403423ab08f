/*
 * Serves the free membership card: one route reports the profile questions and the gift, the other
 * stores the answers, names the user's level and books the gift. Both read the same gift settings
 * of the shop, so what is shown is what gets paid. The level name written on activation is also
 * what blocks a second one.
 */
import type { ActivateField, activateLevel, getActivateInfo } from '@/api/wallet/memberCentre'
import { PROFILE_FIELDS, userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { COUPONS, grantCoupon, issueById } from '../../marketing/coupons/state'
import { book } from '../ledgers/state'

export const activationGift = defineState(() => ({
  ...{ level_integral_status: 1, level_money_status: 1, level_coupon_status: 1 },
  ...{ level_give_integral: 200, level_give_money: '5.00', level_give_coupon_price: 10 },
}))

/** The free card of the level system. Whoever has a level's name has activated it. */
export const activationRoutes = [
  get<typeof getActivateInfo>('user/level/activate_info', ({ shop }) => ({
    activate_info: PROFILE_FIELDS,
    activate_gift: activationGift(shop),
  })),

  post<typeof activateLevel>('user/level/activate', (call) => {
    const { shop, uid } = call
    const user = userById(shop, uid)
    // Comes before the first write, so a repeated call can't collect the gift twice.
    if (user.vip_name) refuse('您已激活会员卡')
    // Integer keys come out in ascending order, so answers sent under 0, 1, 2 are stored in that
    // order.
    const answers = Object.values(call.input<Record<number, ActivateField>>())
    user.extend_info = answers.map(({ info, value }) => ({ info, value }))
    user.vip_name = '银卡会员'

    const gift = activationGift(shop)
    if (gift.level_integral_status)
      book(shop, uid, 'points', gift.level_give_integral, { kind: 'gift', mark: '激活会员卡赠送积分' })
    if (gift.level_money_status)
      book(shop, uid, 'balance', gift.level_give_money, { kind: 'gift', mark: '激活会员卡赠送余额' })
    if (gift.level_coupon_status) grantCoupon(shop, uid, issueById(shop, COUPONS.gift))
  }),
]
