import { promiseTimeout } from '@vueuse/core'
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
import { useAction, type Prerequisite } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { leaveField } from '@/platform/input/keyboard'
import { usePage } from '@/platform/navigation'
import { hintIfUnanswered, Tips } from '@/services/tips'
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
  /** After a change, call `startOver`. */
  oid: MaybeRefOrGetter<Id>
  auth: VerifyAuth
  /** How the goods are loaded. */
  load?: LoadOptions
  /** Makes the first selection, at the start and after `startOver`; without it no line is selected. */
  onStarted?(choice: LineChoice, order: WriteOffCartInfo): unknown
  /** The toast when there is nothing to send. */
  emptyText?: string
  /** Refuses an empty selection before the dialog, not after it. */
  checksFirst?: boolean
  /** What else shows the effect of a write-off. */
  needs?: Prerequisite
  /** Sends without a wait. */
  atOnce?: boolean
  /** The next write-off is held back until this has ended. */
  onDone(done: WriteOffDone): unknown
}

export type WriteOff = ReturnType<typeof useWriteOff>

/** An order's goods, the choice among them, and their write-off. `WriteOffDialog` draws the question. */
export function useWriteOff(options: WriteOffOptions) {
  const { oid, auth, emptyText = '请选择商品', atOnce } = options
  const choice = useLineChoice(options)
  const page = usePage()
  const modalShow = ref(false)
  let hasStarted = false

  const goods = useResource(async () => recordOf(await queryWriteOffCartInfo({ oid: toValue(oid), auth })), {
    ...options.load,
    onLoaded(order) {
      if (hasStarted) return choice.renew(order.cart_info)
      hasStarted = true
      choice.take(order.cart_info)
      options.onStarted?.(choice, order)
    },
  })

  /** Loads the goods for another write-off. Any other load keeps the choice as it is. */
  function startOver() {
    hasStarted = false
    return goods.reload()
  }

  const writeoff = useWrite(
    async () => {
      const { cartIds } = choice
      if (!goods.data || !cartIds.length) return Tips(emptyText)
      const body = { auth, oid: toValue(oid), cart_ids: cartIds }
      const isAll = completesOrder(goods.data, quantityOf(cartIds))
      if (!atOnce) await promiseTimeout(WRITE_OFF_DELAY)
      const { msg } = await writeOffOrder(body)
      if (page.isOnTop) await options.onDone({ cartIds, msg, isAll })
      else void Tips({ title: '核销成功', icon: 'success' })
    },
    {
      needs: [goods, options.needs ?? []].flat(),
      record: () => `order/${toValue(oid)}`,
      loading: '加载中',
      refusalIsNews: true,
      onUnclear: () => choice.selectAll(false),
      onError: hintIfUnanswered('请核对后再试'),
    },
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

  return reactive({ goods, startOver, choice, modalShow, callConfirm, answer, writeoff })
}
