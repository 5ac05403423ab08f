/*
 * Turns a table of short rows into the demo's salon events. A row's position gives its id, both in
 * the name-to-id map and in the built list, so inserting or moving a row renumbers the ones after
 * it. Dates are counted from the day the list is built, which keeps some events open, one not yet
 * open and one over.
 */
import dayjs from 'dayjs'
import { DAY, HOUR, now } from '../../core/clock'
import { defineState } from '../../core/shop'
import type { SalonScene } from '../../pictures/salon'

export const CATEGORIES = ['烹饪课堂', '亲子体验', '品鉴沙龙', '门店培训'].map((name, index) => ({
  id: index + 1,
  name,
}))

/**
 * A quota of 0 sets no limit, and a negative inDays puts the event in the past.
 */
type Row = [
  title: string,
  scene: SalonScene,
  categoryId: number,
  price: number,
  quota: number,
  taken: number,
  inDays: number,
]

// prettier-ignore
const ROWS = {
  seafood:   ['深海鲜味料理课：三文鱼的三种吃法', 'seafood', 1, 128, 20, 8, 6],
  tea:       ['西湖龙井品鉴会', 'tea', 3, 0, 30, 17, 4],
  feast:     ['时令家宴烹饪课', 'feast', 1, 199, 16, 9, 9],
  farm:      ['亲子农场采摘日', 'farm', 2, 68, 40, 22, 12],
  training:  ['新店长经营训练营（两日）', 'store', 4, 0, 0, 35, 15],
  dumplings: ['手工水饺课', 'dumplings', 1, 59.9, 12, 12, 3],
  fruit:     ['当季鲜果品鉴沙龙', 'fruit', 3, 39, 24, 0, 45],
  cake:      ['周末蛋糕裱花课', 'baking', 2, 158, 10, 6, 20],
  display:   ['生鲜陈列与损耗管理', 'store', 4, 299, 50, 14, 25],
  breakfast: ['元气早餐公开课', 'baking', 1, 0, 60, 41, 8],
  juice:     ['小小果汁调配师', 'fruit', 2, 49, 15, 4, 18],
  baking:    ['亲子烘焙体验课', 'baking', 2, 99, 12, 10, -33],
} satisfies Record<string, Row>

/** The events' ids, in the order of the list. */
export const SALONS = Object.fromEntries(Object.keys(ROWS).map((name, index) => [name, index + 1])) as Record<
  keyof typeof ROWS,
  number
>

export const salons = defineState(() =>
  Object.values<Row>(ROWS).map(([title, scene, categoryId, price, quota, taken, inDays], index) => {
    const id = index + 1
    const isTraining = id === SALONS.training
    // With inDays 6 an event starts at 14:00 six days from today and closes for sign-up one day
    // before that. With 45, sign-up opens only in 15 days.
    const start = dayjs().startOf('day').add(inDays, 'day').hour(14).unix()
    return {
      ...{ id, title, scene, categoryId, quota, start },
      price: price.toFixed(2),
      /** The seats of people who have no account here. */
      taken,
      end: start + 3 * HOUR + (isTraining ? DAY : 0),
      opens: start - 30 * DAY,
      closes: start - DAY,
      needsAudit: isTraining,
      added: Math.min(now(), start) - (((index * 5) % 12) + 10) * DAY,
    }
  }),
)

export type Salon = ReturnType<typeof salons>[number]
