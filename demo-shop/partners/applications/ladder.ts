import type { LevelProduct, UpgradeLevel } from '@/api/partners/distribution'
import type { User } from '../../account/users/state'
import { listItem } from '../../catalogue/goods/records'
import { GOODS, productById } from '../../catalogue/goods/state'
import type { Shop } from '../../core/shop'
import { boughtLines } from '../../trade/orders/order'
import { ordersOf } from '../../trade/orders/state'

/** What a store has bought in a month. */
export interface Results {
  amount: number
  orders: number
}

export interface StoreLevel {
  id: number
  grade: number
  name: string
  discount: number
  color: string
  /** The goods that lead to it. */
  goods: number[]
  /** What a month must bring to reach it. */
  targets?: Results
}

/** Buying one of its goods is the first step to a store. */
export const ENTRY_LEVEL: StoreLevel = {
  id: 12,
  grade: 2,
  name: '创业团长',
  discount: 95,
  color: '#B9822C',
  goods: [GOODS['gift-box'], GOODS.tea],
}

/** The levels that a store climbs. */
// prettier-ignore
export const STORE_LEVELS: StoreLevel[] = [
  ENTRY_LEVEL,
  { id: 13, grade: 3, name: '小批发商', discount: 90, color: '#1F7A55', goods: [GOODS.shrimp, GOODS.beef], targets: { amount: 10_000, orders: 30 } },
  { id: 14, grade: 4, name: '中批发商', discount: 85, color: '#2F6FD0', goods: [GOODS.oil, GOODS.rice], targets: { amount: 50_000, orders: 100 } },
  { id: 15, grade: 5, name: '大批发商', discount: 80, color: '#7C5CE0', goods: [GOODS.crab], targets: { amount: 100_000, orders: 200 } },
]

export const levelAbove = (user: User) => STORE_LEVELS.find(({ grade }) => grade > Number(user.grade_grade))

export const levelGoods = (shop: Shop, level: StoreLevel): LevelProduct[] =>
  level.goods.map((id) => {
    const { image, store_name = '', price = 0, ot_price } = listItem(productById(shop, id))
    return { id, image, store_name, price, ot_price }
  })

/** Raises a user to a level; never lowers. */
export function promote(user: User, { grade, name, discount }: StoreLevel): void {
  if (grade > Number(user.grade_grade))
    Object.assign(user, { grade_grade: grade, grade_name: name, grade_discount: discount })
}

export function entryGoodsBought(shop: Shop, uid: number): number[] {
  const lines = ordersOf(shop, uid)
    .filter((order) => order.paid)
    .flatMap(boughtLines)
  return ENTRY_LEVEL.goods.filter((id) => lines.some((line) => line.productInfo.id === id))
}

const STATE_TEXTS = { unlocked: '已达成', pending: '审核中', current: '可升级', locked: '未解锁' }

/** The ladder as a user stands on it, who may be waiting for the level with `pendingId`. */
export function upgradeLevels(shop: Shop, user: User, pendingId?: number): UpgradeLevel[] {
  const next = levelAbove(user)
  function stateOf(level: StoreLevel) {
    if (!next || level.grade < next.grade) return 'unlocked'
    if (level.id === pendingId) return 'pending'
    return level === next ? 'current' : 'locked'
  }
  return STORE_LEVELS.map((level) => ({
    level_id: level.id,
    grade: level.grade,
    name: level.name,
    discount: level.discount,
    state: stateOf(level),
    state_text: STATE_TEXTS[stateOf(level)],
    goods: levelGoods(shop, level),
  }))
}
