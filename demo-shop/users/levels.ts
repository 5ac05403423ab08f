/*
 * Tells users their membership level and how far the next one is. A user's level is not stored as
 * a number but found by matching vip_name with the names in LEVELS, so renaming a level there
 * alone would leave its members without one.
 */
import type { getDiyUserInfo } from '@/api/diy'
import type { getUserLevelInfo } from '@/api/membership'
import { get } from '../core/routes'
import { userRecord } from './record'
import { userById, type User } from './state'

/** `exp_num` is the experience with which a level begins. */
const LEVELS = [
  { id: 1, grade: 1, name: '银卡会员', color: '#5F7391', exp_num: 500 },
  { id: 2, grade: 2, name: '金卡会员', color: '#B9822C', exp_num: 2000 },
  { id: 3, grade: 3, name: '钻石会员', color: '#7C5CE0', exp_num: 8000 },
]

const levelOf = (user: User) => LEVELS.find(({ name }) => name === user.vip_name)

/**
 * Works without a signed-in visitor: level_info is then an empty list, as it is for a user with no
 * level.
 */
export const levelRoutes = [
  get<typeof getUserLevelInfo>('user/level/info', ({ shop, visitor }) => ({
    level_info: (visitor && levelOf(userById(shop, visitor))) || [],
    level_list: LEVELS,
  })),

  get<typeof getDiyUserInfo>('diy/user_info', ({ shop, uid }) => {
    const user = userById(shop, uid)
    const { avatar, nickname, phone, is_money_level, vip_name, integral, now_money } = user
    const { couponCount, collectCount, visit_num } = userRecord(shop, uid)
    // Grades count from 1 and indexes from 0, so LEVELS[level] below is the next level: none gives
    // 500, grade 1 gives 2000, and grade 3 has no next.
    const level = levelOf(user)?.grade ?? 0
    return {
      avatar,
      nickname,
      phone,
      is_money_level,
      level,
      vip_name,
      // Each point earned is a point of experience.
      exp: integral.toFixed(2),
      next_exp: LEVELS[level]?.exp_num,
      integral,
      now_money,
      coupon_num: couponCount,
      collectCount,
      visit_num,
    }
  }),
]
