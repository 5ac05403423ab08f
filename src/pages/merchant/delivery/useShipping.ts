import { promiseTimeout } from '@vueuse/core'
import { computed, reactive, ref, watch } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import type { OpenLine } from '@/api/staff/orders'
import { getAdminDeliveryOrder, saveAdminDelivery, type DeliveryOrder } from '@/api/staff/shipping'
import { ORDER_STATUS } from '@/features/order/orderKinds'
import { keepChoice, type SplitRow } from '@/features/order/splitRow'
import { CAME_FROM, STAFF_ORDER_PAGES } from '@/features/staff-orders/orderPages'
import { STAFF_PAGES } from '@/features/staff/staffPages'
import { useStaffMode } from '@/features/staff/useStaffMode'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource, type Resource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { blankForm, draftShipment, linesLeft, SHIP_TYPE, shipTypes, startsSplit } from './shipmentRules'
import { useCarriers } from './useCarriers'

/** How long the server's message stands before the next page opens, in ms. */
const MOVES_ON_AFTER = 2000

type ShippedLine = SplitRow & Pick<OpenLine, 'cart_id'>

/** Ships the order that the link names, whole or in part. */
export function useShipping() {
  const page = usePage()
  const query = usePageQuery()
  const { calls, storeNum } = useStaffMode({ query: 'storeNum', absent: 0 })
  const orderNumber = query.text('id')
  const totalNum = query.number('totalNum')

  const types = shipTypes(query.number('productType'), query.number('store_id'))
  const form = reactive({ ...blankForm(), type: types[0]?.value ?? SHIP_TYPE.fictitious })

  async function fetchLines() {
    const { data } = await calls.getSplitCartInfo(query.text('listId'))
    const lines = recordsOf(data).map((line): ShippedLine => {
      return { ...line, id: line.cart_id, checked: false, numShow: line.surplus_num }
    })
    return keepChoice(lines, splitGoods.data)
  }
  const isSplit = ref(startsSplit(query.number('orderStatus'), totalNum))
  const splitGoods: Resource<ShippedLine[]> = useResource(fetchLines, { immediate: isSplit.value })
  watch(isSplit, (on) => on && splitGoods.reset())
  // Until the first lines are there, the check for a chosen one holds the shipment back.
  const awaitsFirstLines = () => !splitGoods.data && !splitGoods.failure
  const linesIfSplit = reactive({
    ready: computed(() => !isSplit.value || splitGoods.ready || awaitsFirstLines()),
    loading: computed(() => splitGoods.loading),
    reload: () => isSplit.value && splitGoods.reload(),
    refresh: () => isSplit.value && splitGoods.refresh(),
  })
  const cart_ids = computed(() =>
    (splitGoods.data ?? [])
      .filter(({ checked }) => checked)
      .map(({ cart_id, surplus_num }) => ({ cart_id, cart_num: surplus_num })),
  )

  // The page stays under the one that it opens, and must not send what has left a second time.
  const allHasLeft = ref(false)

  let known: DeliveryOrder | undefined
  const order = useResource(async () => {
    // A later load follows a write whose answer was late or lost. Only the details tell what became of it.
    if (known) {
      const { _status } = recordOf(await calls.getOrderDetail(orderNumber))
      allHasLeft.value = toNumber(_status?._type, NaN) !== ORDER_STATUS.toShip
      if (allHasLeft.value) return known
    }
    return (known = recordOf(await getAdminDeliveryOrder(orderNumber)))
  })
  const carriers = useCarriers(calls, form, orderNumber)
  // Until they have come, the form stands on the shop's own staff. If they don't come at all, it stays there.
  const settingsIfSent = reactive({
    ready: computed(() => form.type !== SHIP_TYPE.send || !carriers.info.loading),
    loading: computed(() => carriers.info.loading),
    reload: carriers.info.reload,
  })

  function moveOn() {
    if (query.number('comeType') === CAME_FROM.details)
      openPage(STAFF_ORDER_PAGES.details, { id: orderNumber, storeNum })
    else openPage(STAFF_PAGES.orders, { types: 1 })
  }

  /** The next parcel has a number of its own. */
  const forgetParcel = () => (form.delivery_id = '')

  const submit = useWrite(
    async () => {
      if (allHasLeft.value) return Tips('该订单无需再发货')
      const { companies, templates, staff } = carriers
      const picked = { company: companies.chosen, template: templates.chosen, courier: staff.chosen }
      const { checks, body } = draftShipment(form, picked)
      if (!order.data || !passes(...checks, [!isSplit.value || cart_ids.value.length, '请选择发货商品']))
        return
      const rest = isSplit.value ? linesLeft(splitGoods.data ?? []) : []
      const { msg } = isSplit.value
        ? await calls.splitDelivery(order.data.id, { ...body, cart_ids: cart_ids.value })
        : await saveAdminDelivery(order.data.id, body)
      void Tips({ title: msg, icon: 'success', mask: true })
      await promiseTimeout(MOVES_ON_AFTER)
      splitGoods.data = rest
      forgetParcel()
      allHasLeft.value = !rest.length
      if (page.isOnTop) moveOn()
    },
    {
      needs: [order, linesIfSplit, settingsIfSent],
      record: () => `order/${order.data?.id}`,
      loading: '发货中',
      refusalIsNews: true,
      onUnclear() {
        splitGoods.data?.forEach((line) => (line.checked = false))
        // An order that leaves whole is looked up before it can go out again, with the same number.
        if (isSplit.value) forgetParcel()
      },
      onError: hintIfUnanswered('请核对后再试'),
    },
  )

  return {
    ...{ orderNumber, order, allHasLeft, types, form, carriers },
    ...{ maySplit: totalNum > 1, isSplit, splitGoods, submit },
  }
}
