import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { ProductDetailInfo } from '@/api/goods'
import {
  reservationCompute,
  reservationProductDetail,
  type BookableDetail,
  type BookableSku,
  type BookingForm,
  type ReservationTimeSlot,
  type ServiceStaff,
} from '@/api/staff/reservations'
import { inStock } from '@/features/sku/skuRules'
import { useSkuSelection } from '@/features/sku/useSkuSelection'
import { useEvent } from '@/composables/useEvent'
import { useLatest } from '@/composables/useLatest'
import { useResource } from '@/composables/useResource'
import { Tips, toastFailure } from '@/services/tips'
import { isDateGreaterThanToday } from '@/utils/dates'
import { debounce } from '@/utils/debounce'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { globalBus } from '@/utils/event_hub'
import { bookingDefault, isExpired, skuDataOf } from './bookingRules'

export type BookedService = ReturnType<typeof useBookedService>

/** Every unit draws a staff row, so the quantity is kept short in the popup too. */
export const QUANTITY_DIGITS = 3

/** The product that the chooser reports, with its SKU, quantity, slot, staff and price. */
export function useBookedService(form: BookingForm) {
  const arrival = useLatest()
  const productInfo = ref<ProductDetailInfo>()
  const reservationTime = ref<ReservationTimeSlot[]>([])
  /** One entry for each unit; empty where nobody is chosen. */
  const serviceStaffList = ref<(ServiceStaff | undefined)[]>([])

  const sku = useSkuSelection({
    defaultRule: bookingDefault,
    accepts: inStock,
    plusBound: 'silent',
    belowMinimumText: '购物车数量最小为1',
    onChoose(chosen: BookableSku | undefined, cause) {
      if (cause === 'default' || (chosen && inStock(chosen))) {
        reservationTime.value = recordsOf(chosen?.reservationTimeData)
        form.reservation_time_id = 0
      }
      reprice()
    },
  })
  const quantity = computed(() => sku.attr.productSelect.cart_num)

  const computedPrice = useResource(
    async () => {
      const { data } = await reservationCompute({
        product_id: productInfo.value?.id,
        unique: sku.attr.productSelect.unique,
        cart_num: quantity.value,
        reservation_time_id: form.reservation_time_id,
      })
      return recordOrNull(recordOrNull(data?.computed)?.deduction)
    },
    { immediate: false },
  )
  const repriceAfterTyping = debounce(() => computedPrice.reload())

  function reprice({ typing = false } = {}) {
    serviceStaffList.value = Array.from({ length: quantity.value })
    if (typing) return repriceAfterTyping()
    repriceAfterTyping.cancel()
    void computedPrice.reload()
  }

  function ChangeCartNum(plus: boolean) {
    if (sku.unchosen) return
    sku.ChangeCartNum(plus)
    reprice()
  }

  function iptCartNum(digits: string) {
    const before = quantity.value
    sku.iptCartNum(digits.slice(0, QUANTITY_DIGITS))
    if (Number(digits) >= 1 || quantity.value !== before) reprice({ typing: true })
  }

  function chooseDate(date: string) {
    form.reservation_time = date
    if (!isDateGreaterThanToday(date)) form.reservation_time_id = 0
  }

  function chooseTime(slotId: Id) {
    const slot = reservationTime.value.find(({ id }) => id === slotId)
    if (!slot) return
    if (isExpired(slot, form.reservation_time)) void Tips('该时间段已过期,请重选')
    else form.reservation_time_id = slot.id
  }

  function takeProduct(detail: BookableDetail) {
    const product = recordOrNull(detail.productInfo)
    if (!product) throw SYSTEM_ERROR
    productInfo.value = product
    computedPrice.data = undefined
    sku.load(skuDataOf(detail))
  }

  function remove() {
    repriceAfterTyping.cancel()
    productInfo.value = undefined
  }

  useEvent(globalBus, 'selectProduct', ({ id }) => {
    if (id) arrival.run(reservationProductDetail(id).then(recordOf), takeProduct).catch(toastFailure)
  })

  const popup = computed(() => ({ ...sku.popup, onChangeCartNum: ChangeCartNum, onIptCartNum: iptCartNum }))

  return reactive({
    ...{ productInfo, sku, popup, quantity, reservationTime, serviceStaffList, computedPrice },
    ...{ ChangeCartNum, iptCartNum, chooseDate, chooseTime, remove },
  })
}
