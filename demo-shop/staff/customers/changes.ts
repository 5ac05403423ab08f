/*
 * Lets administrators change customers. One route picks a change from a table by the request's
 * number and applies it to one or more users; the other adds to or takes from a balance or points.
 * Both name the permission they need before they look up a customer, and set the reply's message
 * last.
 */
import type { updateAdminUser, updateUserAsset } from '@/api/staff/customers'
import type { User } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { post } from '../../core/routes'
import { grantCoupon, issueById } from '../../marketing/coupons/state'
import { book } from '../../money/ledgers/state'
import { staffOf } from '../guard'
import { addMemberDays, customerById, fileOf, GROUPS, LEVELS } from './state'

/**
 * The user holds the level's name, not its id; `levelIdOf` later finds the id again by that name.
 */
function setLevel(call: Call, user: User) {
  user.vip_name = LEVELS.find(({ id }) => id === call.number('level'))?.name ?? refuse('等级不存在')
}

/**
 * The request sends a positive count and gives the direction apart: 30 days with `days_status` 1
 * adds 30, with any other status takes 30 away.
 */
function changeDays(call: Call, user: User) {
  const days = call.number('days')
  if (!Number.isInteger(days) || days <= 0) refuse('请输入整数天数')
  if (user.pay_vip_forever) refuse('永久会员无需调整时长')
  addMemberDays(user, call.number('days_status') === 1 ? days : -days)
}

function giveCoupon(call: Call, user: User) {
  grantCoupon(call.shop, user.uid, issueById(call.shop, call.number('coupon_id')))
}

function setGroup(call: Call, user: User) {
  const group = GROUPS.find(({ id }) => id === call.number('group_id')) ?? refuse('分组不存在')
  fileOf(call.shop, user.uid).groupId = group.id
}

/** One customer's labels are replaced; a batch adds to what each has. */
function setLabels(call: Call, user: User, isBatch: boolean) {
  const file = fileOf(call.shop, user.uid)
  // The Set drops repeats: in a batch, labels 1 and 11 plus a request for 11 and 21 give 1, 11 and
  // 21. For a single customer an empty request clears the labels.
  file.labelIds = [...new Set([...(isBatch ? file.labelIds : []), ...call.ids('label_id')])]
}

/** By the request's `type`. */
const CHANGES = new Map<number, { permission: string; apply: typeof setLabels; msg: string }>([
  [1, { permission: 'level', apply: setLevel, msg: '修改成功' }],
  [2, { permission: 'svip', apply: changeDays, msg: '修改成功' }],
  [3, { permission: 'coupon', apply: giveCoupon, msg: '发送成功' }],
  [4, { permission: 'group', apply: setGroup, msg: '修改成功' }],
  [5, { permission: 'label', apply: setLabels, msg: '设置成功' }],
])

export const changeRoutes = [
  post<typeof updateAdminUser>('admin/user/update', (call) => {
    const { permission, apply, msg } = CHANGES.get(call.number('type')) ?? refuse('参数错误')
    // The form of `uid` decides, not the count: a list with one id is still a batch and needs the
    // batch permission, such as "mall-admin-user-batch_group".
    const isBatch = Array.isArray(call.input<{ uid: unknown }>().uid)
    staffOf(call, 'admin', `mall-admin-user-${isBatch ? 'batch_' : ''}${permission}`)
    // All customers are looked up before the first change, so one unknown id refuses the request
    // with nothing changed.
    const customers = call.ids('uid').map((uid) => customerById(call.shop, uid))
    if (!customers.length) refuse('请选择用户')
    for (const user of customers) apply(call, user, isBatch)
    call.msg = msg
  }),

  post<typeof updateUserAsset>('admin/user/update_other/:uid', (call) => {
    const isBalance = call.number('type') === 1
    staffOf(call, 'admin', isBalance ? 'mall-admin-user-moeny' : 'mall-admin-user-integral')
    const { uid } = customerById(call.shop, call.number('uid'))
    const amount = call.number('number')
    // Rounding must leave the amount as it was: 12.5 passes as money, but 12.345 does not, nor
    // does 1.5 as points. NaN is refused too, because it never equals itself.
    if (amount <= 0 || Number(amount.toFixed(isBalance ? 2 : 0)) !== amount)
      refuse(isBalance ? '金额最多两位小数' : '积分须为整数')
    const adds = call.number('status') === 1
    book(call.shop, uid, isBalance ? 'balance' : 'points', adds ? amount : -amount, {
      kind: 'system',
      mark: `系统${adds ? '增加' : '减少'}${isBalance ? '余额' : '积分'}`,
    })
    call.msg = '修改成功'
  }),
]
