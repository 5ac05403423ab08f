import { computed, ref } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { OrderConfirmInfo } from '@/api/trade/checkout'
import type { FilledCustomForm } from '@/api/trade/customForm'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { toNumber } from '@/utils/values'
import { buildForm, formProblem } from './formRules'

type FormSource = Pick<
  OrderConfirmInfo,
  'custom_form' | 'custom_form_title' | 'system_form_type' | 'reservationInfo' | 'product_type'
>

/**
 * The form that an order asks for. Call `rebuild` with every full preview, place
 * `<CustomFormEditor :form />`, ask for `problem()` before submitting, and send `confirm`.
 */
export function useCustomForm() {
  const confirm = ref<FilledCustomForm>([])
  /** Heads each copy, before its number. Only reservations have one. */
  const customFormTitle = ref<string>()
  const awaitsTimeSlot = ref(false)

  const confirmShow = computed(() => Boolean(confirm.value[0]?.length) && !awaitsTimeSlot.value)

  /** Starts afresh: what the shopper has entered is dropped. */
  function rebuild(preview: FormSource) {
    const reservation = recordOrNull(preview.reservationInfo)
    const isReservation = toNumber(preview.product_type) === PRODUCT_TYPE.reservation
    const perPerson = toNumber(preview.system_form_type) === 1
    confirm.value = buildForm(preview.custom_form, perPerson ? toNumber(reservation?.cart_num, 1) : 1)
    customFormTitle.value = isReservation ? (preview.custom_form_title ?? '') : undefined
    awaitsTimeSlot.value = isReservation && toNumber(reservation?.reservation_time_id) <= 0
  }

  /** The message of the first field that is not in order, or "". A form that doesn't show is not checked. */
  const problem = () => (confirmShow.value ? formProblem(confirm.value) : '')

  return { confirm, customFormTitle, confirmShow, rebuild, problem }
}

export type CustomFormState = ReturnType<typeof useCustomForm>
