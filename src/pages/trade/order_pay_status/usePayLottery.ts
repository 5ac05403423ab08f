import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getLotteryInfo, getLotteryUse, type LotteryInfo } from '@/api/marketing/lottery'
import { useGridLottery } from '@/features/lottery/useGridLottery'
import { useLatest } from '@/composables/useLatest'
import { openPage } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

const LEADS_TO_RECORDS = 6

/** The draw that the server may offer after a payment. Its failures only hide the board. */
export function usePayLottery(type: Id, orderId: () => Id | undefined) {
  const latest = useLatest()
  const lotteryLoading = ref(false)
  const draw = useGridLottery({ reload: () => show(ask()) })
  let recordsOpened = false

  const ask = async (id?: Id) => recordOf(await getLotteryInfo(type, id, { order_id: orderId() }))

  async function askOffered() {
    const id = toNumber(recordOf(await getLotteryUse()).order_pay_lottery)
    return id ? ask(id) : undefined
  }

  function apply(info?: LotteryInfo) {
    const lottery = recordOrNull(info?.lottery)
    lotteryLoading.value = Boolean(lottery)
    if (!info || !lottery) return
    draw.take(info)
    // Once only: coming back reloads the lottery, and would open the records again for ever.
    if (toNumber(lottery.type) !== LEADS_TO_RECORDS || recordsOpened) return
    recordsOpened = openPage('/pages/trade/lottery/grids/record')
  }

  function show(request: Promise<LotteryInfo | undefined>): void {
    latest.run(request, apply).catch(() => apply())
  }

  const isOffered = computed(() => lotteryLoading.value || draw.drawing)
  return reactive({ draw, isOffered, getLotteryData: () => show(askOffered()) })
}
