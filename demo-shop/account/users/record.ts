/*
 * Builds the app's view of a user by joining the stored fields with figures computed afresh from
 * orders, coupons, ledgers and other areas. Nothing is cached or written back, so a change in one
 * of those areas shows on the next call. An unknown uid throws in `userById`.
 */
import Big from 'big.js'
import type { UserInfo } from '@/api/account/user'
import { favouritesOf, visitsOf } from '../../catalogue/goods/history'
import { sum } from '../../core/money'
import type { Shop } from '../../core/shop'
import { usableCoupons } from '../../marketing/coupons/state'
import { cardsOf } from '../../money/card-pack/state'
import { entriesOf, type Entry } from '../../money/ledgers/state'
import { inviteesOf } from '../../partners/invitations/state'
import { orderCounts } from '../../trade/orders/records'
import { listedOrders } from '../../trade/orders/state'
import { PROFILE_FIELDS, userById, users } from './state'

const SHOP_SETTINGS = {
  balance_func_status: 1,
  member_func_status: 1,
  recharge_switch: 1,
  broken_day: 7,
  user_extract_bank_status: 1,
  user_extract_balance_status: 1,
  user_extract_wechat_status: 1,
  user_extract_alipay_status: 1,
  svip_open: 1,
  special_invoice: true,
  pay_vip_min_discount: 90,
  register_extend_info: PROFILE_FIELDS,
}

/** A user as the app sees one: the stored fields, the shop's switches and the counts of other areas. */
export function userRecord(shop: Shop, uid: number): UserInfo {
  // The spread makes a copy, so blanking the password and the provider ids leaves the stored user
  // intact. JSON drops undefined fields, so neither reaches the app.
  const stored = { ...userById(shop, uid), password: undefined, openIds: undefined }
  // Adds up the balance entries that pass the test, as a text with two decimals; no matching entry
  // should still give a sum.
  const billed = (counts: (bill: Entry) => boolean) =>
    sum(
      entriesOf(shop, uid, 'balance')
        .filter(counts)
        .map((bill) => bill.number),
    ).toFixed(2)
  // Later spreads win: a stored field replaces a setting or a count of the same name.
  // `broken_commission` is the commission less `commissionCount`, so 386.40 and 320.00 give 66.40.
  return {
    ...SHOP_SETTINGS,
    is_biz_user: Number(stored.is_store_owner),
    spread_info: users(shop).find((user) => user.uid === stored.spread_uid)?.nickname,
    spread_user_count: inviteesOf(shop, uid).length,
    couponCount: usableCoupons(shop, uid).length,
    collectCount: favouritesOf(shop, uid).length,
    card_sum: cardsOf(shop, uid).length,
    broken_commission: Big(stored.brokerage_price)
      .minus(stored.commissionCount ?? 0)
      .toFixed(2),
    visit_num: visitsOf(shop, uid).length,
    orderStatusNum: orderCounts(listedOrders(shop, uid)),
    recharge: billed((bill) => bill.kind === 'recharge'),
    orderStatusSum: billed((bill) => !bill.pm),
    ...stored,
  }
}
