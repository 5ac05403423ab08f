/*
 * Holds the tables of customer groups, levels and labels, and for each shop a map from user id to
 * the file that staff keep. Other code reads and edits a file through the object that `fileOf`
 * returns. Level and paid membership are not in the file: they live on the user, where the level
 * is matched by name and the membership by its end time.
 */
import { CARDS } from '../../account/users/levels'
import { ACCOUNTS, users, type User } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, HOUR, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'

/**
 * Ids follow the order of the names, from 1, and 0 means no group. The seeded files refer to these
 * ids, so a new name belongs at the end.
 */
export const GROUPS = ['家庭客户', '企业团购', '合作门店', '内部员工'].map((group_name, index) => ({
  id: index + 1,
  group_name,
}))

/**
 * Ids count from 1 in the order of CARDS, which leaves 0 for a user without a level.
 */
export const LEVELS = CARDS.map(({ name }, index) => ({ id: index + 1, name }))

/**
 * Ids run on from `firstId`: a group that starts at 11 with three names gets 11, 12 and 13. With
 * starts ten apart, a group has room for ten labels before its ids run into the next.
 */
const labelGroup = (name: string, firstId: number, names: string[]) => ({
  name,
  label: names.map((label_name, index) => ({ id: firstId + index, label_name })),
})

export const LABEL_GROUPS = [
  labelGroup('饮食偏好', 1, ['爱吃海鲜', '低糖轻食', '有机果蔬', '烘焙达人']),
  labelGroup('消费习惯', 11, ['高频复购', '周末囤货', '到店自提']),
  labelGroup('家庭情况', 21, ['家有宝宝', '家有长辈']),
]

/** What staff keep about a user. */
interface CustomerFile {
  /**
   * 0 for none.
   */
  groupId: number
  labelIds: number[]
  birthday: string
  address: string
  /** Unix seconds. */
  joined: number
}

/**
 * Each step back is a day and an hour, so 420 means 437.5 days ago. The given fields come last and
 * replace the defaults.
 */
const file = (daysAgo: number, fields: Partial<CustomerFile> = {}): CustomerFile => ({
  groupId: 0,
  labelIds: [],
  birthday: '',
  address: '',
  joined: now() - daysAgo * (DAY + HOUR),
  ...fields,
})

const files = defineState(
  () =>
    new Map([
      [
        ACCOUNTS.shopper.uid,
        file(420, {
          groupId: 1,
          labelIds: [1, 11, 21],
          birthday: '1994-05-21',
          address: '浙江省杭州市西湖区文三路',
        }),
      ],
      [ACCOUNTS.distributor.uid, file(610, { groupId: 2, labelIds: [3, 11], birthday: '1989-10-08' })],
      [ACCOUNTS.storeOwner.uid, file(730, { groupId: 3 })],
      [ACCOUNTS.admin.uid, file(900, { groupId: 4 })],
      [ACCOUNTS.clerk.uid, file(260, { groupId: 4, labelIds: [4] })],
      [ACCOUNTS.courier.uid, file(180, { groupId: 4 })],
      [ACCOUNTS.middleStore.uid, file(340, { groupId: 3, labelIds: [4, 13] })],
      [ACCOUNTS.lowerStore.uid, file(95, { groupId: 3, labelIds: [3, 12] })],
    ]),
)

/**
 * A user without a file gets a blank one, joined now, and it is stored at once. Otherwise a group
 * or label set on the returned object would be lost at the next call.
 */
export function fileOf(shop: Shop, uid: number): CustomerFile {
  const found = files(shop).get(uid) ?? file(0)
  files(shop).set(uid, found)
  return found
}

export const customerById = (shop: Shop, uid: number): User =>
  users(shop).find((user) => user.uid === uid) ?? refuse('用户不存在')

/** 0 for none. */
export const levelIdOf = (user: User): number => LEVELS.find(({ name }) => name === user.vip_name)?.id ?? 0

/**
 * Part of a day counts as a whole one, so an hour left gives 1. An end that is missing or past
 * gives 0.
 */
export const memberDaysLeft = (user: User): number =>
  Math.max(0, Math.ceil((Number(user.pay_vip_expire_time ?? 0) - now()) / DAY))

/** Lengthens the paid membership, or shortens it with a negative number, at most until now. */
export function addMemberDays(user: User, days: number): void {
  // Counts from the later of now and the old end, so 30 days added to a lapsed membership run from
  // today. Taking 30 from one with 10 days left gives an end in the past, which is stored below as
  // no membership and an end of 0.
  const end = Math.max(now(), Number(user.pay_vip_expire_time ?? 0)) + days * DAY
  const isMember = Number(end > now())
  // The flags follow from the new end, while the level name and discount are filled in only where
  // the user has none.
  Object.assign(user, {
    is_money_level: isMember,
    pay_vip_status: isMember,
    pay_vip_expire_time: isMember ? end : 0,
    pay_vip_level_name: user.pay_vip_level_name ?? 'SVIP会员',
    pay_vip_discount: user.pay_vip_discount ?? 90,
  })
}
