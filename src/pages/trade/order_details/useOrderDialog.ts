import { computed, ref } from 'vue'
import { cancelOrder, deleteOrder, takeOrder, type UserOrder } from '@/api/trade/order'
import { openRefundDetails, ORDER_LIST } from '@/features/order/orderPages'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useTimers } from '@/composables/useTimers'
import { pageStack } from '@/platform/navigation'
import { BACK, replaceWith, Tips, useTipAndLeave } from '@/services/tips'
import { listOf } from '@/utils/values'

const DIALOGS = {
  receive: { title: '确认收货', content: '为保障权益，请收到货确认无误后，再确认收货', confirmText: '确定' },
  delete: { title: '删除订单', content: '确定删除该订单?', confirmText: '确定' },
  cancel: { title: '温馨提示', content: '确认取消该订单?', confirmText: '确定' },
  withdraw: {
    title: '去处理',
    content: '该订单有售后处理中，确认收货需先撤销售后申请',
    confirmText: '去撤销',
  },
}
type Kind = keyof typeof DIALOGS

const RELOAD_AFTER_RECEIPT = 2500

const listIsBelow = () => `/${pageStack.value.slice(-2, -1)[0]?.route.path}` === ORDER_LIST

/** The actions that ask first. `modal` is bound to a `TuiModal`. */
export function useOrderDialog(order: () => UserOrder, reload: () => Promise<void>) {
  const tipAndLeave = useTipAndLeave()
  const order_id = usePageQuery().text('order_id')
  const { wait } = useTimers()
  const showModal = ref(false)
  const modalType = ref<Kind>('receive')
  const close = () => (showModal.value = false)

  const onConfirm: Record<Kind, () => unknown> = {
    async receive() {
      await takeOrder(order_id)
      close()
      void Tips({ title: '操作成功', icon: 'success' })
      await wait(RELOAD_AFTER_RECEIPT)
      await reload()
    },
    async delete() {
      await deleteOrder(order_id).finally(close)
      await tipAndLeave(
        { title: '删除成功', icon: 'success' },
        listIsBelow() ? BACK : replaceWith(ORDER_LIST),
      )
    },
    async cancel() {
      close()
      await cancelOrder(order_id)
      await reload()
    },
    withdraw() {
      close()
      openRefundDetails(listOf(order().refund)[0]?.order_id)
    },
  }
  const confirm = useAction(() => onConfirm[modalType.value]())

  function showModalChange(kind: Kind) {
    // Until the last action has taken effect, the buttons are those of the order as it was.
    if (confirm.busy) return
    modalType.value = kind
    showModal.value = true
  }

  const confirmOrder = () => showModalChange(listOf(order().refund).length ? 'withdraw' : 'receive')
  const handleTap = ({ index }: { index: number }) => (index === 1 ? confirm() : close())
  const modal = computed(() => ({ ...DIALOGS[modalType.value], show: showModal.value, onClick: handleTap }))
  return { modal, showModalChange, confirmOrder }
}
