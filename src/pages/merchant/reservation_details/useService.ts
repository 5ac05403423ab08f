import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { reservationOrderDetail, serviceSet } from '@/api/staff/reservations'
import { DONE, IN_SERVICE } from '@/features/reservation/reservationRules'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { useTipAndLeave } from '@/services/tips'
import { toNumber } from '@/utils/values'

/** One reservation, as staff start its service and end it with a proof. */
export function useService(id: Id) {
  const tipAndLeave = useTipAndLeave()
  const info = useResource(async () => recordOf(await reservationOrderDetail(id)))
  const status = computed(() => toNumber(info.data?.status, NaN))
  const proof = reactive({ service_describe: '', service_images: [] as string[] })
  const showModal = ref(false)
  const saving = { needs: info, record: `reservation/${id}` }

  const start = useWrite(async ({ confirmed = false } = {}) => {
    const named = toNumber(info.data?.service_staff_id)
    if (!confirmed && named && named !== toNumber(info.data?.now_staff_id)) {
      showModal.value = true
      return
    }
    await serviceSet(id, { status: IN_SERVICE, ...proof })
    showModal.value = false
    await info.reload()
  }, saving)

  function answer({ index }: { index: 0 | 1 }) {
    if (index) void start({ confirmed: true })
    else showModal.value = false
  }

  const end = useWrite(async () => {
    const { msg } = await serviceSet(id, { status: DONE, ...proof })
    await tipAndLeave(msg || '服务已结束', '/pages/merchant/reservation_list/index')
    // This page stays under the list, and must not offer the end again.
    if (info.data) info.data.status = DONE
  }, saving)

  return { info, status, proof, showModal, start, answer, end }
}
