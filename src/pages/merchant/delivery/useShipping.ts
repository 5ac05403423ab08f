import { computed, reactive, ref, watch } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getAdminDeliveryOrder, saveAdminDelivery } from '@/api/staff/shipping'
import { CAME_FROM, STAFF_ORDER_PAGES } from '@/features/staff-orders/orderPages'
import { STAFF_PAGES } from '@/features/staff/staffPages'
import { useStaffMode } from '@/features/staff/useStaffMode'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { Tips } from '@/services/tips'
import { blankForm, draftShipment, linesLeft, SHIP_TYPE, shipTypes, startsSplit } from './shipmentRules'
import { useCarriers } from './useCarriers'

/** How long the server's message stands before the next page opens, in ms. */
const MOVES_ON_AFTER = 2000

/** Ships the order that the link names, whole or in part. */
export function useShipping() {
  const page = usePage()
  const query = usePageQuery()
  const timers = useTimers()
  const { calls, storeNum } = useStaffMode({ query: 'storeNum', absent: 0 })
  const orderNumber = query.text('id')
  const totalNum = query.number('totalNum')

  const types = shipTypes(query.number('productType'), query.number('store_id'))
  const form = reactive({ ...blankForm(), type: types[0]?.value ?? SHIP_TYPE.fictitious })

  async function fetchLines() {
    const { data } = await calls.getSplitCartInfo(query.text('listId'))
    return recordsOf(data).map((line) => ({ ...line, checked: false, numShow: line.surplus_num }))
  }
  const isSplit = ref(startsSplit(query.number('orderStatus'), totalNum))
  const splitGoods = useResource(fetchLines, { immediate: isSplit.value })
  watch(isSplit, (on) => on && splitGoods.reload())
  const cart_ids = computed(() =>
    (splitGoods.data ?? [])
      .filter(({ checked }) => checked)
      .map(({ cart_id, surplus_num }) => ({ cart_id, cart_num: surplus_num })),
  )

  const order = useResource(async () => recordOf(await getAdminDeliveryOrder(orderNumber)))
  const carriers = useCarriers(calls, form, orderNumber)

  function moveOn() {
    if (query.number('comeType') === CAME_FROM.details)
      openPage(STAFF_ORDER_PAGES.details, { id: orderNumber, storeNum })
    else openPage(STAFF_PAGES.orders, { types: 1 })
  }

  // The page stays under the one that it opens, and must not send what has left a second time.
  let allHasLeft = false

  const submit = useAction(
    async () => {
      if (allHasLeft) return Tips('该订单已发货')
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
      await timers.wait(MOVES_ON_AFTER)
      splitGoods.data = rest
      // The next parcel has a number of its own.
      form.delivery_id = ''
      allHasLeft = !rest.length
      if (page.isOnTop) moveOn()
    },
    { needs: order },
  )

  return { orderNumber, order, types, form, carriers, maySplit: totalNum > 1, isSplit, splitGoods, submit }
}
