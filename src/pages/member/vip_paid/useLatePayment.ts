import { computed, reactive, ref, watch } from 'vue'
import type { MemberCardInfo } from '@/api/wallet/membership'
import { awaitPurchase, isPurchaseKnown } from '@/features/membership/lastPurchase'
import { useCountdown } from '@/composables/useCountdown'
import type { Resource } from '@/composables/useResource'
import { onPageReturn } from '@/platform/navigation'

const ASK_EVERY_SECONDS = 5

/** Asks for a membership that was paid while the server still shows the old state. */
export function useLatePayment(info: Resource<MemberCardInfo>) {
  const waitUntil = ref(0)
  const { remaining } = useCountdown(waitUntil)
  const look = () => (waitUntil.value = awaitPurchase(info.data))

  async function ask() {
    if (look() && (await isPurchaseKnown())) await info.reload()
  }

  watch(() => info.data, look)
  watch(remaining, (seconds) => seconds % ASK_EVERY_SECONDS === 0 && ask())
  onPageReturn(ask)

  return reactive({
    /** It may still come. */
    isOpen: computed(() => waitUntil.value > 0),
    /** It is likely to come at any moment, so nothing is sold meanwhile. */
    isChecking: computed(() => remaining.value > 0),
  })
}
