import { until } from '@vueuse/core'
import { computed, reactive, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getGoodsCtivity, type PriceDeduction, type ProductActivityInfo } from '@/api/goods'
import type { SelectedSku } from '@/features/sku/types'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'

/** In ms. */
const LONGEST_WAIT = 5000

/** The offers on a product, and what the chosen SKU comes to in the chosen store. */
export function useOffers(id: Id, chosen: () => SelectedSku, storeId: () => Id) {
  const latest = useLatest()
  const info = ref<ProductActivityInfo>({})
  /** The first call has ended, one way or the other. */
  const answered = ref(false)
  const failed = ref(false)
  let lastUnique = ''

  const choice = () => `${chosen().unique}@${chosen().price}`
  const estimatedChoice = ref<string>()
  const estimate = computed(() => recordOrNull(info.value.computed))

  /** An estimate holds for one choice only. Until the next one arrives, the plain price stands. */
  const computedPrice = computed(() => {
    const own = estimatedChoice.value === choice() ? estimate.value : null
    const price = chosen().price ?? 0
    const plain: PriceDeduction = { pay_price: price, sum_price: price }
    return { deduction: recordOrNull(own?.deduction) ?? plain, coupon: recordOrNull(own?.coupon) }
  })

  const coupons = computed(() => recordsOf(info.value.coupons))

  async function load(unique = '') {
    const asked = choice()
    lastUnique = unique
    failed.value = false
    try {
      await latest.run(getGoodsCtivity(id, { unique, store_id: storeId() }), ({ data }) => {
        info.value = recordOrNull(data) ?? {}
        estimatedChoice.value = asked
        answered.value = true
      })
    } catch (rejection) {
      answered.value = failed.value = true
      toastFailure(rejection)
    }
  }

  /** Notes that the shopper now holds a coupon of the list, so that buying does not receive it again. */
  function ChangCouponsUseState(index: number, ownId?: Id) {
    const received = coupons.value[index]
    if (!received) return
    received.is_use = true
    const counted = recordOrNull(estimate.value?.coupon)
    if (ownId && counted && !isHeld(counted.used) && toNumber(counted.id) === toNumber(received.id)) {
      Object.assign(counted, { id: ownId, used: true, coupon_price: received.coupon_price })
    }
  }

  return reactive({
    answered,
    computedPrice,
    coupons,
    activityBg: computed(() => recordOrNull(info.value.activity_background)?.image ?? ''),
    activity: computed(() => recordsOf(info.value.activity)),
    discountsData: computed(() => recordsOf(info.value.discounts_products)),
    discount: computed(() => recordsOf(info.value.promotions)),
    /** Read from the last estimate, so that its chip stays put while the next is on its way. */
    savesAsMember: computed(() => toNumber(estimate.value?.deduction?.vip_price) > 0),
    load,
    reload: () => load(lastUnique),
    loading: computed(() => latest.pending),
    ready: computed(() => answered.value && !latest.pending && !failed.value),
    /** Waits for the estimate, but not for long: a purchase can do without it. */
    settled: () => until(() => latest.pending).toBe(false, { timeout: LONGEST_WAIT }),
    ChangCouponsUseState,
  })
}

export type Offers = ReturnType<typeof useOffers>

/** An estimate's `used` is a flag, or the shopper's copy itself. */
export const isHeld = (used: unknown): boolean =>
  typeof used === 'object' ? Object.keys(used ?? {}).length > 0 : isOn(used)
