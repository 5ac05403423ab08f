/*
 * Pays out commission and keeps the record of it. A request books the amount off the commission
 * ledger, then is put first in the shop's list; cancelling takes it out and books the amount back.
 * A withdrawal to the balance completes within the request, the other types start with status 0.
 * Lookups go through `own`, so users reach only their own records.
 */
import Big from 'big.js'
import type * as api from '@/api/wallet/withdrawal'
import { refuse, type Call } from '../../core/call'
import { dateText, now } from '../../core/clock'
import { percentOf, sum } from '../../core/money'
import { get, post } from '../../core/routes'
import { lottery, RED_PACKET } from '../../marketing/lottery/state'
import { book } from '../ledgers/state'
import { payees, withdrawals, withdrawalTerms, type Withdrawal } from './state'

const TITLES = { bank: '提现至银行卡', balance: '提现至余额', weixin: '提现至微信', alipay: '提现至支付宝' }

const own = ({ shop, uid }: Call) => withdrawals(shop).filter((each) => each.uid === uid)

const asked = (call: Call, key: string) =>
  own(call).find(({ id }) => id === call.number(key)) ?? refuse('提现记录不存在')

/**
 * A WeChat transfer takes one step more: with status 1 it has not arrived yet, while a bank
 * withdrawal with status 1 has.
 */
const hasArrived = ({ status, type }: Withdrawal) => status === (type === 'weixin' ? 2 : 1)

const totalOf = (rows: Withdrawal[]) => sum(rows.map(({ amount }) => amount)).toFixed(2)

/**
 * Keeps just the fields that belong to the chosen type; a withdrawal to the balance yields none.
 */
const payeeIn = ({ extract_type, name, cardnum, weixin, alipay_code }: api.ExtractRequest) =>
  ({
    bank: { cardholder: name, bank_code: cardnum },
    balance: {},
    weixin: { wechat_account: weixin },
    alipay: { alipay_name: name, alipay_account: alipay_code },
  })[extract_type]

export const withdrawalRoutes = [
  get<typeof api.getExtractBank>('extract/bank', ({ shop, uid }) => ({
    ...withdrawalTerms(shop),
    ...payees(shop).get(uid),
  })),

  post<typeof api.submitExtractCash>('extract/cash', (call) => {
    const { shop, uid } = call
    const sent = call.input<api.ExtractRequest>()
    const { minPrice, withdraw_fee } = withdrawalTerms(shop)
    const type = sent.extract_type
    // Checks own keys, so an inherited name such as 'toString' is refused too. The lookups by type
    // below rely on it.
    if (!Object.hasOwn(TITLES, type)) refuse('提现方式不存在')
    // Rounds to cents before the minimum is checked, so 9.996 counts as 10.00 and passes a minimum
    // of 10.00.
    const amount = Big(call.number('money')).toFixed(2)
    if (Big(amount).lt(minPrice)) refuse(`提现金额不能低于${minPrice}元`)

    // Relies on the newest-first order: the first record has the highest id. The seeded list gives
    // 4, an empty one 1.
    const id = (withdrawals(shop)[0]?.id ?? 0) + 1
    const reason = { kind: 'withdrawal', link: String(id) }
    const toBalance = type === 'balance'
    // Booked ahead of the list entry, so a booking that throws leaves no withdrawal behind.
    book(shop, uid, 'commission', Big(amount).neg(), { ...reason, mark: TITLES[type] })
    if (toBalance) book(shop, uid, 'balance', amount, { ...reason, mark: '佣金提现到余额' })
    // The fee is recorded, not booked: 100.00 at 0.6 percent takes 100.00 off the commission, and
    // the detail route later shows 99.40 after a fee of 0.60.
    const fee = percentOf(amount, toBalance ? 0 : Number(withdraw_fee))
    withdrawals(shop).unshift({ id, uid, type, amount, fee, status: Number(toBalance), time: now() })
    // Merges over the earlier entry, so a user who switches from bank to Alipay keeps the bank
    // details.
    payees(shop).set(uid, { ...payees(shop).get(uid), ...payeeIn(sent) })
    call.msg = toBalance ? '已提现到余额' : '申请提现成功'
  }),

  get<typeof api.getExtractList>('extract/list', (call) => {
    // These rows also feed the two totals, which thus cover the whole time range and not just the
    // page. A refused withdrawal, with status -1, counts in neither.
    const rows = own(call).filter(
      ({ time }) => time >= call.number('start') && time <= call.number('stop', Infinity),
    )
    return {
      list: call.page(rows).map(({ id, type, amount, status, fail_msg, time }) => ({
        ...{ id, status, fail_msg },
        title: TITLES[type],
        extract_type: type,
        extract_price: amount,
        add_time: dateText(time),
      })),
      extract_statistics: {
        price: totalOf(rows.filter((row) => row.status >= 0 && !hasArrived(row))),
        priced: totalOf(rows.filter(hasArrived)),
      },
    }
  }),

  get<typeof api.cancelExtractApply>('extract/cancel/:id', (call) => {
    const withdrawal = asked(call, 'id')
    if (withdrawal.status !== 0) refuse('该提现已审核，不能取消')
    const all = withdrawals(call.shop)
    // `own` returns a filtered copy, so the record must be cut from the shop's list itself;
    // `indexOf` finds it because both hold the same object.
    all.splice(all.indexOf(withdrawal), 1)
    book(call.shop, call.uid, 'commission', withdrawal.amount, {
      kind: 'withdrawal',
      mark: '取消提现，退回佣金',
    })
    call.msg = '已取消提现'
  }),

  get<typeof api.getExtractDetail>('extract/detail', (call) => {
    // The number may belong to a lottery prize instead of a withdrawal, so prizes are tried first;
    // they carry no fee.
    const isPrize = lottery(call.shop).records.some(
      ({ uid, transfer }) => uid === call.uid && transfer === call.text('order_id'),
    )
    if (isPrize) return { extract_price: RED_PACKET, extract_fee: '0.00', withdraw_fee: '0' }
    const { amount, fee } = asked(call, 'order_id')
    return {
      extract_price: Big(amount).minus(fee).toFixed(2),
      extract_fee: fee,
      withdraw_fee: withdrawalTerms(call.shop).withdraw_fee,
    }
  }),
]
