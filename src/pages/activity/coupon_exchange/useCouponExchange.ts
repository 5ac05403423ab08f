/*
 * Runs the exchange of points for a coupon: it loads the detail of the coupon in the link, derives
 * the cost, the points left over and the largest quantity from it, and submits. The quantity is
 * the only input; the amounts follow from it and the detail. A submit checks the detail and the
 * points again, asks for confirmation, sends the request and moves on to the result page.
 */
import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import {
  exchangeCoupon,
  getCouponExchangeDetail,
  type CouponExchangeDetail,
} from '@/api/marketing/couponExchange'
import { shortfall } from '@/features/points/points'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { replacePage, usePage } from '@/platform/navigation'
import { backPage } from '@/services/links'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { $h } from '@/utils/money'
import { isOn, toNumber } from '@/utils/values'
import { resultQuery } from './exchangeResult'

const REFUSAL_SHOWN_MS = 1200

export function useCouponExchange() {
  const page = usePage()
  const timers = useTimers()
  const id = usePageQuery().integer('id')
  if (!id) void Tips('缺少优惠券参数')

  function leaveIfRefused({ can_exchange, deny_reason }: CouponExchangeDetail) {
    if (isOn(can_exchange)) return
    void Tips(deny_reason || '该券暂不可兑换')
    // The tip stays readable for 1200 ms. If another page was opened meanwhile, going back would
    // close that one instead.
    timers.after(REFUSAL_SHOWN_MS, () => page.isOnTop && backPage())
  }

  const detail = useResource(() => getCouponExchangeDetail(id).then(recordOf), {
    immediate: id !== 0,
    onLoaded: leaveIfRefused,
  })
  const qty = ref(1)
  const exchanging = ref(false)

  const costOf = (count: number) => $h.Mul(detail.data?.integral, count)
  const cost = computed(() => costOf(qty.value))
  const points = computed(() => toNumber(detail.data?.my_integral))
  const rest = computed(() => Math.max(0, $h.Sub(points.value, cost.value)))
  // At least 1, even while the detail is missing or gives 0.
  const most = computed(() => Math.max(1, toNumber(detail.data?.max_qty)))

  function setQty(count: number) {
    // A quantity that the points can't pay for leaves the former one in place.
    if (shortfall(costOf(count), points.value)) void Tips('积分不足')
    else qty.value = count
  }

  const submit = useWrite(
    async () => {
      const item = detail.data
      if (!item || !isOn(item.can_exchange)) return
      if (shortfall(cost.value, points.value)) return Tips('积分不足')
      // Fixed before the box opens, so the request and the result page use the figures that were
      // confirmed.
      const asked = { item, qty: qty.value, cost: cost.value }
      const content = `是否确认用 ${asked.cost} 积分兑换该优惠券？`
      if (!(await showModal({ title: '提示', content })) || !page.isOnTop) return

      exchanging.value = true
      const { data } = await exchangeCoupon(id, asked.qty).finally(() => (exchanging.value = false))
      const result = resultQuery(recordOrNull(data) ?? {}, asked)
      // The exchange is done by now. With another page on top, a replacement would remove that
      // page, so a toast reports the success.
      if (page.isOnTop) replacePage('/pages/activity/coupon_exchange/done', result)
      else void Tips({ title: '兑换成功', icon: 'success' })
    },
    {
      needs: id ? detail : [],
      loading: '兑换中…',
      record: `coupon-exchange/${id}`,
      // The points that are left may not pay for as many again, nor for one less.
      onUnclear: () => (qty.value = 1),
      onError: hintIfUnanswered('可能已经兑换，请先查看兑换记录'),
    },
  )

  return reactive({ detail, qty, setQty, most, cost, points, rest, exchanging, submit })
}
