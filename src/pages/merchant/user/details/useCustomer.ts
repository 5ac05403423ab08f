import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { updateAdminUser, type CustomerChange } from '@/api/staff/customers'
import type { StaffMode } from '@/features/staff/useStaffMode'
import type { Prerequisite } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { sameId } from '@/utils/values'
import { loadGroups, loadLevels, type Choice } from '../catalogues'

/** The customer's group or level. A choice shows at once, and is taken back if the server refuses it. */
function useAssignment(
  load: () => Promise<Choice[]>,
  changeTo: (id: Id) => CustomerChange,
  needs: Prerequisite,
) {
  const choices = useResource(load, { immediate: false })
  const current = ref<Id>()
  let stored: Id | undefined
  const index = computed(() =>
    (choices.data ?? []).map(({ id }) => sameId(id, current.value)).lastIndexOf(true),
  )

  /** Takes what the record says. A record that has not changed leaves the choice alone. */
  function place(id: Id) {
    if (stored === undefined) void choices.reload()
    else if (sameId(id, stored)) return
    stored = id
    current.value = id
  }

  const change = useWrite(
    async (id: Id) => {
      const before = current.value
      current.value = id
      try {
        void Tips((await updateAdminUser(changeTo(id))).msg)
      } catch (rejection) {
        current.value = before
        throw rejection
      }
    },
    { needs, record: (id) => `customer/${changeTo(id).uid}` },
  )

  return reactive({ choices, index, place, change })
}

export type Assignment = ReturnType<typeof useAssignment>

/** One customer's record, with the group and the level that the administrator may change in place. */
export function useCustomer(uid: string, { calls, isAdmin }: StaffMode) {
  const infoData = useResource(async () => recordOf(await calls.getUserDetail(uid)), {
    onLoaded(customer) {
      if (!isAdmin) return
      group.place(customer.group_id)
      level.place(customer.level)
    },
  })
  const group = useAssignment(
    () => loadGroups(calls),
    (group_id) => ({ type: 4, uid, group_id }),
    infoData,
  )
  const level = useAssignment(
    () => loadLevels(calls),
    (id) => ({ type: 1, uid, level: id }),
    infoData,
  )

  return { infoData, group, level }
}
