import { computed, watch } from 'vue'
import { recordOf } from '@/api/client/reply'
import { getReportDetail } from '@/api/report'
import { getOrderDetail, type UserOrder } from '@/api/trade/order'
import { getOrderRewards } from '@/api/trade/payment'
import { useHotProducts } from '@/features/goods/useHotProducts'
import { ORDER_TYPE } from '@/features/order/orderKinds'
import { mayBePaid } from '@/features/payment/latePayment'
import { onSignOn } from '@/composables/onSignOn'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { showLoading } from '@/platform/feedback'
import { onPageShow, usePage } from '@/platform/navigation'
import { useWindowTitle } from '@/platform/windowTitle'
import { markCartOrigin } from '@/services/cartOrigin'
import { ensureLogin } from '@/services/login'
import { BACK, useTipAndLeave } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'
import { usePayLottery } from './usePayLottery'

/** The server hands the rewards out a moment after the payment. */
const REWARDS_DELAY_MS = 1000
const IN_THE_BACKGROUND = { immediate: false, silent: true }

export function usePayResult() {
  const query = usePageQuery()
  const orderId = query.text('order_id')
  const fromReport = query.text('from') === 'report'
  const tipAndLeave = useTipAndLeave()
  const { shown } = usePage()
  const { after } = useTimers()

  // The page itself shows a failure, and offers to try again.
  const order = useResource<UserOrder>(async () => recordOf(await getOrderDetail(orderId)), {
    ...IN_THE_BACKGROUND,
    onLoaded: loadExtras,
  })
  const paid = computed(() => isOn(order.data?.paid))
  const isReport = computed(
    () => fromReport || toNumber(order.data?.type) === ORDER_TYPE.report || order.data?.pay_type === 'report',
  )

  const report = useResource(
    async () => recordOf(await getReportDetail(order.data?.id || order.data?.order_id || orderId)),
    IN_THE_BACKGROUND,
  )
  const rewards = useResource(async () => recordOf(await getOrderRewards(orderId)), IN_THE_BACKGROUND)
  const lottery = usePayLottery(query.text('type', '3'), () => order.data?.id)
  const hot = useHotProducts({ immediate: Boolean(orderId) && !fromReport, pagesWhen: () => false })

  function loadExtras(): void {
    if (isReport.value) return void report.reload()
    lottery.getLotteryData()
    after(REWARDS_DELAY_MS, rewards.reload)
  }

  watch(
    () => order.loading,
    (loading, _, onCleanup) => loading && onCleanup(showLoading('正在加载中')),
  )
  useWindowTitle(() => {
    if (isReport.value) return '提交结果'
    if (paid.value) return '支付成功'
    return order.data && !mayBePaid(orderId) ? '未支付' : '订单支付'
  })

  if (orderId) {
    onPageShow(() => {
      markCartOrigin()
      if (ensureLogin()) void order.reload()
    })
    // A covered page loads when it shows again.
    onSignOn(() => shown.value && order.reload())
  } else void tipAndLeave('缺少参数无法查看订单支付状态', BACK)

  const showLottery = computed(() => paid.value && order.data?.pay_type !== 'offline' && lottery.isOffered)
  return { orderId, order, isReport, report, rewards, lottery, showLottery, hot }
}
