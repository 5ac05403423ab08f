/*
 * Runs the write-off of a card that holds a number of uses. The shared write-off loads the card
 * and starts with every line selected; when it is done, the written-off quantities are subtracted
 * from the lines here and the list of records is loaded again. `hasUsesLeft` follows from the same
 * lines.
 */
import { computed } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { LineQuantity } from '@/api/staff/orders'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { useWriteOff } from '@/features/write-off/useWriteOff'
import { useWriteOffOrigin } from '@/features/write-off/useWriteOffOrigin'
import { surplusOf } from '@/features/write-off/writeOffLines'
import { alwaysReady } from '@/composables/prerequisites'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'

/** A counted card is loaded once; after that its uses are counted down here. */
export function useCountedCard() {
  const { mode, auth, home } = useWriteOffOrigin()
  const id = usePageQuery().text('id')

  const writeOff = useWriteOff({
    oid: id,
    auth,
    emptyText: '请选择未核销的商品',
    checksFirst: true,
    atOnce: true,
    needs: alwaysReady(() => recordList.reload()),
    onStarted: (choice) => choice.selectAll(true),
    onDone({ cartIds, msg }) {
      cartIds.forEach(countDown)
      void Tips(msg, recordList.reload)
    },
  })

  const recordList = useResource(
    async () => {
      const { data } = await mode.calls.queryWriteOffRecords(id, { product_type: PRODUCT_TYPE.timesCard })
      return recordsOf(data?.list)
    },
    { silent: true },
  )

  // With 5 uses left and 2 written off, 3 remain, and an input of 4 is lowered to 3. At 0 the line
  // is marked as written off and its input becomes 0.
  function countDown({ cart_id, cart_num }: LineQuantity) {
    const line = writeOff.choice.lines.find((each) => each.cart_id === cart_id)
    // A quantity for a line that is not on the card changes nothing.
    if (!line) return
    const left = surplusOf(line) - toNumber(cart_num)
    line.surplus_num = left
    line.is_writeoff = left ? 0 : 1
    line.surplus_num_input = Math.min(line.surplus_num_input, left)
  }

  const hasUsesLeft = computed(() => writeOff.choice.lines.some(surplusOf))
  return { home, writeOff, recordList, hasUsesLeft }
}
