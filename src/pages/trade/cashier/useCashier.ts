import { computed, onScopeDispose, reactive } from 'vue'
import { ORDER_LIST } from '@/features/order/orderPages'
import { completePayment } from '@/features/payment/completePayment'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { showLoading } from '@/platform/feedback'
import { usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { replaceWith, Tips, toastFailure, useTipAndLeave } from '@/services/tips'
import { kindOf } from './cashierKinds'
import { payStatusType, payType, yueChange } from './payChoice'
import { useCashierOrder } from './useCashierOrder'

export function useCashier() {
  const tipAndLeave = useTipAndLeave()
  const page = usePage()
  const query = usePageQuery()
  const fromType = query.text('from_type')
  const kind = kindOf(fromType)
  let orderId = query.text('order_id')
  /** A provider or the result page has taken over. */
  let handedOver = false
  let closeLoading: (() => void) | undefined
  onScopeDispose(() => closeLoading?.())

  // Coming back from the provider's app reloads a thing that is paid by now, which the server may refuse.
  const { cashier, choice, isNamed } = useCashierOrder(
    () => orderId,
    fromType,
    (rejection) => handedOver || toastFailure(rejection),
  )

  function isPayable() {
    const { active, yuePayStatus, paytype } = choice.value
    return passes(
      [active >= 0 || yuePayStatus, '请选择付款方式'],
      [orderId, '请选择要支付的订单'],
      [kind, '不支持的支付类型'],
      [cashier.data, '请选择付款方式'],
      [paytype !== 'yue' || payStatusType(choice.value), '余额不足'],
    )
  }

  async function pay() {
    if (!isPayable() || !kind) return
    const totalPrice = choice.value.amount
    closeLoading = showLoading('支付中')
    const reply = await kind.pay(orderId, choice.value)
    // No provider opens for a user who has left meanwhile.
    if (!page.isOnTop) return closeLoading()
    orderId = String(reply.data?.result?.order_id || orderId)

    handedOver = true
    const { state, text } = await completePayment(reply)
    closeLoading()
    if (state === 'open' || !page.isOnTop) await Tips(text)
    else await tipAndLeave(text, replaceWith(kind.target({ order_id: orderId, msg: reply.msg, totalPrice })))
    handedOver = false
  }

  /** Amount and balance may have changed since they were shown. Before the first load, `isPayable` refuses. */
  const freshAmounts = reactive({
    ready: computed(() => cashier.ready || !cashier.data),
    loading: computed(() => cashier.loading),
    reload: cashier.reload,
  })

  const goPay = useAction(pay, {
    needs: freshAmounts,
    async onError(rejection) {
      closeLoading?.()
      toastFailure(rejection)
      if (fromType === 'order' && page.isOnTop) await cashier.reload()
    },
  })

  function chooseMethod(index: number) {
    if (!goPay.busy) choice.value = payType(choice.value, index)
  }

  function switchBalance() {
    if (goPay.busy) return
    const wasOn = choice.value.yuePayStatus
    choice.value = yueChange(choice.value)
    if (!wasOn && !choice.value.yuePayStatus) void Tips('余额不足')
  }

  const backUrl = kind?.backUrl ?? ORDER_LIST
  return { cashier, choice, isNamed, backUrl, goPay, chooseMethod, switchBalance }
}
