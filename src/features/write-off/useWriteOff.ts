import { reactive, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { LineQuantity } from '@/api/staff/orders'
import {
  queryWriteOffCartInfo,
  writeOffOrder,
  type VerifyAuth,
  type WriteOffCartInfo,
} from '@/api/staff/writeOff'
import type { LoadOptions } from '@/composables/loadOptions'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { leaveField } from '@/platform/input/keyboard'
import { Tips } from '@/services/tips'
import { useLineChoice, type ChoiceRules, type LineChoice } from './useLineChoice'
import { completesOrder, quantityOf } from './writeOffLines'

/** How long "加载中" shows before a write-off is sent, in ms. */
const WRITE_OFF_DELAY = 1000

export interface WriteOffDone {
  cartIds: LineQuantity[]
  msg?: string
  /** Nothing of the order is left. */
  isAll: boolean
}

export interface WriteOffOptions extends ChoiceRules {
  /** After a change, reload `goods`. */
  oid: MaybeRefOrGetter<Id>
  auth: VerifyAuth
  /** How the goods are loaded. */
  load?: LoadOptions
  /** Makes the first selection after each load; without it no line is selected. */
  onLoaded?(choice: LineChoice, order: WriteOffCartInfo): unknown
  /** The toast when there is nothing to send. */
  emptyText?: string
  /** Refuses an empty selection before the dialog, not after it. */
  checksFirst?: boolean
  /** Sends without the indicator and its wait. */
  atOnce?: boolean
  /** The next write-off is held back until this has ended. */
  onDone(done: WriteOffDone): unknown
}

export type WriteOff = ReturnType<typeof useWriteOff>

/** An order's goods, the choice among them, and their write-off. `WriteOffDialog` draws the question. */
export function useWriteOff(options: WriteOffOptions) {
  const { oid, auth, emptyText = '请选择商品', atOnce } = options
  const { wait } = useTimers()
  const choice = useLineChoice(options)
  const modalShow = ref(false)

  const goods = useResource(async () => recordOf(await queryWriteOffCartInfo({ oid: toValue(oid), auth })), {
    ...options.load,
    onLoaded(order) {
      choice.take(order.cart_info)
      options.onLoaded?.(choice, order)
    },
  })

  const writeoff = useAction(
    async () => {
      const { cartIds } = choice
      if (!goods.data || !cartIds.length) return Tips(emptyText)
      const body = { auth, oid: toValue(oid), cart_ids: cartIds }
      const isAll = completesOrder(goods.data, quantityOf(cartIds))
      if (!atOnce) await wait(WRITE_OFF_DELAY)
      const { msg } = await writeOffOrder(body)
      await options.onDone({ cartIds, msg, isAll })
    },
    { needs: goods, loading: atOnce ? undefined : '加载中' },
  )

  const callConfirm = useAction(
    () => {
      if (writeoff.busy) return
      leaveField()
      if (options.checksFirst && !choice.cartIds.length) return Tips(emptyText)
      modalShow.value = true
    },
    { needs: goods },
  )

  function answer(confirmed: boolean) {
    modalShow.value = false
    if (confirmed) void writeoff()
  }

  return reactive({ goods, choice, modalShow, callConfirm, answer, writeoff })
}
