import { computed, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import { cancelReservation, deleteReservation, getReservationDetail } from '@/api/trade/reservation'
import { footerAction, RESERVATION_LIST } from '@/features/reservation/reservationRules'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { reopenPage, usePage } from '@/platform/navigation'

/** One reservation and what its footer offers. `modal` is bound to a `TuiModal`. */
export function useReservation(id: string) {
  const page = usePage()
  const reservation = useResource(() => getReservationDetail(id).then(recordOf))
  const showModal = ref(false)
  const close = () => (showModal.value = false)

  const actions = {
    cancel: {
      title: '取消预约',
      content: '取消后可重新预约，是否取消预约？',
      async run() {
        await cancelReservation(id).finally(close)
        await reservation.reload()
      },
    },
    delete: {
      title: '删除预约单',
      content: '确定删除该预约单?',
      async run() {
        await deleteReservation(id).finally(close)
        if (page.isOnTop) reopenPage(RESERVATION_LIST, { orderId: reservation.data?.oid })
      },
    },
  }
  const action = computed(() => {
    const kind = reservation.data && footerAction(reservation.data)
    return kind && actions[kind]
  })

  // Kept from the moment of asking, so that a closing dialog does not take on the next action's words.
  const asked = ref(actions.cancel)
  const confirm = useWrite(() => asked.value.run(), { needs: reservation, record: `reservation/${id}` })

  function ask() {
    if (!action.value) return
    asked.value = action.value
    showModal.value = true
  }

  const modal = computed(() => ({
    show: showModal.value,
    title: asked.value.title,
    content: asked.value.content,
    onClick: ({ index }: { index: number }) => (index === 1 ? confirm() : close()),
  }))
  return { reservation, action, ask, modal }
}
