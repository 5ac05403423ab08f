/*
 * Works out a user's compute-point wallet from the account, the 'compute' ledger and the points
 * held for unfinished video tasks, and turns ledger entries into bill rows. The check on a
 * generation reads the same wallet record, so the message shown and the refusal rest on one
 * calculation.
 */
import type { AiBill, AiWallet } from '@/api/ai'
import { ACCOUNTS, userById } from '../account/users/state'
import { refuse } from '../core/call'
import { dateText } from '../core/clock'
import { sum } from '../core/money'
import { defineState, type Shop } from '../core/shop'
import { entriesOf, type Entry } from '../money/ledgers/state'
import { AGENTS } from './agents'
import { heldPoints } from './tasks'

/** Compute points per yuan. */
export const RECHARGE_RATE = 10

/** Those whom the level gate leads to the paid membership; it leads the others to opening a store. */
export const ledToMembership = defineState(() => new Set([ACCOUNTS.newcomer.uid]))

const BILL_TYPES: Record<string, string> = { recharge: '充值', generation: 'AI 消耗', gift: '赠送' }

export const billRecord = ({ id, kind, mark, link, pm, number, balance, time }: Entry): AiBill => ({
  id,
  title: mark,
  type_text: BILL_TYPES[kind] ?? '其他',
  pm,
  number,
  signed: (pm ? '+' : '-') + number,
  mark: link ? `单号 ${link}` : '',
  add_time_text: dateText(time),
  balance,
})

export function walletOf(shop: Shop, uid: number): AiWallet {
  const user = userById(shop, uid)
  // Adds up one direction of the ledger: `pm` 1 is income, 0 is spending. The amounts carry no
  // sign, so the spending total is positive too.
  const total = (pm: number) =>
    sum(entriesOf(shop, uid, 'compute').map((entry) => (entry.pm === pm ? entry.number : 0))).toNumber()
  const ai_frozen = heldPoints(shop, uid)
  // A held task is not booked until it settles, so its points are still in the balance and must
  // come off here: 100 with 30 held leaves 70.
  const available = sum([user.ai_balance ?? 0, -ai_frozen]).toNumber()
  const can_use = Boolean(user.vip_name || user.is_money_level || user.is_store_owner)
  // Measured against the price of one text, the general threshold. The price of the actual
  // generation is compared in `assertAffords`, so a video can still be refused when this is true.
  const allow = can_use && available >= AGENTS.text.price
  const byMembership = ledToMembership(shop).has(uid)
  const refusal = can_use
    ? '算力余额不足，请先充值'
    : `${byMembership ? '开通会员' : '开店'}后即可使用 AI 算力`
  return {
    ...{ available, ai_frozen, can_use, allow },
    ai_balance: user.ai_balance ?? 0,
    total_gain: total(1),
    total_spend: total(0),
    deny_msg: allow ? '' : refusal,
    min_level_name: byMembership ? 'SVIP会员' : '创业团长',
    gate_mode: byMembership ? 1 : 2,
    now_money: user.now_money,
    recharge_rate: RECHARGE_RATE,
    packages: [10, 30, 50, 100, 200, 500],
    recharge_attention:
      '充值后的算力仅用于 AI 能力消耗，不能提现、不能下单支付。\n算力长期有效，可在算力明细中查看。',
  }
}

/** Refuses a generation that the user's level or balance does not allow. */
export function assertAffords(shop: Shop, uid: number, price: number): void {
  const { allow, deny_msg, available } = walletOf(shop, uid)
  if (!allow) refuse(deny_msg)
  if (Number(available) < price) refuse(`算力不足，本次需要 ${price} 算力`)
}
