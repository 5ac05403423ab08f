import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getInvitationStore,
  getReportPurchaseInfo,
  getReportReceiveList,
  getReportZone,
  type InvitationStore,
  type PurchaseInfo,
  type ReportContact,
  type ZoneInfo,
} from '@/api/report'
import { useChainGate } from '@/features/report/chainGate'
import { collectTotals } from '@/features/report/collectTotals'
import { usePointsExchange } from '@/features/report/pointsExchange'
import { useResource } from '@/composables/useResource'
import { usePage } from '@/platform/navigation'
import { hasStorePermission, redirectShopApply } from '@/services/gates'
import { isOn } from '@/utils/values'
import { needsInvitationStore, receiverOf } from './receiver'
import { usePayeePrompt } from './usePayeePrompt'

const QUIETLY_ON_DEMAND = { silent: true, immediate: false }

export function usePurchaseZone() {
  const page = usePage()
  const hasUpper = ref(false)
  const tips = ref('货款不走平台：请通过微信转账给收款方，并由其确认收款。')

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
    { ...QUIETLY_ON_DEMAND, onLoaded: (info) => (hasUpper.value ||= isOn(info.has_upper)) },
  )
  const zone = useResource<ZoneInfo>(async () => recordOrNull((await getReportZone()).data) ?? {}, {
    immediate: false,
    onLoaded(info) {
      hasUpper.value = isOn(info.has_upper) || isOn(contact.value.has_upper)
      tips.value = info.tips || tips.value
      // The receiver may be another one by now, so the last stand-in is forgotten.
      if (needsInvitationStore(contact.value)) void invitation.reset()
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

  const contact = computed((): ReportContact => recordOrNull(zone.data?.contact) ?? {})
  const receiver = computed(() => zone.data && receiverOf(contact.value, invitation.data))

  const exchange = usePointsExchange({
    source: zone,
    title: '确认兑换',
    messageOf: ({ data }) => recordOrNull(data)?.msg,
  })

  return { me, zone, invitation, receiver, hasUpper, tips, collectStat, purchase, prompt, exchange }
}
