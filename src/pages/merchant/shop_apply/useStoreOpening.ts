import { computed } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import { checkEntryPurchase } from '@/api/partners/applications'
import { getLevelGoods } from '@/api/partners/distribution'
import { onSignOn } from '@/composables/onSignOn'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { openPage, usePage } from '@/platform/navigation'
import { getCustomer } from '@/services/customerService'
import { ensureLogin, goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { isOn, listOf } from '@/utils/values'
import { designatedGoods, mainButton, standingOf, type NextStep } from './storeOpening'

/** In px, above the goods card once it has been scrolled to. */
const CARD_MARGIN = 16

export const openStoreCentre = () => openPage('/pages/distribution/center/index')

/** The user's way to a store, and its next step. What fails to load counts as not there. */
export function useStoreOpening(goodsCard: () => Element | undefined) {
  const app = useAppStore()
  const page = usePage()

  const ifSignedIn = { silent: true, immediate: app.isLogin }
  const ladder = useResource(() => getLevelGoods().then(recordOf), { silent: true })
  const user = useResource(() => getUserInfo().then(recordOf), ifSignedIn)
  const purchase = useResource(() => checkEntryPurchase().then(recordOf), ifSignedIn)
  onSignOn(() => [ladder, user, purchase].forEach((resource) => resource.reset()))

  const goods = computed(() => designatedGoods(ladder.data?.levels))
  const purchased = computed(() => listOf(purchase.data?.purchased))
  const standing = computed(() => standingOf(user.data ?? {}, isOn(purchase.data?.bought)))
  const button = computed(() => mainButton(app.isLogin, standing.value))

  function buy() {
    const [first, second] = goods.value
    if (!first) return Tips('指定商品即将上架')
    if (!second) return openPage('/pages/goods_details/index', { id: first.id })
    const card = goodsCard()
    if (card) page.scroller.scrollTo(page.scroller.offsetOf(card) - CARD_MARGIN, { smooth: true })
    return Tips('请在下方选择商品')
  }

  const steps: Record<NextStep, () => unknown> = {
    signOn: goLoginPage,
    storeCentre: openStoreCentre,
    progress: () => openPage('/pages/merchant/franchisees/state'),
    form: () => openPage('/pages/merchant/franchisees/index'),
    buy,
  }

  const askService = useAction(
    async () => {
      if (!ensureLogin()) return
      const { data } = await getUserInfo()
      if (page.isOnTop) getCustomer(data)
    },
    { silent: true },
  )

  return { ladder, goods, purchased, standing, button, proceed: () => steps[button.value.step](), askService }
}
