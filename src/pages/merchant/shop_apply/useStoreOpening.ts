import { computed } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { ApiResponse, Id, OrEmpty } from '@/api/client/types'
import { checkEntryPurchase, getStoreApplyRecord } from '@/api/partners/applications'
import { getLevelGoods, type UpgradeLevel } from '@/api/partners/distribution'
import { REVIEW } from '@/features/application/review'
import { onSignOn } from '@/composables/onSignOn'
import { useAction } from '@/composables/useAction'
import { useResource, type Resource } from '@/composables/useResource'
import { openPage, usePage } from '@/platform/navigation'
import { getCustomer } from '@/services/customerService'
import { ensureLogin, goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { isUnanswered } from '@/utils/errorText'
import { isOn, listOf, toNumber } from '@/utils/values'
import { designatedGoods, mainButton, standingOf, type NextStep, type Standing } from './storeOpening'

/** In px, above the goods card once it has been scrolled to. */
const CARD_MARGIN = 16

export const openStoreCentre = () => openPage('/pages/distribution/center/index')

const openForm = (id?: number) => openPage('/pages/merchant/franchisees/index', { id })

/** What the server refuses counts as not there, unless it is known already. No answer says nothing. */
async function recordIfAny<T extends object>(
  call: Promise<ApiResponse<OrEmpty<T>>>,
  known: () => unknown,
): Promise<Partial<T>> {
  try {
    return recordOrNull((await call).data) ?? {}
  } catch (rejection) {
    if (known() || isUnanswered(rejection)) throw rejection
    return {}
  }
}

/** The user's way to a store, and its next step. */
export function useStoreOpening(goodsCard: () => Element | undefined) {
  const app = useAppStore()
  const page = usePage()

  const ladder: Resource<{ levels?: UpgradeLevel[] }> = useResource(
    () => recordIfAny(getLevelGoods(), () => ladder.data),
    { silent: true },
  )
  const progress: Resource<{ standing: Standing; purchased: Id[] }> = useResource(
    async () => {
      if (!app.isLogin) return { standing: standingOf({}, false), purchased: [] }
      const [user, purchase] = await Promise.all([
        recordIfAny(getUserInfo(), () => progress.data),
        recordIfAny(checkEntryPurchase(), () => progress.data),
      ])
      return { standing: standingOf(user, isOn(purchase.bought)), purchased: listOf(purchase.purchased) }
    },
    // They may have bought a product or sent the form meanwhile.
    { silent: true, reloadOnShow: true },
  )
  onSignOn(() => [ladder, progress].forEach((resource) => resource.reset()))

  const goods = computed(() => designatedGoods(ladder.data?.levels))
  const button = computed(() => progress.data && mainButton(app.isLogin, progress.data.standing))

  const buy = useAction(
    () => {
      const [first, second] = goods.value
      if (!first) return Tips('指定商品即将上架')
      if (!second) return openPage('/pages/goods_details/index', { id: first.id })
      const card = goodsCard()
      if (card) page.scroller.scrollTo(page.scroller.offsetOf(card) - CARD_MARGIN, { smooth: true })
      return Tips('请在下方选择商品')
    },
    { needs: ladder },
  )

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

  const proceed = useAction(() => button.value && steps[button.value.step](), { needs: progress })

  const askService = useAction(
    async () => {
      if (!ensureLogin()) return
      const { data } = await getUserInfo()
      if (page.isOnTop) getCustomer(data)
    },
    { silent: true },
  )

  return { ladder, progress, goods, button, proceed, askService }
}
