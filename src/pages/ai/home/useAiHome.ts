import { computed } from 'vue'
import { getAiBills, getAiRecords } from '@/api/ai'
import { recordsOf } from '@/api/client/reply'
import { loadWallet } from '@/features/ai/wallet'
import { useResource } from '@/composables/useResource'
import { summarise } from './summary'

/** A failed load says nothing and keeps what was there. */
const REFRESHED = { silent: true, reloadOnShow: true, pullDown: true }

const loadBills = async () => recordsOf((await getAiBills({ page: 1, limit: 100 })).data?.list)
const loadRecords = async () => recordsOf((await getAiRecords({ page: 1, limit: 5 })).data?.list)

export function useAiHome() {
  const wallet = useResource(loadWallet, REFRESHED)
  const bills = useResource(loadBills, REFRESHED)
  const records = useResource(loadRecords, REFRESHED)
  // Without its rate a recharge still counts, as one yuan a point.
  const rated = computed(() => wallet.data ?? (wallet.failure ? {} : undefined))
  return { wallet, records, summary: computed(() => summarise(bills.data ?? [], rated.value)) }
}
