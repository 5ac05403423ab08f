import { ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { queryWriteOffCartInfo, VERIFY_AUTH, writeOffOrder, type WriteOffLine } from '@/api/staff/writeOff'
import type { ChosenLine } from '@/features/write-off/writeOffLines'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { isOn, sameId } from '@/utils/values'

const auth = VERIFY_AUTH.storeStaff

/** Unlike goods at the counter, every line goes out with its number as it stands, 0 included. */
export function useReservationWriteOff(oid: Id) {
  const lines = ref<ChosenLine[]>([])
  let inDoubt = false

  /** After a write-off without an answer, a line that has moved starts at 0, so that no further use goes unseen. */
  function startingNumber({ cart_id, surplus_num }: WriteOffLine) {
    const before = inDoubt && lines.value.find((line) => sameId(line.cart_id, cart_id))
    if (before) return sameId(before.surplus_num, surplus_num) ? before.surplus_num_input : 0
    return isOn(surplus_num) ? 1 : 0
  }

  const orderInfo = useResource(async () => recordOf(await queryWriteOffCartInfo({ oid, auth })), {
    onLoaded({ cart_info }) {
      lines.value = recordsOf(cart_info).map((line) => ({
        ...line,
        checked: true,
        surplus_num_input: startingNumber(line),
      }))
      inDoubt = false
    },
  })

  const writeBnt = useWrite(
    async () => {
      const cart_ids = lines.value.map((line) => ({
        cart_id: line.cart_id,
        cart_num: line.surplus_num_input,
      }))
      const { msg } = await writeOffOrder({ auth, oid, cart_ids })
      await Tips(msg || '核销成功', orderInfo.reload)
    },
    {
      needs: orderInfo,
      record: `order/${oid}`,
      onUnclear: () => (inDoubt = true),
      onError: hintIfUnanswered('请核对已核销次数'),
    },
  )

  return { orderInfo, lines, writeBnt }
}
