import { computed, reactive, ref, type Ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import {
  confirmOrder,
  OUT_OF_RANGE_MESSAGE,
  type OrderConfirmInfo,
  type OrderConfirmRequest,
} from '@/api/trade/checkout'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { errorText, SYSTEM_ERROR } from '@/utils/errorText'
import { readPreview, type Preview } from './preview'

/** After a change of coupon the form and the choice of coupon stay; a full preview starts both afresh. */
export type PreviewMode = 'full' | 'coupon'

interface PreviewOptions {
  /** Nothing while the order can't be previewed yet. */
  request(): OrderConfirmRequest | undefined
  onReply(reply: OrderConfirmInfo, mode: PreviewMode): void
}

/** Keeps `order` at the newest preview. */
export function usePreview(order: Ref<Preview>, { request, onReply }: PreviewOptions) {
  const latest = useLatest()
  const failure = ref('')
  // A full preview that is overtaken by a change of coupon hands its work on to that one.
  let owed: PreviewMode = 'full'

  function take(reply: OrderConfirmInfo) {
    // Without its key, an order can be neither priced nor placed.
    if (!reply.orderKey) throw SYSTEM_ERROR
    const mode = owed
    owed = 'coupon'
    failure.value = ''
    order.value = readPreview(reply)
    onReply(reply, mode)
  }

  function getConfirm(mode: PreviewMode = 'full') {
    const body = request()
    if (mode === 'full') owed = mode
    if (!body) return
    latest.run(confirmOrder(body).then(recordOf), take).catch((rejection) => {
      failure.value = errorText(rejection)
      toastFailure(rejection)
    })
  }

  return reactive({
    pending: computed(() => latest.pending),
    orderErr: computed(() => Boolean(failure.value)),
    rangeOut: computed(() => failure.value === OUT_OF_RANGE_MESSAGE),
    /** An order is on screen, but its last change has not been previewed. */
    outdated: computed(() => Boolean(failure.value && order.value.orderKey) && !latest.pending),
    getConfirm,
  })
}
