import { computed, reactive, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { PRIZE_TYPE, type LotteryInfo, type LotteryPrize } from '@/api/marketing/lottery'
import { openCheckout } from '@/features/checkout/checkoutQuery'
import { alwaysReady } from '@/composables/prerequisites'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { sameId, toNumber } from '@/utils/values'
import { isOnRing, type StartRoll } from './GridLotteryRoller'
import { addPrizeToCart, toastClaimFailure } from './prizeClaim'
import { useDraw } from './useDraw'

const lottery_draw_param = { startIndex: 3, totalCount: 3, speed: 100 }

/**
 * A draw from the press to the prize's checkout. The page loads the lottery and hands it to `take`;
 * it draws `<GridsLottery v-bind="lottery.board" />` and `<LotteryAleart v-bind="lottery.popup" />`.
 */
export function useGridLottery({ reload }: { reload: () => unknown }) {
  const page = usePage()
  const info = ref<LotteryInfo>()
  const alData = ref<LotteryPrize>()
  const aleartStatus = ref(false)
  /** From the press until the popup shows. The board must stay for that long, or the prize is never shown. */
  const drawing = ref(false)

  const lottery = computed(() => recordOrNull(info.value?.lottery))
  const prize = computed(() => recordsOf(lottery.value?.prize))

  function showPrize() {
    drawing.value = false
    aleartStatus.value = true
  }

  const draw = useDraw({ needs: alwaysReady(reload) })

  async function getWiningIndex(start: StartRoll) {
    drawing.value = true
    const drawn = await draw({ id: lottery.value?.id ?? 0 })
    if (!drawn) {
      drawing.value = false
      return start()
    }
    const winingIndex = prize.value.findIndex(({ id }) => sameId(id, drawn.id))
    alData.value = drawn
    start({ ...lottery_draw_param, winingIndex })
    if (!isOnRing(winingIndex)) showPrize()
  }

  async function checkOutPrize(won: LotteryPrize) {
    const { lottery_record_id: luckRecordId, product_id } = won
    const cartId = await addPrizeToCart(won, luckRecordId)
    if (page.isOnTop) openCheckout({ new: 1, luckRecordId, cartId, product_id })
  }
  const claimGoods = useWrite(checkOutPrize, {
    record: ({ lottery_record_id }) => `prize/${lottery_record_id}`,
    onError: toastClaimFailure,
  })

  /** From the press until the popup is closed and any goods are on their way to the checkout. */
  const underWay = computed(() => drawing.value || aleartStatus.value || claimGoods.busy)

  function closeLottery() {
    if (!aleartStatus.value) return
    aleartStatus.value = false
    if (alData.value && toNumber(alData.value.type) === PRIZE_TYPE.goods) void claimGoods(alData.value)
    reload()
  }

  const board = computed(() => ({
    prizeData: prize.value,
    lotteryType: 1,
    lotteryNum: info.value?.lottery_num ?? 0,
    // Without a deadline, the server decides.
    datatime: Math.trunc(toNumber(info.value?.cache_time, Infinity)),
    onGet_winingIndex: getWiningIndex,
    onLuck_draw_finish: showPrize,
  }))
  const popup = computed(() => ({
    aleartStatus: aleartStatus.value,
    aleartType: drawing.value ? 0 : 2,
    alData: alData.value,
    onClose: closeLottery,
  }))

  const take = (loaded: LotteryInfo) => void (info.value = loaded)
  return reactive({ drawing, underWay, board, popup, take })
}
