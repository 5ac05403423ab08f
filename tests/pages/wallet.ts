/*
 * Collects the page cases for the wallet: daily sign-in, account, red packets, points and coupons.
 * Rows run as the shopper unless they say otherwise, and those that prepare the shop do so for the
 * shopper's uid. Account and prepared data must therefore stay in step: changing the default
 * account alone would leave the sign-in and the coupon with a user who is not looking.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { COUPONS, grantCoupon, issueById } from '#demo/marketing/coupons/state'
import { signSettings, signToday } from '#demo/money/daily-sign/state'
import { PACKETS } from '#demo/money/red-packets/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const { uid } = ACCOUNTS.shopper
const voucher = (id: number | string) => `${ROUTES.redPacketVoucher}?id=${id}`

const rows: PageCase[] = [
  { name: 'wallet-sign', url: ROUTES.dailySign, shows: '签到领积分' },
  {
    name: 'wallet-sign-month',
    url(shop) {
      // Switches the sign-in mode and signs the shopper in for today before the page opens, so the
      // success text is expected without any tap.
      signSettings(shop).mode = 2
      signToday(shop, uid)
      return ROUTES.dailySign
    },
    shows: '签到成功',
  },
  { name: 'wallet-sign-guest', url: ROUTES.dailySign, as: undefined, shows: '暂无签到记录~' },
  {
    name: 'wallet-sign-calendar',
    url: ROUTES.dailySign,
    act: tapping('查看我的签到日历'),
    shows: /已连续签到 [1-9]/,
  },
  { name: 'wallet-sign-records', url: ROUTES.signRecords, shows: '签到奖励' },
  { name: 'wallet-account', url: ROUTES.account, shows: '订单退款到余额' },
  { name: 'wallet-account-empty', url: ROUTES.account, as: 'newcomer', shows: '暂无消费记录～' },
  { name: 'wallet-packets', url: ROUTES.redPackets, shows: '点击查看凭证' },
  { name: 'wallet-packet-waiting', url: voucher(PACKETS.waiting), shows: '核销后当场领取现金' },
  { name: 'wallet-packet-collected', url: voucher(PACKETS.collected), shows: '已领取（现金红包已发放）' },
  { name: 'wallet-packet-expired', url: voucher(PACKETS.expired), shows: '该红包已过期' },
  { name: 'wallet-points', url: ROUTES.points, shows: '冻结中' },
  { name: 'wallet-points-rules', url: ROUTES.points, act: tapping('规则'), shows: '获得积分' },
  { name: 'wallet-points-detail', url: ROUTES.pointsDetail, shows: '签到奖励' },
  { name: 'wallet-shopping-packets', url: ROUTES.shoppingPackets, shows: '会员日赠送购物红包' },
  {
    name: 'wallet-coupons',
    url(shop) {
      // Gives the shopper the member coupon first, because the expected text names that very
      // coupon.
      grantCoupon(shop, uid, issueById(shop, COUPONS.member))
      return ROUTES.myCoupons
    },
    shows: 'SVIP专享满99减20',
  },
  {
    name: 'wallet-coupons-used',
    url: ROUTES.myCoupons,
    act: (app) => app.tab('已使用').click(),
    shows: '新人无门槛券',
  },
]

/**
 * A row's own account wins. The guest row needs its explicit undefined: spreading copies that
 * value over 'shopper', and App.open then stores no token. Leaving the key out would sign the
 * shopper in.
 */
export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
