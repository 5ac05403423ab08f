/*
 * Measures a promoter's progress against a fixed ladder and derives the level from it. Progress is
 * computed on each call from invitees, commission entries and orders; no level is stored here, so
 * it follows those figures at once. The task list decides completion, and a user's level is the
 * highest one whose tasks are all finished.
 */
import type { AgentLevel, AgentLevelTask } from '@/api/partners/distribution'
import { sum } from '../../core/money'
import type { Shop } from '../../core/shop'
import { entriesOf } from '../../money/ledgers/state'
import { ordersOf } from '../../trade/orders/state'
import { inviteesOf } from '../invitations/state'

/** The commission that orders have brought a user. */
export const earnings = (shop: Shop, uid: number) =>
  entriesOf(shop, uid, 'commission').filter(({ kind, pm }) => kind === 'order' && pm)

/**
 * The sum is a decimal object rather than a plain number; callers turn it into one with toNumber
 * or into text with toFixed.
 */
export const earnedBy = (shop: Shop, uid: number) => sum(earnings(shop, uid).map(({ number }) => number))

/** Every level sets the same three tasks. */
const TASKS = [
  {
    type: 1,
    goal: '邀请好友',
    unit: '人',
    icon: 'user-add-fill',
    desc: '好友确认邀请或通过你的海报注册后计入。',
    // Only those bound directly under the user count, not the people they invited in turn.
    progress: (shop: Shop, uid: number) => inviteesOf(shop, uid).length,
  },
  {
    type: 4,
    goal: '累计佣金',
    unit: '元',
    icon: 'money-cny-circle-fill',
    desc: '成员下单并确认收货后，佣金计入累计。',
    progress: (shop: Shop, uid: number) => earnedBy(shop, uid).toNumber(),
  },
  {
    type: 3,
    goal: '本人下单',
    unit: '单',
    icon: 'shopping-bag-3-fill',
    desc: '本人在商城付款成功的订单计入。',
    // Orders that are not paid do not count.
    progress: (shop: Shop, uid: number) => ordersOf(shop, uid).filter(({ paid }) => paid).length,
  },
]

/** `targets` follow the order of the tasks; a level leaves out the last ones by naming fewer. */
const LEVELS = [
  { id: 1, name: '青苗推客', color: '#2C9C72', one_brokerage: 2, two_brokerage: 1, targets: [3, 100] },
  { id: 2, name: '金穗推客', color: '#C98A1B', one_brokerage: 5, two_brokerage: 2, targets: [10, 300, 5] },
  {
    id: 3,
    name: '丰收合伙人',
    color: '#E0562B',
    one_brokerage: 10,
    two_brokerage: 5,
    targets: [30, 3000, 20],
  },
]

export const agentLadder = (shop: Shop): AgentLevel[] =>
  LEVELS.map(({ id, name, color, one_brokerage, two_brokerage }) => {
    const image = shop.url(`/uploads/attach/agent/level${id}.png`)
    return { id, name, color, one_brokerage, two_brokerage, image, icon: image }
  })

export function tasksOf(shop: Shop, uid: number, levelId: number): AgentLevelTask[] {
  // An unknown level has no targets and therefore no tasks. Level 1 names two targets and takes
  // the first two tasks, so own orders count only from level 2 on. A known level with an empty
  // list would pass as done for everybody, because `every` is true for no tasks.
  const targets = LEVELS.find(({ id }) => id === levelId)?.targets ?? []
  return TASKS.slice(0, targets.length).map(({ type, goal, unit, icon, desc, progress }, index) => {
    // With one invitee at level 1, the first task has new_number 1 and number 3, is not finished
    // and shows 2 still to go. Its id is 10, from level 1 times 10 plus index 0, which stays
    // unique while a level has at most ten tasks.
    const [new_number, number = 0] = [progress(shop, uid), targets[index]]
    return {
      ...{ type, desc, new_number, number },
      id: levelId * 10 + index,
      name: `${goal}满 ${number} ${unit}`,
      finish: new_number >= number,
      task_type_title: `还差 ${sum([number, -new_number])} ${unit}`,
      image: shop.url(`/uploads/icons/${icon}.png`),
    }
  })
}

/** The id of the highest level whose tasks a user has all done, or 0. */
export const agentLevelOf = (shop: Shop, uid: number): number =>
  LEVELS.findLast(({ id }) => tasksOf(shop, uid, id).every(({ finish }) => finish))?.id ?? 0
