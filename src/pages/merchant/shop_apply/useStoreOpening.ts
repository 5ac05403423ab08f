import { computed } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { ApiResponse, Id, OrEmpty } from '@/api/client/types'
import { checkEntryPurchase, getStoreApplyRecord } from '@/api/partners/applications'
import { getLevelGoods } from '@/api/partners/distribution'
import { getOrderDetail } from '@/api/trade/order'
import { REVIEW } from '@/features/application/review'
import { confirmSecondPayment, sentPayments } from '@/features/payment/latePayment'
import { onSignOn } from '@/composables/onSignOn'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { openPage, usePage } from '@/platform/navigation'
import { getCustomer } from '@/services/customerService'
import { ensureLogin, goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { isUnanswered } from '@/utils/errorText'
import { isOn, listOf, sameId, toNumber } from '@/utils/values'
import { designatedGoods, mainButton, standingOf, type NextStep } from './storeOpening'

export const openStoreCentre = () => openPage('/pages/distribution/center/index')

const openForm = (id?: number) => openPage('/pages/merchant/franchisees/index', { id })

/**
 * Asks for a record. One that the server refuses counts as not there, unless it has come before.
 * No answer says nothing.
 */
function recordIfAny<T extends object>(ask: () => Promise<ApiResponse<OrEmpty<T>>>) {
  let hasCome = false
  return async (): Promise<Partial<T>> => {
    try {
      const record = recordOrNull((await ask()).data) ?? {}
      hasCome = true
      return record
    } catch (rejection) {
      if (hasCome || isUnanswered(rejection)) throw rejection
      return {}
    }
  }
}

/** The user's way to a store, and its next step. */
export function useStoreOpening(goodsCard: () => Element | undefined) {
  const app = useAppStore()
  const page = usePage()

  const loadUser = recordIfAny(getUserInfo)
  const loadPurchase = recordIfAny(checkEntryPurchase)
  const ladder = useResource(recordIfAny(getLevelGoods), { silent: true })
  const progress = useResource(
    async () => {
      if (!app.isLogin) return { standing: standingOf({}, false), purchased: [] }
      const [user, purchase] = await Promise.all([loadUser(), loadPurchase()])
      return { standing: standingOf(user, isOn(purchase.bought)), purchased: listOf(purchase.purchased) }
    },
    // They may have bought a product or sent the form meanwhile.
    { silent: true, reloadOnShow: true },
  )
  onSignOn(() => [ladder, progress].forEach((resource) => resource.reset()))

  const goods = computed(() => designatedGoods(ladder.data?.levels))
  const button = computed(() => progress.data && mainButton(app.isLogin, progress.data.standing))

  /** Whether one of the goods may have been paid for that doesn't show as bought. */
  async function mayBeBought() {
    if (!app.isLogin) return false
    const bought = listOf(progress.data?.purchased)
    const open = goods.value.filter(({ id }) => !bought.some((other) => sameId(other, id)))
    const orders = await Promise.all(
      sentPayments().map((number) => recordIfAny(() => getOrderDetail(number))()),
    )
    const paidFor = orders.flatMap(({ cartInfo }) => recordsOf(cartInfo))
    return paidFor.some(({ product_id }) => open.some(({ id }) => sameId(id, product_id)))
  }

  const openGoods = useAction(
    async (id: Id) => {
      if ((await mayBeBought().catch(() => true)) && !(await confirmSecondPayment('购买'))) return
      if (page.isOnTop) openPage('/pages/goods_details/index', { id })
    },
    { loading: '加载中' },
  )

  const buy = useAction(
    () => {
      const [first, second] = goods.value
      if (!first) return Tips('指定商品即将上架')
      if (!second) return openGoods(first.id)
      goodsCard()?.scrollIntoView({ behavior: 'smooth' })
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

  return { ladder, progress, goods, button, openGoods, proceed, askService }
}
