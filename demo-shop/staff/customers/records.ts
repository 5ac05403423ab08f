/*
 * Shapes a user for staff screens: a short row for lists, and a detail that starts from that row
 * and adds sales, group, labels and coupons. The row is spread first, so fields that the detail
 * sets again replace it: `level` is a name in the row but an id in the detail.
 */
import type { Customer, CustomerDetail } from '@/api/staff/customers'
import type { User } from '../../account/users/state'
import { dateText, dayText } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { usableCoupons } from '../../marketing/coupons/state'
import { ordersOf } from '../../trade/orders/state'
import { paidBetween, salesOf } from '../figures'
import { fileOf, GROUPS, LABEL_GROUPS, levelIdOf, memberDaysLeft } from './state'

/**
 * A permanent member shows 9999 days and a fixed text, whatever the stored end; without days left,
 * the date is blank.
 */
export function customerRow(user: User): Customer {
  const { uid, avatar, nickname, phone, integral, now_money } = user
  const daysLeft = memberDaysLeft(user)
  const lastDay = daysLeft ? dayText(Number(user.pay_vip_expire_time)) : ''
  return {
    ...{ uid, avatar, nickname, phone, integral, now_money },
    isMember: Number(user.pay_vip_status),
    level_status: 1,
    level: user.vip_name ?? '',
    level_grade: levelIdOf(user),
    svip_over_day: user.pay_vip_forever ? 9999 : daysLeft,
    svip_overdue_time: user.pay_vip_forever ? '永久有效' : lastDay,
  }
}

export function customerDetail(shop: Shop, user: User): CustomerDetail {
  // The file holds bare label ids. Filtering the flattened groups by them returns labels in the
  // groups' order and drops an id that no label has.
  const { groupId, labelIds, birthday, address, joined } = fileOf(shop, user.uid)
  // From 0 with no end takes in the whole history; only unpaid orders fall out.
  const paid = paidBetween(ordersOf(shop, user.uid), 0)
  return {
    ...customerRow(user),
    order_total_price: salesOf(paid).toFixed(2),
    order_total_count: paid.length,
    group_id: groupId,
    group_name: GROUPS.find(({ id }) => id === groupId)?.group_name ?? null,
    level: levelIdOf(user),
    level_name: user.vip_name ?? null,
    label_id: LABEL_GROUPS.flatMap(({ label }) => label).filter(({ id }) => labelIds.includes(id)),
    real_name: user.real_name ?? '',
    birthday,
    card_id: String(user.extend_info?.find(({ info }) => info === '身份证')?.value ?? ''),
    addres: address,
    _add_time: dateText(joined),
    coupon_num: usableCoupons(shop, user.uid).length,
  }
}
