import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { queryWriteOffCartInfo, VERIFY_AUTH, writeOffOrder } from '@/api/staff/writeOff'
import { useLineChoice } from '@/features/write-off/useLineChoice'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { hintIfUnanswered, Tips } from '@/services/tips'

const auth = VERIFY_AUTH.storeStaff

/** Unlike goods at the counter, every line goes out with its number as it stands, 0 included. */
export function useReservationWriteOff(oid: Id) {
  /** After a write-off without an answer every line stands at 0, so that a further tap uses up nothing unseen. */
  let inDoubt = false
  /** The numbers begin anew with the load that follows a write-off. Any other load keeps them. */
  let startsOver = false
  const choice = useLineChoice({ startsAtOne: () => !inDoubt })

  const orderInfo = useResource(async () => recordOf(await queryWriteOffCartInfo({ oid, auth })), {
    onLoaded({ cart_info }) {
      if (startsOver) choice.take(cart_info)
      else choice.renew(cart_info)
      startsOver = false
    },
  })

  const writeBnt = useWrite(
    async () => {
      const cart_ids = choice.lines.map((line) => ({
        cart_id: line.cart_id,
        cart_num: line.surplus_num_input,
      }))
      const { msg } = await writeOffOrder({ auth, oid, cart_ids })
      inDoubt = false
      startsOver = true
      await Tips(msg || '核销成功', orderInfo.reload)
    },
    {
      needs: orderInfo,
      record: `order/${oid}`,
      refusalIsNews: true,
      onUnclear() {
        inDoubt = true
        for (const line of choice.lines) line.surplus_num_input = 0
      },
      onError: hintIfUnanswered('请核对已核销次数'),
    },
  )

  return { orderInfo, choice, writeBnt }
}
