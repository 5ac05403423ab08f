import { computed } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getRedPacketRecords, getRedPacketStat } from '@/api/staff/redPackets'
import { getStaffInfo } from '@/api/staff/workbench'
import { useResource } from '@/composables/useResource'
import { toNumber } from '@/utils/values'

/** Who stands at the counter and what they have written off. Failed loads leave everything as it was. */
export function usePacketDesk(onUnauthorised: () => void) {
  const staff = useResource(async () => recordOrNull((await getStaffInfo()).data), {
    silent: true,
    onLoaded: (record) => toNumber(record?.verify_status) === 1 || onUnauthorised(),
  })
  const stat = useResource(async () => recordOrNull((await getRedPacketStat()).data), { silent: true })
  const records = useResource(
    async () => recordsOf((await getRedPacketRecords({ type: 'mine', limit: 10 })).data?.list),
    { silent: true },
  )

  return {
    staffName: computed(() => stat.data?.staff_name || staff.data?.staff_name || ''),
    today: computed(() => Math.trunc(toNumber(stat.data?.today))),
    records,
    reload: () => [stat.reload(), records.reload()],
  }
}
