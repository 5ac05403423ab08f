import { computed } from 'vue'
import { recordOrNull, recordsOf } from '@/api/reply'
import {
  getInvitationStore,
  getReportPurchaseInfo,
  getReportReceiveList,
  getReportZone,
  type InvitationStore,
  type PurchaseInfo,
  type ZoneInfo,
} from '@/api/report'
import { money } from '@/features/report/amounts'
import { useChainGate } from '@/features/report/chainGate'
import { collectTotals } from '@/features/report/collectTotals'
import { usePointsExchange } from '@/features/report/pointsExchange'
import { useResource } from '@/mixins/useResource'
import { usePage } from '@/platform/navigation'
import { hasStorePermission, redirectShopApply } from '@/services/gates'
import { isOn, toNumber } from '@/utils/values'
import { needsInvitationStore, receiverOf } from './receiver'
import { usePayeePrompt } from './usePayeePrompt'

const QUIETLY_ON_DEMAND = { silent: true, immediate: false }

export function usePurchaseZone() {
  const page = usePage()

  const invitation = useResource<InvitationStore>(
    async () => recordOrNull((await getInvitationStore()).data) ?? {},
    QUIETLY_ON_DEMAND,
  )
  const collectStat = useResource(
    async () => collectTotals(recordsOf(recordOrNull((await getReportReceiveList()).data)?.list)),
    QUIETLY_ON_DEMAND,
  )
  const purchase = useResource<PurchaseInfo>(
    async () => recordOrNull((await getReportPurchaseInfo({ keyword: '' })).data) ?? {},
    QUIETLY_ON_DEMAND,
  )
  const zone = useResource<ZoneInfo>(async () => recordOrNull((await getReportZone()).data) ?? {}, {
    immediate: false,
    onLoaded(info) {
      // The receiver may be another one by now, so the last stand-in is forgotten.
      if (needsInvitationStore(recordOrNull(info.contact) ?? {})) void invitation.reset()
      void collectStat.reload()
      void purchase.reload()
    },
  })
  const prompt = usePayeePrompt(zone.reload)

  const me = useChainGate('进货', (user) => {
    // Only a member with an upper can buy without a store.
    if (isOn(user.uid) && !hasStorePermission(user) && !isOn(user.spread_uid))
      return redirectShopApply('进货专区', page)
    void zone.reload()
    void prompt.payee.reload()
  })

  const contact = computed(() => recordOrNull(zone.data?.contact) ?? {})
  const receiver = computed(() => zone.data && receiverOf(contact.value, invitation.data))
  const hasUpper = computed(() =>
    [zone.data, contact.value, purchase.data].some((part) => isOn(part?.has_upper)),
  )
  const purchaseStat = computed(() => ({
    count: toNumber(purchase.data?.count),
    amount: money(purchase.data?.sum),
  }))

  const exchange = usePointsExchange({
    source: zone,
    title: '确认兑换',
    loading: '兑换中',
    messageOf: ({ data }) => recordOrNull(data)?.msg,
  })

  return { me, zone, invitation, receiver, hasUpper, collectStat, purchaseStat, prompt, exchange }
}
