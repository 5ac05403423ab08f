/*
 * Runs the write-off of a single order and opens a success box when it is done. The outcome goes
 * into isAll and box, and isAll helps to choose the buttons. closeBox then takes the pressed
 * button and either leaves the page or starts the same order over.
 */
import { computed, reactive, ref } from 'vue'
import { orderPageButtons, type SuccessButton } from '@/features/write-off/successButtons'
import { useWriteOff, type WriteOffOptions } from '@/features/write-off/useWriteOff'
import { useWriteOffOrigin } from '@/features/write-off/useWriteOffOrigin'
import { WRITE_OFF_PAGES } from '@/features/write-off/verifyCodeRouting'
import { usePageQuery } from '@/composables/usePageQuery'
import { replacePage } from '@/platform/navigation'

export type OrderWriteOff = ReturnType<typeof useOrderWriteOff>

type Options = Pick<WriteOffOptions, 'startsAtOne' | 'inOrderOfSelection' | 'onStarted'> &
  Partial<Pick<WriteOffOptions, 'onDone'>>

/** The write-off of the order in the page's query, and where its success box leads. */
export function useOrderWriteOff(options: Options) {
  const query = usePageQuery()
  const { mode, auth, from, home } = useWriteOffOrigin()
  const { storeNum } = mode
  const id = query.text('id')
  const box = ref(false)
  const isAll = ref(false)

  const writeOff = useWriteOff({
    ...options,
    oid: id,
    auth,
    load: { silent: true },
    // Standing after the spread options, this handler replaces the caller's onDone, so it has to
    // pass the result on itself. The box state is set before that call.
    onDone(done) {
      isAll.value = done.isAll
      box.value = true
      options.onDone?.(done)
    },
  })

  function closeBox(button: SuccessButton) {
    box.value = false
    const { goods } = writeOff
    if (button === '返回首页') return replacePage(home)
    if (button === '返回列表' || button === '核销其他订单')
      return replacePage(WRITE_OFF_PAGES.orders, { from, code: query.text('code'), auth })
    // The buttons that lead home or to a list have returned by now, so a write-off that is being
    // left is not started over.
    void writeOff.startOver()
    if (button === '知道了')
      replacePage('/pages/merchant/orderDetail/index', { id: goods.data?.order_id, types: 3, storeNum })
  }

  const buttons = computed(() => orderPageButtons(isAll.value, query.number('let', 1)))
  return reactive({ id, storeNum, writeOff, box, isAll, buttons, closeBox })
}
