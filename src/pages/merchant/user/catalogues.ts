import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { StaffCalls } from '@/api/staff'
import type { LabelGroup } from '@/features/staff/customers/labelGroups'

/** A group or a level. */
export interface Choice {
  id: Id
  name: string
}

export async function loadGroups(calls: StaffCalls): Promise<Choice[]> {
  const { data } = await calls.getUserGroups()
  return recordsOf(data).map(({ id, group_name }) => ({ id, name: group_name }))
}

export const loadLevels = async (calls: StaffCalls): Promise<Choice[]> =>
  recordsOf((await calls.getUserLevels()).data?.list)

export async function loadLabels(calls: StaffCalls): Promise<LabelGroup[]> {
  const { data } = await calls.getUserLabels()
  return recordsOf(data).map(({ name, label }) => ({ name, labels: recordsOf(label) }))
}
