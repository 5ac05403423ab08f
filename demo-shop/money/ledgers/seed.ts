/*
 * Holds the past bookings of the demo accounts as plain data. The ledger state turns each row into
 * an entry when it seeds itself, starting from the user's present figure and working back row by
 * row to find the balance after each booking.
 */
import type { AccountName } from '../../account/users/state'

/**
 * One block covers one account and one ledger. The amounts are signed: negative went out, positive
 * came in.
 */
interface History {
  account: AccountName
  ledger: 'balance' | 'points' | 'voucher' | 'commission' | 'compute'
  /** Newest first. They add up to the figure in the user's record. */
  rows: [daysAgo: number, amount: number, kind: string, mark: string][]
}

/**
 * A changed amount must be matched in the user's figure, or the oldest balances no longer start
 * from zero. The distributor's commission adds up to 386.40: its newest row shows that balance,
 * the next 386.40 - 28.60 = 357.80, and the oldest 250.00, its own amount. Rows of one day keep
 * their order because each is set an hour further back than the one before. The kind has effects
 * too: points rows of kind "sign" count as sign-ins for the streak and calendar.
 */
export const HISTORY: History[] = [
  {
    account: 'shopper',
    ledger: 'balance',
    rows: [
      [1, -42.8, 'order', '余额支付购买商品'],
      [1, 29.9, 'refund', '订单退款到余额'],
      [3, -89.7, 'order', '余额支付购买商品'],
      [6, 2, 'lottery', '抽奖获得余额'],
      [9, -199.4, 'order', '余额支付购买商品'],
      [9, 300, 'recharge', '余额充值'],
      [35, 500, 'recharge', '余额充值'],
    ],
  },
  {
    account: 'shopper',
    ledger: 'points',
    rows: [
      [1, 10, 'sign', '签到奖励'],
      [2, 10, 'sign', '签到奖励'],
      [3, -500, 'exchange', '积分兑换周末加餐红包'],
      [4, 160, 'order', '购买商品赠送积分'],
      [6, 100, 'lottery', '抽奖获得积分'],
      [7, 10, 'sign', '签到奖励'],
      [11, -500, 'order', '积分兑换商品'],
      [14, -200, 'exchange', '积分兑换到店尝鲜红包'],
      [33, 10, 'sign', '签到奖励'],
      [36, 1380, 'order', '购买商品赠送积分'],
      [45, -200, 'exchange', '积分兑换到店尝鲜红包'],
      [64, 1000, 'gift', '新人注册赠送积分'],
    ],
  },
  {
    account: 'shopper',
    ledger: 'voucher',
    rows: [
      [5, -10, 'order', '下单抵扣'],
      [20, 30, 'gift', '会员日赠送购物红包'],
    ],
  },

  {
    account: 'shopper',
    ledger: 'compute',
    rows: [
      [1, -20, 'generation', '生成海报'],
      [2, 50, 'recharge', '算力充值'],
      [2, -5, 'generation', '生成视频'],
      [3, -10, 'generation', '生成文案'],
      [4, -15, 'generation', '生成策划'],
      [9, 30, 'recharge', '算力充值'],
      [30, 20, 'recharge', '算力充值'],
      [64, 10, 'gift', '新人体验算力'],
    ],
  },

  {
    account: 'distributor',
    ledger: 'balance',
    rows: [
      [2, -139.5, 'order', '余额支付购买商品'],
      [18, 1400, 'recharge', '余额充值'],
    ],
  },
  {
    account: 'distributor',
    ledger: 'points',
    rows: [
      [2, 600, 'order', '购买商品赠送积分'],
      [165, 5000, 'membership', '开通会员赠送积分'],
    ],
  },
  {
    account: 'distributor',
    ledger: 'voucher',
    rows: [
      [58, -150, 'order', '下单抵扣'],
      [165, 150, 'membership', '开通会员赠送购物红包'],
    ],
  },
  {
    account: 'distributor',
    ledger: 'commission',
    rows: [
      [1, 28.6, 'order', '小满消费，获得推广佣金'],
      [3, 37.8, 'order', '麦子消费，获得推广佣金'],
      [8, 56, 'order', '南风消费，获得推广佣金'],
      [15, 124, 'order', '半夏消费，获得推广佣金'],
      [38, 140, 'order', '谷雨消费，获得推广佣金'],
      [40, -50, 'withdrawal', '提现至微信'],
      [52, -200, 'withdrawal', '提现至银行卡'],
      [61, 250, 'order', '南风消费，获得推广佣金'],
    ],
  },

  {
    account: 'storeOwner',
    ledger: 'balance',
    rows: [
      [12, -268, 'order', '余额支付购买商品'],
      [30, 3268, 'recharge', '余额充值'],
    ],
  },
  {
    account: 'storeOwner',
    ledger: 'points',
    rows: [
      [12, 268, 'order', '购买商品赠送积分'],
      [26, 4260, 'report', '报单积分兑换'],
      [57, 5272, 'report', '报单积分兑换'],
    ],
  },
  {
    account: 'storeOwner',
    ledger: 'commission',
    rows: [
      [2, 380, 'order', '青岚消费，获得推广佣金'],
      [21, 1200, 'order', '团队订单，获得推广佣金'],
    ],
  },
]
