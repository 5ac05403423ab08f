/*
 * Lists the live broadcasts and lets a user book or cancel a reminder. Both replies take their
 * booking fields from `bookingOf`, which combines a broadcast's seeded count with the rows in
 * `bookings`.
 */
import type { bookLive, getLiveList, LiveSession } from '@/api/content/live'
import { refuse, type Call } from '../../core/call'
import { removeFrom } from '../../core/lists'
import { get, post } from '../../core/routes'
import { bookings, broadcasts } from './state'

function bookingOf(call: Call, broadcast: LiveSession) {
  const uids = bookings(call.shop).flatMap(({ id, uid }) => (id === broadcast.id ? [uid] : []))
  // Reading `call.uid` ends a guest's call, so the list needs a login too. The total adds real
  // bookings to the seeded ones: 326 and one booking give 327.
  return { booked: uids.includes(call.uid), booked_count: Number(broadcast.booked_count ?? 0) + uids.length }
}

export const liveRoutes = [
  get<typeof getLiveList>('marketing/live/list', (call) => {
    const list = broadcasts(call.shop).map((broadcast) => ({ ...broadcast, ...bookingOf(call, broadcast) }))
    return { list, counts: [0, 1, 2].map((kind) => list.filter((entry) => entry.kind === kind).length) }
  }),

  post<typeof bookLive>('marketing/live/book', (call) => {
    const [id, uid, books] = [call.number('id'), call.uid, call.number('action') === 1]
    const preview = broadcasts(call.shop).find((entry) => entry.id === id && entry.kind === 1)
    if (!preview) refuse('该场次无法预约')
    // The user's earlier booking goes first, so booking twice still counts once. Any action other
    // than 1 stops here as a cancellation, even if nothing was booked.
    removeFrom(bookings(call.shop), (booking) => booking.id === id && booking.uid === uid)
    if (books) bookings(call.shop).push({ id, uid })
    call.msg = books ? '预约成功，开播前提醒你' : '已取消预约'
    return bookingOf(call, preview)
  }),
]
