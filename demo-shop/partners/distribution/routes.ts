/*
 * Answers the promoter pages: level and tasks, commission and withdrawal records, team members,
 * posters and the explanation text. The handlers read ledgers, withdrawals, invitations and the
 * level calculation and shape the rows; none of them writes to the shop. Sums and counts are taken
 * before a page is cut, so they do not change from page to page.
 */
import type * as commission from '@/api/partners/commission'
import type * as api from '@/api/partners/distribution'
import type { getMoneyList } from '@/api/wallet/wallet'
import { userRecord } from '../../account/users/record'
import { userById } from '../../account/users/state'
import { SITE_NAME } from '../../content/site/state'
import type { Call } from '../../core/call'
import { dateText, dayText } from '../../core/clock'
import { sum } from '../../core/money'
import { get, post } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { entriesOf } from '../../money/ledgers/state'
import { withdrawals } from '../../money/withdrawals/state'
import { inviteesOf } from '../invitations/state'
import { agentLadder, agentLevelOf, earnedBy, earnings, tasksOf } from './agentLevels'

/**
 * The pieces are joined without a separator, and the table opens in the second and closes in the
 * third, so those two must stay next to each other and in this order.
 */
const EXPLANATION = [
  '<h3>如何赚取佣金</h3><p>把海报或邀请码分享给好友，好友成为你的成员后，TA 每次下单并确认收货，你都能获得佣金。</p>',
  '<h3>佣金比例</h3><table><tr><th>成员</th><th>比例</th></tr><tr><td>一级（你邀请的人）</td><td>10%</td></tr>',
  '<tr><td>二级（TA 们邀请的人）</td><td>3%</td></tr></table>',
  '<h3>结算与提现</h3><p>佣金到账后冻结 7 天，售后期满即可提现；发生退款的订单不计佣金。</p>',
  '<h3>经营等级</h3><p>完成等级任务即可升级，等级越高，分佣上浮越多。</p>',
].join('')

/**
 * Numbers 1 to 3 are in use: the poster page offers all three and the banner shows the first, so
 * the image names must match them.
 */
const posterBackground = (shop: Shop, number: number) =>
  shop.url(`/uploads/attach/spread/poster${number}.png`)

/** Whether a row passes the call's search and date range. */
const matches = (call: Call, text: string, time: number) =>
  text.includes(call.text('keyword')) && time >= call.number('start') && time <= call.number('stop', Infinity)

const levelRoutes = [
  get<typeof api.getAgentLevelList>('v2/agent/level_list', ({ shop, uid }) => {
    const { avatar, nickname, commissionCount, broken_commission } = userRecord(shop, uid)
    const level_list = agentLadder(shop)
    // This is 0 until the first level is done. No rung of the ladder has that id, so level_info is
    // then an empty array instead of a level.
    const agent_level = agentLevelOf(shop, uid)
    // Only the user's own weixin withdrawals in status 1 make up un_receive_count; other types and
    // states are left out.
    const waiting = withdrawals(shop).filter(
      (each) => each.uid === uid && each.type === 'weixin' && each.status === 1,
    )
    return {
      level_list,
      level_info: level_list.find(({ id }) => id === agent_level) ?? [],
      user: {
        ...{ agent_level, avatar, nickname, commissionCount, broken_commission },
        accumulate: earnedBy(shop, uid).toFixed(2),
        un_receive_count: waiting.length,
      },
    }
  }),

  get<typeof api.getAgentLevelTaskList>('v2/agent/level_task_list', (call) => ({
    list: tasksOf(call.shop, call.uid, call.number('id')),
  })),
]

const recordRoutes = [
  get<typeof getMoneyList<commission.CommissionRecord>>('v2/user/money_list/3', (call) => {
    // The keyword is looked for in the entry's mark, and both date bounds are inclusive. The list
    // and the two totals share this filtered result.
    const entries = entriesOf(call.shop, call.uid, 'commission').filter(({ mark, time }) =>
      matches(call, mark, time),
    )
    // An entry with the other pm adds 0. Entries of 12.50 and 7.50 with pm 1 and one of 5 with pm
    // 0 give an income of 20.00 and an expend of 5.00.
    const total = (pm: number) => sum(entries.map((entry) => (entry.pm === pm ? entry.number : 0))).toFixed(2)
    return {
      list: call
        .page(entries)
        .map(({ mark, time, pm, number }) => ({ title: mark, add_time: dateText(time), pm, number })),
      income: total(1),
      expend: total(0),
    }
  }),

  get<typeof getMoneyList<commission.CommissionRecord>>('v2/user/money_list/4', (call) => {
    const own = withdrawals(call.shop).filter(({ uid, time }) => uid === call.uid && matches(call, '', time))
    // A negative status is reported as 2 in status but stays negative in extract_status, and
    // anything above 1 is cut to 1 in both. So -1 gives 2 and -1, 0 gives 0 and 0, and 3 gives 1
    // and 1.
    return {
      list: call.page(own).map(({ amount, status, fail_msg, time }) => ({
        title: '佣金提现',
        add_time: dateText(time),
        pm: 0,
        number: amount,
        status: status < 0 ? 2 : Math.min(status, 1),
        extract_status: Math.min(status, 1),
        extract_msg: fail_msg,
      })),
    }
  }),

  post<typeof api.querySpreadPeople>('spread/people', (call) => {
    const { shop, uid } = call
    const first = inviteesOf(shop, uid)
    // The second grade is made of the invitees of each direct member; the lookup goes no deeper,
    // in line with brokerage_level 2.
    const second = first.flatMap((member) => inviteesOf(shop, member.uid))
    // Grade 0 lists the direct members, any other number the second grade. The search narrows
    // count and price, while total and totalLevel keep giving the full size of both grades.
    const members = (call.number('grade') ? second : first).filter(({ nickname, joinedAt }) =>
      matches(call, nickname, joinedAt),
    )
    // Entries are tied to members by text: the mark has to begin with the nickname. The price
    // therefore depends on how the ledger words its marks, and it covers all members found, not
    // just those on the page.
    const earned = earnings(shop, uid).filter(({ mark }) =>
      members.some(({ nickname }) => mark.startsWith(nickname)),
    )
    return {
      list: call.page(members).map((member) => ({
        avatar: member.avatar,
        nickname: member.nickname,
        time: dayText(member.joinedAt),
        childCount: inviteesOf(shop, member.uid).length,
        orderCount: member.orderCount,
        numberCount: member.spent,
      })),
      total: first.length,
      totalLevel: second.length,
      count: members.length,
      price: sum(earned.map(({ number }) => number)).toFixed(2),
      brokerage_level: 2,
    }
  }),
]

export const distributionRoutes = [
  ...levelRoutes,
  ...recordRoutes,

  get<typeof commission.getSpreadPosterInfo>('user/spread_info', ({ shop, uid }) => {
    const { nickname, avatar } = userById(shop, uid)
    const spread = [1, 2, 3].map((number) => ({ pic: posterBackground(shop, number) }))
    return { spread, nickname, avatar, site_name: SITE_NAME }
  }),

  get<typeof commission.getSpreadBanners>('spread/banner', ({ shop }) => [
    { poster: posterBackground(shop, 1) },
  ]),

  get<typeof commission.getDistributionExplanation>('agreement/2', () => ({
    member_explain: { content: EXPLANATION },
  })),
]
