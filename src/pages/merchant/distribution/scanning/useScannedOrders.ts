/*
 * Lists the orders behind a scanned code and writes one of them off without leaving the list,
 * unless its kind has a page of its own. openOrder sets the shared id and starts the write-off,
 * onStarted decides between the panel and another page, and onDone opens the success box. closeBox
 * ends the round by going elsewhere or by reloading the list.
 */
import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { VERIFY_AUTH, verifyOrderCode, type FoundRecord } from '@/api/staff/writeOff'
import { isKind } from '@/features/goods/productTypes'
import { ORDER_TYPE } from '@/features/order/orderKinds'
import { workbenchOf } from '@/features/staff/staffPages'
import { useStaffMode } from '@/features/staff/useStaffMode'
import { orderListButtons, type SuccessButton } from '@/features/write-off/successButtons'
import { useWriteOff } from '@/features/write-off/useWriteOff'
import { WRITE_OFF_PAGES } from '@/features/write-off/verifyCodeRouting'
import { hasSurplusTimes, isWrittenOff } from '@/features/write-off/writeOffLines'
import { usePageQuery } from '@/composables/usePageQuery'
import { alwaysReady } from '@/composables/prerequisites'
import { useResource } from '@/composables/useResource'
import { goBack, openPage, usePage } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

/** The orders that a code covers, and the panel in which one of them is written off. */
export function useScannedOrders() {
  const query = usePageQuery()
  const page = usePage()
  const mode = useStaffMode()
  const code = query.text('code')
  const auth = query.number('auth', VERIFY_AUTH.admin)
  const from = query.text('from') || undefined

  const list = useResource(
    async () => recordsOf(recordOrNull((await verifyOrderCode(code, auth)).data)?.data),
    { reloadOnShow: true },
  )

  // The ref itself is handed to useWriteOff, so one write-off serves whichever order is opened.
  // Nothing is open at 0, hence the load that is not immediate.
  const id = ref<Id>(0)
  const popupShow = ref(false)
  const box = ref(false)
  const isAll = ref(false)

  const writeOff = useWriteOff({
    oid: id,
    auth,
    load: { immediate: false },
    selectable: (line) => hasSurplusTimes(line) && !isWrittenOff(line),
    startsAtOne: hasSurplusTimes,
    checksFirst: true,
    needs: alwaysReady(list.reload, list.refresh),
    // The user may have moved to another page before the order is there, and nothing may open over
    // that page. Counted cards go to their own page; for other orders the lines are selected
    // before the panel shows.
    onStarted(choice, orderInfo) {
      if (!page.isOnTop) return
      if (isKind(orderInfo, 'timesCard'))
        return openPage(WRITE_OFF_PAGES.countedCard, { id: id.value, storeNum: mode.storeNum, auth, from })
      choice.selectAll(true)
      popupShow.value = true
    },
    onDone(done) {
      isAll.value = done.isAll
      box.value = true
    },
  })

  // Card items never reach the write-off below, because their page does the work.
  function openOrder(record: FoundRecord) {
    if (toNumber(record.type) === ORDER_TYPE.cardItem)
      return openPage(WRITE_OFF_PAGES.cardItem, {
        auth,
        id: record.id,
        let: 1,
        code,
        storeNum: mode.storeNum,
        from,
      })
    // The id has to change before startOver, or the order opened previously would be started
    // again.
    id.value = record.id
    return writeOff.startOver()
  }

  // Both layers close whichever way is taken. Closing without a button also reloads the list, so
  // that it shows what the write-off changed.
  function closeBox(button?: SuccessButton) {
    box.value = popupShow.value = false
    if (button === '返回配送员') goBack()
    else if (button === '返回工作台') openPage(workbenchOf(mode.storeNum))
    else void list.reload()
  }

  const buttons = computed(() => orderListButtons(isAll.value, from))
  return { list, mode, writeOff, popupShow, box, isAll, buttons, openOrder, closeBox }
}
