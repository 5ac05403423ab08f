import type { getDiyUserInfo } from '@/api/content/diy'
import type { detectUserLevel, MemberLevel } from '@/api/partners/levels'
import type { getUserLevelInfo } from '@/api/wallet/membership'
import { get } from '../../core/routes'
import { STORE_LEVELS } from '../../partners/applications/ladder'
import { upgradeOf } from '../../partners/applications/upgrade'
import { userRecord } from './record'
import { userById, type User } from './state'

/** The cards that shopping earns. `exp_num` is the experience with which one begins. */
export const CARDS = [
  { name: '银卡会员', exp_num: 500 },
  { name: '金卡会员', exp_num: 2000 },
  { name: '钻石会员', exp_num: 8000 },
]

/** Every card holder stands on the lowest rung; the store levels follow. */
const LADDER: MemberLevel[] = [
  { id: 1, grade: 1, name: '会员', discount: 100, color: '#5F7391' },
  ...STORE_LEVELS.map(({ id, grade, name, discount, color, targets }) => ({
    ...{ id, grade, name, discount, color },
    condition_text: targets
      ? `月进货满 ${targets.amount / 10_000} 万元，且订单满 ${targets.orders} 单`
      : '购买指定商品并通过审核',
  })),
]

const levelOf = (user: User) =>
  LADDER.find(({ grade }) => grade === (Number(user.grade_grade) || (user.vip_name ? 1 : 0)))

export const levelRoutes = [
  // Levels only change by a review here, so there is nothing to detect.
  get<typeof detectUserLevel>('user/level/detection', () => null),

  get<typeof getUserLevelInfo>('user/level/info', ({ shop, visitor }) => {
    if (!visitor) return { level_info: [], level_list: LADDER }
    const user = userById(shop, visitor)
    const current = levelOf(user)
    const upgrade = { ...upgradeOf(shop, user), current: current ?? { name: '普通用户' } }
    return { level_info: current ?? [], level_list: LADDER, upgrade }
  }),

  get<typeof getDiyUserInfo>('diy/user_info', ({ shop, uid }) => {
    const user = userById(shop, uid)
    const { avatar, nickname, phone, is_money_level, vip_name, integral, now_money } = user
    const { couponCount, collectCount, visit_num } = userRecord(shop, uid)
    const level = CARDS.findIndex(({ name }) => name === vip_name) + 1
    return {
      avatar,
      nickname,
      phone,
      is_money_level,
      level,
      vip_name,
      // Each point earned is a point of experience.
      exp: integral.toFixed(2),
      next_exp: CARDS[level]?.exp_num,
      integral,
      now_money,
      coupon_num: couponCount,
      collectCount,
      visit_num,
    }
  }),
]
