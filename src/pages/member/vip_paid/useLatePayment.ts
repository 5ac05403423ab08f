import { computed, reactive, ref, watch } from 'vue'
import type { MemberCardInfo } from '@/api/wallet/membership'
import { awaitPurchase, isPurchaseKnown } from '@/features/membership/lastPurchase'
import { confirmSecondPayment } from '@/features/payment/latePayment'
import { useCountdown } from '@/composables/useCountdown'
import type { Resource } from '@/composables/useResource'
import { onPageReturn } from '@/platform/navigation'

const ASK_EVERY_SECONDS = 5

/** Asks for a membership that was paid while the server still shows the old state. */
export function useLatePayment(info: Resource<MemberCardInfo>) {
  const waitUntil = ref(0)
  const { remaining } = useCountdown(waitUntil)
  const look = () => (waitUntil.value = awaitPurchase(info.data))

  /** Gives whether it has come by now. */
  async function ask() {
    const hasCome = look() > 0 && (await isPurchaseKnown())
    if (hasCome) await info.reload()
    return hasCome
  }

  watch(() => info.data, look)
  watch(remaining, (seconds) => seconds % ASK_EVERY_SECONDS === 0 && ask())
  onPageReturn(ask)

  return reactive({
    /** It is likely to come at any moment, so nothing is sold meanwhile. */
    isChecking: computed(() => remaining.value > 0),
    /** Whether to sell another one. What was paid, perhaps in a second window just now, may come later still. */
    async maySell() {
      if (await ask()) return false
      return !waitUntil.value || (!remaining.value && (await confirmSecondPayment('购买')))
    },
  })
}
