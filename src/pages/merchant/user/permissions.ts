/** The permission codes of the customer pages. */
export const MAY = {
  points: 'mall-admin-user-integral',
  // The server spells it so.
  balance: 'mall-admin-user-moeny',
  level: 'mall-admin-user-level',
  member: 'mall-admin-user-svip',
  coupon: 'mall-admin-user-coupon',
  group: 'mall-admin-user-group',
  label: 'mall-admin-user-label',
  batchGroup: 'mall-admin-user-batch_group',
  batchLabel: 'mall-admin-user-batch_label',
  batchCoupon: 'mall-admin-user-batch_coupon',
}

export const MAY_ANY_ASSET = [MAY.points, MAY.balance, MAY.coupon, MAY.member].join()
export const MAY_ANY_ACTION = [MAY_ANY_ASSET, MAY.level].join()
