/*
 * Lists page cases for membership: buying and upgrading, the member centre, card activation,
 * coupons, spending records and rights. Several rows first set a tier, coupons, ledger entries or
 * gift switches in the demo shop, then return the address. Those changes go to the uid of the
 * account the same row signs in with.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { COUPONS, grantCoupon, issueById } from '#demo/marketing/coupons/state'
import { book } from '#demo/money/ledgers/state'
import { activationGift } from '#demo/money/membership/activation'
import { CARD_CODES, grantTier, TIERS } from '#demo/money/membership/state'
import { activateCard } from '../support/membership'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const as = 'shopper'
/**
 * Derived from `as`, so changing the account in one place moves both the sign-in and the seeded
 * data.
 */
const { uid } = ACCOUNTS[as]

/**
 * Takes the switches first and returns the function that later receives the shop, so nothing
 * changes until that function is called. With `level_money_status: 0` the balance gift is switched
 * off, and the row expects the 200 points offer instead of the 5.00 balance.
 */
const formWith = (switches: Partial<ReturnType<typeof activationGift>>) => (shop: Shop) => {
  // Merges into the shop's own gift object, so settings not named in `switches` keep their values.
  Object.assign(activationGift(shop), switches)
  return ROUTES.activationForm
}

const rows: PageCase[] = [
  { name: 'svip-offer', url: `${ROUTES.membership}?type=partner`, shows: '¥399.00/永久，立即开通VIP' },
  {
    name: 'svip-upgrade',
    url(shop) {
      grantTier(shop, uid, TIERS.eatery)
      return ROUTES.membership
    },
    as,
    shows: '¥399.00，升级到SVIP合伙人',
  },
  { name: 'svip-top-tier', url: ROUTES.membership, as: 'distributor', shows: '已是最高档会员，无需重复购买' },
  { name: 'svip-centre', url: ROUTES.memberCentre, as, shows: '查看会员权益' },
  {
    name: 'svip-centre-activated',
    url: ROUTES.memberCentre,
    as,
    storage: { USER_INFO: JSON.stringify({ nickname: '小满' }) },
    act: (app) => activateCard(app, CARD_CODES.eatery),
    shows: '亲爱的 小满',
  },
  { name: 'svip-activate', url: ROUTES.activateCard, as, shows: '快递到家，运费立减一半' },
  { name: 'svip-form', url: ROUTES.activationForm, as, shows: '激活赠5.00余额' },
  { name: 'svip-form-two-gifts', url: formWith({ level_money_status: 0 }), as, shows: '激活领200积分' },
  {
    name: 'svip-form-one-gift-region',
    url: formWith({ level_integral_status: 0, level_coupon_status: 0 }),
    as,
    act: tapping(/^常住地址/),
    shows: '浙江省',
  },
  {
    name: 'svip-coupons',
    url(shop) {
      grantCoupon(shop, uid, issueById(shop, COUPONS.memberDiscount))
      // The second coupon is marked used through the returned record, giving the page one unused
      // and one used coupon.
      grantCoupon(shop, uid, issueById(shop, COUPONS.memberSeafood)).used = true
      return ROUTES.memberCoupons
    },
    as,
    shows: '￥20.00',
  },
  {
    name: 'svip-records',
    url(shop) {
      // Spending is booked as a negative amount. The text the row waits for, -42.80, is neither of
      // these bookings nor their total of -135, so it relies on what the ledger already holds.
      book(shop, uid, 'balance', -99, { kind: 'membership', mark: '余额支付购买会员' })
      book(shop, uid, 'balance', -36, { kind: 'offline', mark: '余额支付到店付款' })
      return ROUTES.consumption
    },
    as,
    shows: '-42.80',
  },
  {
    name: 'svip-rights',
    url: ROUTES.memberRights,
    act: (app) => app.tab('专属好券').click(),
    shows: '只对会员开放',
  },
  { name: 'svip-clause', url: ROUTES.memberClause, shows: '每张卡限用一次' },
  { name: 'svip-agreement', url: ROUTES.memberAgreement, shows: '会员属于虚拟服务' },
]

/**
 * Exported as written: a row without `as` gets no account here.
 */
export default rows
