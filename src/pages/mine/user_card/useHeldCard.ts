import { computed } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getCardOrderBenefits, getQrcode } from '@/api/trade/order'
import { getCardHolder, type HeldCardDetail } from '@/api/wallet/cardPack'
import { isKind } from '@/features/goods/productTypes'
import { useResource, type Resource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { toNumber } from '@/utils/values'

const RELOAD_AFTER = 30_000
const CARD_CODE = 91

export function useHeldCard(id: string) {
  const timers = useTimers()

  const card: Resource<HeldCardDetail> = useResource(() => getCardHolder(id).then(recordOf), {
    silent: true,
    onLoaded(loaded) {
      // A service card's code stands on the page, so the counts follow the write-offs made from it.
      if (isKind(loaded, 'timesCard')) timers.after(RELOAD_AFTER, card.reload)
      if (isKind(loaded, 'cardItem')) void benefits.reload()
      // The page draws the code itself, so neither the reply nor a failure matters.
      getQrcode(CARD_CODE, 0, { order_id: loaded.order_id }).catch(() => {})
    },
  })
  const benefits = useResource(
    async () => recordsOf((await getCardOrderBenefits(card.data?.oid ?? '')).data),
    {
      immediate: false,
    },
  )

  const waitingService = computed(() =>
    (benefits.data ?? [])
      .filter((benefit) => isKind(benefit, 'reservation'))
      .reduce((total, benefit) => total + toNumber(benefit.waiting_service), 0),
  )

  return { card, benefits, waitingService }
}
