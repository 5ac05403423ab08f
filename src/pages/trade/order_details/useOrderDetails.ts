import { computed, reactive, ref } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { countStoresFor } from '@/api/goods/store'
import { getRefundOrderDetail } from '@/api/trade/afterSales'
import {
  checkOrderService,
  getCardOrderBenefits,
  getOrderDetail,
  getQrcode,
  type UserOrder,
} from '@/api/trade/order'
import { isKind } from '@/features/goods/productTypes'
import { useLeaveForOrderList } from '@/features/order/leaveForOrderList'
import { openOrderService } from '@/features/order/openOrderService'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { withLoading } from '@/platform/feedback'
import { onPageShow, usePage } from '@/platform/navigation'
import { basicConfig } from '@/services/basicConfig'
import { savedPosition } from '@/services/position'
import { Tips } from '@/services/tips'
import { isOn, listOf, toNumber } from '@/utils/values'
import { inAfterSales, isCardItem } from './orderCodes'

const ORDER_QRCODE = 91
/** For the side loads, which wait to be asked and whose failure is of no concern to the shopper. */
const QUIET = { immediate: false, silent: true }

function countStores(order?: UserOrder) {
  const product = listOf(order?.cartInfo)[0]?.productInfo
  return countStoresFor({
    ...savedPosition(),
    product_id: toNumber(product?.pid) ? product?.pid : product?.id,
  })
}

/** The order and what is loaded along with it. `onLoaded` runs after every load. */
export function useOrderDetails(onLoaded: (order: UserOrder) => void) {
  const page = usePage()
  const query = usePageQuery()
  const order_id = query.text('order_id')
  const isReturen = ref(query.number('isReturen'))
  const crossStore = ref(false)

  async function getOrderInfo(): Promise<UserOrder> {
    const load: (uni: Id) => ReturnType<typeof getOrderDetail> = isReturen.value
      ? getRefundOrderDetail
      : getOrderDetail
    return recordOf(await withLoading('正在加载中', load(order_id)))
  }

  function afterLoad(loaded: UserOrder) {
    if (!inAfterSales(loaded)) isReturen.value = 0
    onLoaded(loaded)
    if (isCardItem(loaded)) void benefits.reload()
    crossStore.value = isOn(basicConfig().cross_store_verification)
    if (crossStore.value && isKind(loaded, 'timesCard', 'cardItem', 'reservation')) void stores.reload()
  }

  const leaveForList = useLeaveForOrderList(() => !!order.data)
  const order = useResource(getOrderInfo, { immediate: false, onLoaded: afterLoad, onError: leaveForList })
  const userInfo = useResource(() => getUserInfo().then(recordOf), QUIET)
  const benefits = useResource(
    async () => recordsOf((await getCardOrderBenefits(order.data?.id ?? '')).data),
    QUIET,
  )
  const stores = useResource(async () => toNumber((await countStores(order.data)).msg), QUIET)

  const goGoodCall = useAction(async () => {
    // A check that fails must not keep the shopper from asking for help.
    const check = await checkOrderService(order_id).then(
      ({ data }) => recordOrNull(data),
      () => null,
    )
    if (toNumber(check?.allowed, 1) === 0) await Tips(check?.tips || '订单产生 1 小时后才能联系客服')
    else if (page.shown.value) openOrderService(userInfo.data, order_id, Number(isReturen.value === 1))
  })

  if (order_id) getQrcode(ORDER_QRCODE, 0, { order_id }).catch(() => {})
  onPageShow(() => Promise.all([order.reload(), userInfo.reload()]))

  return reactive({
    order,
    crossStore,
    goGoodCall,
    storeSum: computed(() => stores.data ?? 0),
    cardRelated: computed(() => benefits.data ?? []),
    hasSurplusTimes: computed(
      () =>
        !!benefits.data?.every(
          (entry) => toNumber(entry.write_times) === toNumber(entry.write_surplus_times),
        ),
    ),
  })
}
