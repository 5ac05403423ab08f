/*
 * Lists page cases for withdrawals, received transfers, recharging, held cards and offline
 * payment. Withdrawal rows that need a distributor say so themselves, and the export gives the
 * others the shopper. Rows that need a special state edit the demo shop's records in place before
 * returning their address.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { DAY } from '#demo/core/clock'
import type { Shop } from '#demo/core/shop'
import { WAITING_TRANSFER, withdrawals, withdrawalTerms } from '#demo/money/withdrawals/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const as = 'distributor'
/**
 * The page wants the order's id, not its number, and the id is found by looking the order up in
 * the shop. Hence a function of the shop instead of a fixed string.
 */
const cardOf = (number: string) => (shop: Shop) => `${ROUTES.heldCard}?id=${orderByNumber(shop, number).id}`

const rows: PageCase[] = [
  { name: 'money-withdraw', url: ROUTES.withdraw, as, act: tapping('全部提现'), shows: '实际到账:￥318.08' },
  {
    name: 'money-withdraw-alipay',
    url: ROUTES.withdraw,
    as,
    act: (app) => app.tab('支付宝').click(),
    shows: '收款码',
  },
  {
    name: 'money-withdraw-wechat-only',
    url(shop) {
      withdrawalTerms(shop).extract_wechat_type = 1
      // Turns off bank, balance and Alipay for this user, while the line before sets the shop-wide
      // WeChat type. Both are needed, as the settings live on two different objects.
      Object.assign(userById(shop, ACCOUNTS[as].uid), {
        user_extract_bank_status: '0',
        user_extract_balance_status: 0,
        user_extract_alipay_status: 0,
      })
      return ROUTES.withdraw
    },
    as,
    shows: '提现至微信',
  },
  { name: 'money-withdrawal-sent', url: ROUTES.withdrawalSent, shows: '等待人工审核' },
  {
    name: 'money-withdrawals',
    url(shop) {
      const all = withdrawals(shop)
      // Copies the first withdrawal and puts the copy in front with its own id, so the list gains
      // a bank entry with status 0. The original stays behind it, and so does the refused one
      // whose reason is expected.
      all.unshift({ ...all[0]!, id: 4, type: 'bank', status: 0 })
      return ROUTES.withdrawals
    },
    as,
    shows: '原因：收款码与账号不一致',
  },
  {
    name: 'money-receiving',
    url: `${ROUTES.receiving}?id=${WAITING_TRANSFER}&type=1`,
    as,
    shows: '服务费¥0.30',
  },
  { name: 'money-recharge', url: ROUTES.recharge, shows: '汇率 ¥1 = 10' },
  {
    name: 'money-cards',
    url(shop) {
      // Moves the order's creation time back by 100 days, so the card's validity has run out when
      // the pack is shown.
      orderByNumber(shop, ORDERS.cardItem).times.add -= 100 * DAY
      return ROUTES.cardPack
    },
    shows: '已过期',
  },
  { name: 'money-card-service', url: cardOf(ORDERS.timesCard), shows: '总次数' },
  { name: 'money-card-item', url: cardOf(ORDERS.cardItem), shows: '卡项权益' },
  { name: 'money-card-code', url: cardOf(ORDERS.cardItem), act: tapping('出示核销码'), shows: '核销时间' },
  {
    name: 'money-offline',
    url: ROUTES.offlinePay,
    as,
    act: (app) => app.textbox('支付金额').fill('88'),
    shows: '支付方式',
  },
  { name: 'money-offline-result', url: ROUTES.offlineResult, shows: '支付成功' },
]

export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
