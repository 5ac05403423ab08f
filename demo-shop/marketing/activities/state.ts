import dayjs from 'dayjs'
import type { SeckillSlot } from '@/api/marketing/activity'
import type { Picture } from '../../catalogue/goods/table'
import { HOUR, now } from '../../core/clock'
import { defineState } from '../../core/shop'

/** An activity's goods, each with the percentage of the usual price that is left to pay. */
export type Offers = Partial<Record<Picture, number>>

export interface FlashSlot {
  id: number
  /** Unix seconds. */
  start: number
  stop: number
  offers: Offers
}

const SLOT_HOURS = 6

const SLOT_OFFERS: Offers[] = [
  { strawberry: 65, milk: 80, bread: 60, banana: 62, yogurt: 70, egg: 75 },
  { strawberry: 65, pork: 70, broccoli: 60, fish: 72, kiwi: 66, pumpkin: 60 },
  { strawberry: 65, shrimp: 76, watermelon: 60, chicken: 70, corn: 66, mushroom: 62 },
  { strawberry: 65, beef: 70, juice: 66, dumplings: 66, cookies: 70, grape: 72 },
]

/** Today's flash sales, which follow one another around the clock. */
const slotsOfToday = (): FlashSlot[] =>
  SLOT_OFFERS.map((offers, index) => {
    const start = dayjs().startOf('day').unix() + index * SLOT_HOURS * HOUR
    return { id: index + 1, start, stop: start + SLOT_HOURS * HOUR, offers }
  })

/** Replace `slots` to run the flash sales by another timetable. */
export const flashSales = defineState(() => ({ slots: slotsOfToday }))

export const slotRecord = ({ id, start, stop }: FlashSlot): SeckillSlot => ({
  id,
  stop,
  status: now() >= stop ? 0 : now() >= start ? 1 : 2,
})

export const BARGAINS: Offers = { rice: 90, oil: 90, honey: 85, tea: 90, sausage: 85, nuts: 90 }
export const GROUP_BUYS: Offers = { nuts: 75, kiwi: 74, sausage: 76, honey: 72, dumplings: 80, cookies: 78 }
export const NEWCOMER_GOODS: Offers = { egg: 38, banana: 37, tomato: 41, bread: 53, yogurt: 60, carrot: 33 }
export const NEWCOMER_POINTS = 100
