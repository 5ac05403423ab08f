import { recordsOf } from '@/api/client/reply'
import { until } from '@vueuse/core'
import { computed, reactive, watch } from 'vue'
import type { Id } from '@/api/client/types'
import { getCardRelatedProducts, getGoodsList, getRecipeList } from '@/api/goods'
import { getCartNum } from '@/features/sku/useFollowedCart'
import { useResource } from '@/composables/useResource'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'

/** What is loaded after the product and shown around it. None of it is needed to see the price. */
export function useProductExtras(id: Id) {
  const app = useAppStore()
  const later = { immediate: false }
  const quietly = { ...later, silent: true }

  const goods = useResource(async () => recordsOf((await getGoodsList(id)).data), later)
  const recipes = useResource(async () => recordsOf((await getRecipeList(id)).data), quietly)
  const benefits = useResource(async () => recordsOf((await getCardRelatedProducts(id)).data), quietly)
  const user = useResource(async () => (await app.USERINFO(true)) ?? Promise.reject(), quietly)

  const loadRelated = () => void Promise.all([goods.reload(), recipes.reload()])
  const loadUser = () => void (app.isLogin && user.reload())
  const loadCartCount = () => void (app.isLogin && getCartNum())

  /** Waits for the card's benefits, asking again after a failure, and tells whether they are known. */
  async function confirmBenefits(): Promise<boolean> {
    if (!benefits.ready && !benefits.loading) void benefits.reload()
    await until(() => benefits.loading).toBe(false)
    if (benefits.failure) toastFailure(benefits.failure)
    return benefits.ready
  }

  watch(
    () => app.isLogin,
    (isLogin) => (isLogin ? getCartNum() : (user.data = undefined)),
  )

  return reactive({
    good_list: computed(() => goods.data ?? []),
    recipeList: computed(() => (recipes.failure ? [] : (recipes.data ?? []))),
    cardRelated: computed(() => benefits.data ?? []),
    /** Absent for a guest. The stored record stands in while it loads, so that no banner arrives late. */
    userInfo: computed(() => user.data ?? (user.loading && app.userInfo.uid ? app.userInfo : undefined)),
    loadRelated,
    loadUser,
    loadCartCount,
    /** The benefits need a login, so a guest is asked to sign on. */
    loadBenefits: benefits.reload,
    confirmBenefits,
  })
}
