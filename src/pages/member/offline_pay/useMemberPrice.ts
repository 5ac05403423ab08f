import { computed, reactive, ref, watch } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import { checkOfflinePrice } from '@/api/wallet/offlinePay'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { isPositive } from '@/utils/money'

/** The amount that the user types, and its member price. The price never outlives the amount it is for. */
export function useMemberPrice() {
  const latest = useLatest()
  const text = ref('')
  /** Empty when there is none. */
  const payPrice = ref('')
  let check: Promise<unknown> | undefined

  /** The text's leading number, or else the text. */
  const money = computed(() => {
    const number = parseFloat(text.value)
    return Number.isFinite(number) ? number : text.value
  })

  function checkPrice() {
    latest.cancel()
    payPrice.value = ''
    check = undefined
    if (typeof money.value !== 'number' || !money.value) return
    check = latest
      .run(checkOfflinePrice(money.value), ({ data }) => {
        const price = recordOrNull(data)?.pay_price
        payPrice.value = isPositive(price) ? String(price) : ''
      })
      .catch(toastFailure)
  }
  watch(text, checkPrice, { flush: 'sync' })

  /** The amount and what is paid for it, once its check has ended. */
  async function settled() {
    while (latest.pending) await check
    return { money: money.value, price: payPrice.value || money.value }
  }

  return reactive({ text, payPrice, settled })
}
