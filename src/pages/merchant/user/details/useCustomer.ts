import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { updateAdminUser, type CustomerChange } from '@/api/staff/customers'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { Tips } from '@/services/tips'
import { sameId } from '@/utils/values'
import { loadGroups, loadLevels, type Choice } from '../catalogues'

/** The customer's group or level. A choice shows at once, and is taken back if the server refuses it. */
function useAssignment(load: () => Promise<Choice[]>, changeTo: (id: Id) => CustomerChange) {
  const choices = useResource(load, { immediate: false })
  const current = ref<Id>()
  const index = computed(() =>
    (choices.data ?? []).map(({ id }) => sameId(id, current.value)).lastIndexOf(true),
  )

  function start(id: Id) {
    current.value = id
    void choices.reload()
  }

  const change = useAction(async (id: Id) => {
    const before = current.value
    current.value = id
    try {
      void Tips((await updateAdminUser(changeTo(id))).msg)
    } catch (rejection) {
      current.value = before
      throw rejection
    }
  })

  return reactive({ choices, index, start, change })
}

export type Assignment = ReturnType<typeof useAssignment>

/** One customer's record. Only its first load places the group and the level. */
export function useCustomer(uid: string, { calls, isAdmin }: StaffMode) {
  const group = useAssignment(
    () => loadGroups(calls),
    (group_id) => ({ type: 4, uid, group_id }),
  )
  const level = useAssignment(
    () => loadLevels(calls),
    (id) => ({ type: 1, uid, level: id }),
  )

  let placed = false
  const infoData = useResource(async () => recordOf(await calls.getUserDetail(uid)), {
    onLoaded(customer) {
      if (placed || !isAdmin) return
      placed = true
      group.start(customer.group_id)
      level.start(customer.level)
    },
  })

  return { infoData, group, level }
}
