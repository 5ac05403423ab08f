import { ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { queryWriteOffCartInfo, VERIFY_AUTH, writeOffOrder } from '@/api/staff/writeOff'
import type { ChosenLine } from '@/features/write-off/writeOffLines'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { isOn } from '@/utils/values'

const auth = VERIFY_AUTH.storeStaff

/** Unlike goods at the counter, every line goes out with its number as it stands, 0 included. */
export function useReservationWriteOff(oid: Id) {
  const lines = ref<ChosenLine[]>([])
  /** After a write-off without an answer every line stands at 0, so that a further tap uses up nothing unseen. */
  let inDoubt = false

  const orderInfo = useResource(async () => recordOf(await queryWriteOffCartInfo({ oid, auth })), {
    onLoaded({ cart_info }) {
      lines.value = recordsOf(cart_info).map((line) => ({
        ...line,
        checked: true,
        surplus_num_input: !inDoubt && isOn(line.surplus_num) ? 1 : 0,
      }))
    },
  })

  const writeBnt = useWrite(
    async () => {
      const cart_ids = lines.value.map((line) => ({
        cart_id: line.cart_id,
        cart_num: line.surplus_num_input,
      }))
      const { msg } = await writeOffOrder({ auth, oid, cart_ids })
      inDoubt = false
      await Tips(msg || '核销成功', orderInfo.reload)
    },
    {
      needs: orderInfo,
      record: `order/${oid}`,
      onUnclear() {
        inDoubt = true
        for (const line of lines.value) line.surplus_num_input = 0
      },
      onError: hintIfUnanswered('请核对已核销次数'),
    },
  )

  return { orderInfo, lines, writeBnt }
}
