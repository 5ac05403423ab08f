/*
 * Seeds the broadcasts and the empty list of reminders booked for them. An entry is composed from
 * a presenter, a title with its cover and the fields that its `kind` needs; dates are computed
 * relative to the current day. Bookings refer to broadcasts by the id assigned at the end.
 */
import type { LiveSession } from '@/api/content/live'
import { DAY, dateText, now } from '../../core/clock'
import { defineState } from '../../core/shop'
import type { GoodsName } from '../../pictures/goods'

const BUYER = { anchor: '阿禾', anchor_initial: '禾', anchor_role: '产地买手', ava_bg: '#2C9C72' }
const COOK = { anchor: '岚姐', anchor_initial: '岚', anchor_role: '', ava_bg: '#F05828' }

/**
 * Negative offsets give past days: `day(1)` is tomorrow and `day(-2)` the day before yesterday.
 */
const day = (fromToday: number) => dateText(now() + fromToday * DAY, 'M月D日')

export const broadcasts = defineState((shop): LiveSession[] => {
  const about = (picture: GoodsName, title: string) => ({
    title,
    cover: shop.url(`/uploads/goods/${picture}-wide.png`),
  })
  // Ids come from the position and start at 1, so the 0 that a missing `id` is read as matches no
  // broadcast. An entry inserted higher up shifts the ids below it.
  return [
    {
      kind: 0,
      ...BUYER,
      ...about('strawberry', '走进丹东草莓园，现摘现发'),
      viewers_text: '1.2万',
      goods_count: 8,
    },
    {
      kind: 0,
      ...COOK,
      ...about('beef', '岚姐的厨房：十分钟煎好牛排'),
      viewers_text: '3860',
      goods_count: 5,
    },
    {
      kind: 1,
      ...BUYER,
      ...about('crab', '开渔啦！东海渔港直播'),
      start_text: `${day(1)} 19:30`,
      booked_count: 326,
    },
    {
      kind: 1,
      ...COOK,
      ...about('dumplings', '一起包饺子'),
      start_text: `${day(3)} 20:00`,
      booked_count: 158,
    },
    {
      kind: 2,
      ...BUYER,
      ...about('orange', '赣南脐橙开园日'),
      date_text: day(-2),
      duration: '1小时42分',
      viewers_text: '2.6万',
    },
    { kind: 2, ...COOK, ...about('bread', '周末烘焙课：松软吐司'), date_text: day(-6), viewers_text: '9420' },
  ].map((broadcast, index) => ({ id: index + 1, ...broadcast }))
})

/** Who has booked a reminder of which broadcast. */
export const bookings = defineState((): { uid: number; id: number }[] => [])
