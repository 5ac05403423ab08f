import { computed, watch } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { getLotteryInfo, getLotteryUse } from '@/api/marketing/lottery'
import { useGridLottery } from '@/features/lottery/useGridLottery'
import { onSignOn } from '@/composables/onSignOn'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { replacePage, usePage } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { toNumber } from '@/utils/values'

/** The draw that the server may offer after a review. When it cannot be loaded, the order takes its place. */
export function useReviewLottery() {
  const page = usePage()
  const query = usePageQuery()
  /** Only the first load names the lottery. */
  let offeredId = 0

  const draw = useGridLottery({ reload: () => loadLottery(0) })
  const info = useResource(async () => recordOf(await getLotteryInfo(query.text('type'), offeredId)), {
    immediate: false,
    silent: true,
    onLoaded: draw.take,
  })

  function loadLottery(id: number) {
    offeredId = id
    return info.reload()
  }

  const offer = useResource(async () => toNumber(recordOf(await getLotteryUse()).order_evaluate_lottery), {
    immediate: useAppStore().isLogin,
    silent: true,
    onLoaded: (id) => id && loadLottery(id),
  })
  onSignOn(offer.reload)

  // A prize comes first: it is shown, and goods reach their checkout, which must then stay.
  watch(
    () => info.failure && !draw.underWay,
    (mustLeave) => {
      if (mustLeave && page.isOnTop)
        replacePage('/pages/trade/order_details/index', { order_id: query.text('order_id') })
    },
  )

  return { draw, lotteryShow: computed(() => Boolean(recordOrNull(info.data?.lottery))) }
}
