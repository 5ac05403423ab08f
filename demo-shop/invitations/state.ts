/*
 * Seeds each shop's invited people: fixed friends for the distributor account, then the users
 * whose `spread_uid` names another inviter.
 */
import type { InvitedUser } from '@/api/distribution'
import { DAY, dayText, now } from '../core/clock'
import { defineState } from '../core/shop'
import { ACCOUNTS, users } from '../users/state'

export interface Invitee extends InvitedUser {
  inviter: number
  hasOrdered: boolean
}

const FRIENDS = ['小满', '麦子', '阿柚', '南风', '小鹿', '谷雨', '半夏']

/**
 * Friends joined four days apart, from 2 days ago at index 0 to 26 at index 6; those at 0, 3 and 6
 * have ordered.
 */
export const invitees = defineState((shop): Invitee[] => [
  ...FRIENDS.map((nickname, index) => ({
    nickname,
    avatar: shop.url(`/uploads/avatars/${index + 1}.svg`),
    spread_time: dayText(now() - (index * 4 + 2) * DAY),
    inviter: ACCOUNTS.distributor.uid,
    hasOrdered: index % 3 === 0,
  })),
  // The stores' members are accounts of the shop.
  ...users(shop)
    .filter(({ spread_uid }) => spread_uid && spread_uid !== ACCOUNTS.distributor.uid)
    .map(({ nickname, avatar, spread_uid }) => ({
      nickname,
      avatar,
      spread_time: dayText(now() - 12 * DAY),
      inviter: spread_uid,
      hasOrdered: true,
    })),
])
