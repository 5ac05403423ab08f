/*
 * Turns server records into the texts and the count that the store centre shows. The functions
 * keep no state and accept incomplete records, since numbers may arrive as text or be absent and
 * each gap has a default wording.
 */
import dayjs from 'dayjs'
import type { UserInfo } from '@/api/account/user'
import type { InvitedUser } from '@/api/partners/distribution'
import type { UpgradeMetric } from '@/api/partners/levels'
import type { ReportTodoCount } from '@/api/report'
import { briefly, discountText } from '@/features/report/reportTexts'
import { hasStorePermission } from '@/services/gates'
import { $h } from '@/utils/money'
import { dotted } from '@/utils/texts'
import { isOn, toNumber, type Numeric } from '@/utils/values'

const APPLICATION_STATES: Record<number, string> = { 2: '审核中', 4: '可重新提交' }

export function identityOf(user: Partial<UserInfo>) {
  const isStore = hasStorePermission(user)
  const gradeName = user.grade_name || '门店'
  // `||` rather than `??`, so that a discount of 0 also falls through to the next one.
  const discount = toNumber(user.grade_discount) || toNumber(user.discount)
  return {
    isStore,
    gradeName,
    name: user.my_store_name || user.store_name || user.nickname || '我的门店',
    level: dotted(gradeName, discount >= 100 ? '原价' : discountText(discount)),
    storeState: isStore ? '已开店' : (APPLICATION_STATES[toNumber(user.open_store_step)] ?? '可申请'),
  }
}

export function countJoinedThisMonth(members: Pick<InvitedUser, 'spread_time'>[], today = dayjs()): number {
  // For March 2026 this matches 2026-03 or 2026.03, followed by a separator, a space or the end.
  const thisMonth = new RegExp(`^${today.format('YYYY')}[.-]${today.format('MM')}([.\\s-]|$)`)
  return members.filter(({ spread_time }) => thisMonth.test(String(spread_time).trim())).length
}

/**
 * Below ten thousand the amount is returned untouched, so '9999.50' keeps its decimals; 15000
 * becomes 1.5万.
 */
const yuanText = (amount: Numeric) =>
  toNumber(amount) < 10_000 ? amount : `${briefly($h.Div(amount, 10_000))}万`

export function metricText({ reached, lack, target, unit }: Partial<UpgradeMetric>): string {
  // Comes first, so a metric that is reached ignores whatever `lack` still says.
  if (isOn(reached)) return '已达标'
  if (unit === '元') return `还差 ${yuanText(lack || 0)} / 需 ${yuanText(target || 0)}`
  return `还差 ${lack || 0} / 需 ${target || 0} ${unit ?? ''}`
}

/** Orders in flow wait for other stores, so they do not count. */
export function waitingText({ receive, purchase, reject, refund }: ReportTodoCount = {}): string {
  // Each count is converted before adding, as text would be joined instead: '1' and 2 must give 3.
  const total = [receive, purchase, reject, refund].reduce<number>((sum, count) => sum + toNumber(count), 0)
  return total > 0 ? `有 ${total} 笔订单待处理` : '收单 / 进货 / 流程订单 / 我的订单'
}
