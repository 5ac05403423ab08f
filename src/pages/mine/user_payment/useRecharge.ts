import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import { createRecharge } from '@/api/wallet/recharge'
import { loadWallet } from '@/features/ai/wallet'
import { onSignOn } from '@/composables/onSignOn'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { relaunch, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { $h, formatMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'
import { rechargeTerms } from './rechargeRules'

export function useRecharge() {
  const page = usePage()
  const loaded = useResource(loadWallet, { silent: true })
  onSignOn(loaded.reload)

  /** The packages shown until the real ones have come may have other prices. */
  function choosePackage(index: number) {
    if (loaded.loading) void Tips('正在加载中')
    else chosenPrice.value = toNumber(terms.value.packages[index])
  }

  const wallet = computed(() => loaded.data ?? {})
  const terms = computed(() => rechargeTerms(wallet.value))
  /** The place may differ once the real packages have come. */
  const chosenPrice = ref<number>()
  const pkgActive = computed(() =>
    Math.max(
      0,
      terms.value.packages.findIndex((price) => toNumber(price) === chosenPrice.value),
    ),
  )
  const curPkg = computed(() => Math.max(0, toNumber(terms.value.packages[pkgActive.value])))
  const gain = computed(() => $h.Mul(curPkg.value, terms.value.rechargeRate))
  const afterBalance = computed(() => $h.Add(wallet.value.available, gain.value))

  const submitSub = useWrite(
    async () => {
      if (!ensureLogin()) return
      if (!passes([!loaded.loading, '正在加载中'], [curPkg.value, '请选择充值套餐'])) return
      const { order_id } = recordOf(await createRecharge(formatMoney(curPkg.value)))
      if (!order_id) throw SYSTEM_ERROR
      if (page.isOnTop) relaunch('/pages/trade/cashier/index', { order_id, from_type: 'recharge' })
    },
    { record: 'recharge' },
  )

  return reactive({ wallet, terms, pkgActive, choosePackage, curPkg, gain, afterBalance, submitSub })
}
