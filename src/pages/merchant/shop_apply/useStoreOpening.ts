import { computed } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf, recordsOf } from '@/api/client/reply'
import { checkEntryPurchase, getStoreApplyRecord } from '@/api/partners/applications'
import { getLevelGoods } from '@/api/partners/distribution'
import { REVIEW } from '@/features/application/review'
import { onSignOn } from '@/composables/onSignOn'
import { unlessOutdated } from '@/composables/prerequisites'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { onPageReturn, openPage, usePage } from '@/platform/navigation'
import { getCustomer } from '@/services/customerService'
import { ensureLogin, goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { isOn, listOf, toNumber } from '@/utils/values'
import { designatedGoods, mainButton, standingOf, type NextStep } from './storeOpening'

/** In px, above the goods card once it has been scrolled to. */
const CARD_MARGIN = 16

export const openStoreCentre = () => openPage('/pages/distribution/center/index')

const openForm = (id?: number) => openPage('/pages/merchant/franchisees/index', { id })

/** The user's way to a store, and its next step. What fails to load counts as not there. */
export function useStoreOpening(goodsCard: () => Element | undefined) {
  const app = useAppStore()
  const page = usePage()

  const ifSignedIn = { silent: true, immediate: app.isLogin }
  const ladder = useResource(() => getLevelGoods().then(recordOf), { silent: true })
  const user = useResource(() => getUserInfo().then(recordOf), ifSignedIn)
  const purchase = useResource(() => checkEntryPurchase().then(recordOf), ifSignedIn)
  onSignOn(() => [ladder, user, purchase].forEach((resource) => resource.reset()))
  // They may have bought a product or sent the form meanwhile.
  onPageReturn(() => app.isLogin && [user, purchase].forEach((resource) => resource.reload()))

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

  /** Sent again, a rejected application must not become a second one. */
  const openRejected = useAction(
    async () => {
      const records = recordsOf((await getStoreApplyRecord()).data)
      const rejected = records.find(
        ({ status, apply_scene }) => toNumber(status) === REVIEW.rejected && apply_scene !== 'level',
      )
      if (page.isOnTop) openForm(rejected?.id)
    },
    { loading: '加载中' },
  )

  const steps: Record<NextStep, () => unknown> = {
    signOn: goLoginPage,
    storeCentre: openStoreCentre,
    progress: () => openPage('/pages/merchant/franchisees/state'),
    resubmit: openRejected,
    form: () => openForm(),
    buy,
  }

  // A user without a record is at the start of the way, but one whose record is being renewed may be further.
  const proceed = useAction(() => steps[button.value.step](), { needs: [user, purchase].map(unlessOutdated) })

  const askService = useAction(
    async () => {
      if (!ensureLogin()) return
      const { data } = await getUserInfo()
      if (page.isOnTop) getCustomer(data)
    },
    { silent: true },
  )

  return { ladder, goods, purchased, standing, button, proceed, askService }
}
