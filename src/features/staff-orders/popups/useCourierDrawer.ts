import { reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { reassignDelivery, searchDeliveryStaff, type Courier, type CourierChoice } from '@/api/staff/couriers'
import type { MerchantOrder } from '@/api/staff/orders'
import { saveAdminDelivery } from '@/api/staff/shipping'
import type { ActionOptions } from '@/composables/useAction'
import { useLatest } from '@/composables/useLatest'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { isUnanswered } from '@/utils/errorText'
import { sameId } from '@/utils/values'

export const courierChoice = ({ wx_name, phone, uid }: Courier): CourierChoice => ({
  sh_delivery_name: wx_name,
  sh_delivery_id: phone,
  sh_delivery_uid: uid,
})

export interface CourierHooks<Order> extends Pick<ActionOptions, 'needs'> {
  onDispatched(order: Order): unknown
  onReassigned?(order: Order): unknown
}

/** Hands an order to a store's courier, or to another one: `<CourierDrawer v-bind="drawer" />`. */
export function useCourierDrawer<Order extends Pick<MerchantOrder, 'id' | 'store_id'>>(
  hooks: CourierHooks<Order>,
) {
  const visible = ref(false)
  const keyword = ref('')
  const deliveryList = ref<Courier[]>([])
  const latest = useLatest()
  let job: { order: Order; reassigns: boolean } | undefined

  function search() {
    if (!job) return
    const found = searchDeliveryStaff({ type: 1, relation_id: job.order.store_id, keyword: keyword.value })
    latest.run(found, ({ data }) => (deliveryList.value = recordsOf(data?.list))).catch(() => {})
  }

  function open(order: Order, reassigns: boolean) {
    if (!sameId(order.store_id, job?.order.store_id)) deliveryList.value = []
    job = { order, reassigns }
    visible.value = true
    search()
  }

  const deliverySelect = useWrite(
    async (courier: Courier) => {
      if (!job || !visible.value) return
      const { order, reassigns } = job
      const { msg } = reassigns
        ? await reassignDelivery(order.id, courierChoice(courier))
        : await saveAdminDelivery(order.id, { type: 2, delivery_type: 1, ...courierChoice(courier) })
      visible.value = false
      void Tips({ title: msg, icon: 'success', mask: true })
      void (reassigns ? hooks.onReassigned?.(order) : hooks.onDispatched(order))
    },
    {
      needs: hooks.needs,
      record: () => `order/${job?.order.id}`,
      refusalIsNews: true,
      onUnclear: () => (visible.value = false),
      onError: (rejection) => (isUnanswered(rejection) || !job?.reassigns) && Tips(rejection),
    },
  )

  return {
    dispatch: (order: Order) => open(order, false),
    reassign: (order: Order) => open(order, true),
    drawer: reactive({
      visible,
      keyword,
      deliveryList,
      'onUpdate:keyword': (text: string) => (keyword.value = text),
      onSearch: search,
      onSelect: deliverySelect,
      onClose: () => (visible.value = false),
    }),
  }
}
