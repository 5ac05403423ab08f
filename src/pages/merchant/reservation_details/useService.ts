import { computed, reactive } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { reservationOrderDetail, serviceSet } from '@/api/staff/reservations'
import { DONE, IN_SERVICE } from '@/features/reservation/reservationRules'
import { useConfirmation } from '@/composables/useConfirmation'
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
  const saving = { needs: info, record: `reservation/${id}`, refusalIsNews: true }

  const begin = () => serviceSet(id, { status: IN_SERVICE, ...proof })

  const question = useConfirmation<Id>(
    { title: '开始服务', content: '你与指定服务人员不一致，是否确认？', confirmText: '确认' },
    async (_, close) => {
      await begin()
      close()
      await info.reload()
    },
    saving,
  )

  const start = useWrite(async () => {
    const named = toNumber(info.data?.service_staff_id)
    if (named && named !== toNumber(info.data?.now_staff_id)) return question.ask(id)
    await begin()
    await info.reload()
  }, saving)

  const end = useWrite(async () => {
    const { msg } = await serviceSet(id, { status: DONE, ...proof })
    await tipAndLeave(msg || '服务已结束', '/pages/merchant/reservation_list/index')
    // This page stays under the list, and must not offer the end again.
    if (info.data) info.data.status = DONE
  }, saving)

  return { info, status, proof, question: question.modal, start, end }
}
