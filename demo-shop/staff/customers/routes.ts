/*
 * Serves staff the customer list, the choices for its filters, a customer's detail and the coupons
 * to grant, and passes on the routes that change customers. The shared reads are written once, and
 * `onBothSides` supplies the side that begins their paths. Each read handler calls `staffOf`
 * before it touches any data.
 */
import type { StaffCalls } from '@/api/staff'
import type { getGrantCoupons } from '@/api/staff/customers'
import { users, type User } from '../../account/users/state'
import type { Call } from '../../core/call'
import { get } from '../../core/routes'
import { heldRecord, issueRecord } from '../../marketing/coupons/records'
import { coupons, usableCoupons } from '../../marketing/coupons/state'
import { EITHER_SIDE, onBothSides, staffOf } from '../guard'
import { changeRoutes } from './changes'
import { customerDetail, customerRow } from './records'
import { customerById, fileOf, GROUPS, LABEL_GROUPS, levelIdOf, LEVELS } from './state'

/** A search finds a whole id or phone number, or part of a nickname. One of the labels is enough. */
function isWanted(call: Call, user: User): boolean {
  const { groupId, labelIds } = fileOf(call.shop, user.uid)
  // A blank search matches everybody, since any nickname includes an empty text.
  const text = call.text('nickname').trim()
  const labels = call.ids('label_id')
  // All conditions must hold. A filter of 0 lets everyone through, because 0 is in both lists:
  // group 2 finds only files with group 2, while group 0 finds files of any group.
  return (
    (user.nickname.includes(text) || [String(user.uid), user.phone].includes(text)) &&
    [0, groupId].includes(call.number('group_id')) &&
    [0, levelIdOf(user)].includes(call.number('level')) &&
    (!labels.length || labels.some((id) => labelIds.includes(id)))
  )
}

export const customerRoutes = [
  ...changeRoutes,
  ...onBothSides((side) => [
    get<StaffCalls['getUserList']>(`${side}/user/list`, (call) => {
      staffOf(call, side)
      // Filtering comes before paging, so that pages are cut from the wanted users alone, and only
      // the users on the page are turned into rows.
      return { list: call.page(users(call.shop).filter((user) => isWanted(call, user))).map(customerRow) }
    }),
    get<StaffCalls['getUserGroups']>(`${side}/user/group/list`, (call) => {
      staffOf(call, side)
      return GROUPS
    }),
    get<StaffCalls['getUserLevels']>(`${side}/user/level/list`, (call) => {
      staffOf(call, side)
      return { list: LEVELS }
    }),
    get<StaffCalls['getUserLabels']>(`${side}/user/label/0`, (call) => {
      staffOf(call, side)
      return LABEL_GROUPS
    }),
    get<StaffCalls['getUserDetail']>(`${side}/user/info/:uid`, (call) => {
      // Unlike the lists, both detail paths take staff of either side.
      staffOf(call, EITHER_SIDE)
      return customerDetail(call.shop, customerById(call.shop, call.number('uid')))
    }),
  ]),

  get<typeof getGrantCoupons>('admin/user/coupon/grant', (call) => {
    staffOf(call, 'admin')
    const { shop } = call
    const holder = call.number('uid')
    // With a user's id the list holds the coupons that this user can still use; with 0 it holds
    // the coupons that the shop issues.
    const list = holder
      ? usableCoupons(shop, holder).map((held) => ({ ...heldRecord(held), coupon_time: 0 }))
      : coupons(shop).issues.map((issue) => issueRecord(shop, 0, issue))
    // A record without a title is dropped even when the search is blank, because the optional call
    // then gives undefined.
    return { list: list.filter((coupon) => coupon.coupon_title?.includes(call.text('coupon_title'))) }
  }),
]
