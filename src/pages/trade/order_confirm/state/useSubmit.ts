import { until } from '@vueuse/core'
import { computed } from 'vue'
import { createOrder } from '@/api/trade/checkout'
import { payOrder } from '@/api/trade/payment'
import { useAction } from '@/composables/useAction'
import { showLoading } from '@/platform/feedback'
import { replacePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { compareMoney } from '@/utils/money'
import { orderRequest } from './orderRequest'
import { contactChecks, isSubmittable } from './submitRules'
import type { Checkout } from './useCheckout'

/** How long a tap waits for replies that are still out, in ms. The page is masked meanwhile. */
const LONGEST_WAIT = 8000

/** Nothing may change, and the page may not be left, while the work runs. */
const blocking = <T>(title: string, work: Promise<T>) => work.finally(showLoading(title, { mask: true }))

/** Checks the entries, creates the order once, and hands it on to where it is paid. */
export function useSubmit(checkout: Checkout) {
  const { order, preview, prices, coupons, quantities, destination, addOns, report, entries, form } = checkout
  const { unpaidOrder } = checkout

  const isReady = computed(
    () => !preview.orderErr && isSubmittable(order.value, destination.shippingType, destination.addressId),
  )
  /** The `orderKey` at hand is about to be replaced, or the kind of order or its amount is not known yet. */
  const isChanging = computed(
    () =>
      quantities.pending || addOns.queue.busy || preview.pending || prices.pending || !report.reportJudgeDone,
  )
  const isSettled = computed(() => !isChanging.value && !coupons.choosing)

  /**
   * Waits for the preview and the amount of the last change. False when that change did not go through,
   * or takes too long. Only the coupon list can be done without.
   */
  async function caughtUp() {
    const wanted = quantities.totalGoodsNum
    const isRefusable = quantities.pending
    await blocking('加载中', until(isSettled).toBe(true, { flush: 'post', timeout: LONGEST_WAIT }))
    if (!passes([!isChanging.value, '网络较慢，请稍后再提交'])) return false
    coupons.stopChoosing()
    return !isRefusable || quantities.totalGoodsNum === wanted
  }

  function formVerify(isFormAsLeft: boolean) {
    const { needsAddress, contactShow, isPoints, userInfo } = order.value
    const formProblem = form.problem()
    return passes(
      [destination.addressId || destination.shippingType || !needsAddress, '请选择收货地址'],
      ...(contactShow ? contactChecks(entries.contacts, entries.contactsTel) : []),
      [!formProblem, formProblem],
      [isFormAsLeft, '订单已更新，请重新填写表单'],
      [
        !isPoints || compareMoney(prices.totalIntegral, userInfo.integral) <= 0,
        '您的积分不足以抵扣本单积分金额',
      ],
    )
  }

  async function payWithPoints(order_id: string) {
    const { data, msg } = await blocking(
      '支付中',
      payOrder({ uni: order_id, paytype: 'integral', from: 'routine' }),
    )
    if (String(data?.status).toUpperCase() !== 'SUCCESS') throw msg || '支付失败'
    replacePage('/pages/trade/order_pay_status/index', { order_id, type: 3 })
  }

  async function SubOrder() {
    const { isReport } = report
    const creation = createOrder(order.value.orderKey, orderRequest(checkout))
    const { data } = await blocking(isReport ? '提交进货单中' : '订单支付中', creation)
    if (isReport)
      return replacePage('/pages/distribution/report_collect/index', { side: 'purchase', submitted: 1 })

    const order_id = data?.result?.order_id
    if (!order_id) throw SYSTEM_ERROR
    if (!checkout.isIntegralOrder.value) {
      return replacePage('/pages/trade/cashier/index', { order_id, from_type: 'order' })
    }
    unpaidOrder.value = order_id
    addOns.closeGroupDrawer()
    return payWithPoints(order_id)
  }

  const goPay = useAction(async () => {
    if (unpaidOrder.value) return payWithPoints(unpaidOrder.value)
    // The shopper sees the new amount first, and then taps again.
    if (prices.failed && !isChanging.value) return prices.computedPrice()
    // The awaited preview starts the form afresh, and the shopper must see that before ordering.
    const entered = JSON.stringify(form.confirm.value)
    if (!isSettled.value && !(await caughtUp())) return
    if (!isReady.value || !prices.ready) return
    if (formVerify(JSON.stringify(form.confirm.value) === entered)) await SubOrder()
  })

  return { isReady, goPay }
}
