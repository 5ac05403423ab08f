import type { ApiResponse, Flag, Id, Numeric } from '@/api/client/types'
import { Tips } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'

/** A review, or a reply to one. */
export interface Likeable {
  id: Id
  is_praise?: Flag
  praise?: Numeric
}

type PraiseCall = (id: Id) => Promise<ApiResponse>

const underWay = new WeakSet<Likeable>()

/** Likes the item or takes the like back, and updates it in place. Ignores taps meanwhile, and fails silently. */
export async function togglePraise(item: Likeable, like: PraiseCall, takeBack: PraiseCall): Promise<void> {
  if (underWay.has(item)) return
  underWay.add(item)
  const liked = isOn(item.is_praise)
  const reply = await (liked ? takeBack : like)(item.id).catch(() => null)
  underWay.delete(item)
  if (!reply) return
  item.is_praise = !liked
  item.praise = Math.max(0, toNumber(item.praise) + (liked ? -1 : 1))
  void Tips(reply.msg)
}
