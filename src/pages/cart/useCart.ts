/*
 * Loads the cart and ties its lines to their selection and price. `show` clears the old state and,
 * for a signed-in shopper, calls `reload`; the reply then fills the groups, hands the lines to the
 * selection, which has them priced, and announces their quantities on the global bus. The invalid
 * lines are requested only once a valid reply has come. The zone merely filters what is visible
 * and loads nothing.
 */
import { computed, reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { getCartList, type CartItem } from '@/api/trade/cart'
import { useLatest } from '@/composables/useLatest'
import { refreshCartCount } from '@/services/cartCount'
import { entryStoreId } from '@/services/entryStore'
import { savedPosition } from '@/services/position'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { globalBus } from '@/utils/event_hub'
import { groupsInZone, linesOf, readGroups, type CartGroup, type Zone } from './cartRules'
import { useCartPrice } from './useCartPrice'
import { useCartSelection } from './useCartSelection'

/** The cart shows the first page of each list only. */
const FIRST_PAGE = { page: 1, limit: 20 }

/** The cart's lines, their selection and its price. Replies are still heard once the page has closed. */
export function useCart() {
  const app = useAppStore()
  const validLoad = useLatest({ outlives: true })
  const invalidLoad = useLatest({ outlives: true })
  const cartList = reactive({ valid: [] as CartGroup[], invalid: [] as CartItem[] })
  const cartZone = ref<Zone>('all')
  const failed = ref(false)
  // Once true, it stops further requests for the invalid lines until `show` clears it.
  let loadendInvalid = false

  const lines = computed(() => linesOf(cartList.valid))
  const visibleGroups = computed(() => groupsInZone(cartList.valid, cartZone.value))
  const isTips = computed(() => cartList.valid.some((group) => group.promotions.length > 1))
  const { discountInfo, price } = useCartPrice()
  // The selection gets refs, not arrays, so it sees new lines and a new zone without being built
  // again.
  const selection = useCartSelection({ lines, visible: computed(() => linesOf(visibleGroups.value)), price })

  function loadInvalid() {
    if (loadendInvalid) return
    invalidLoad
      .run(getCartList({ ...FIRST_PAGE, status: 0, store_id: entryStoreId() }), ({ data }) => {
        cartList.invalid = recordsOf(data?.invalid)
        // A page that isn't full is the last: 7 lines set the flag, while 20 leave it unset and
        // the next reload asks again.
        loadendInvalid = cartList.invalid.length < FIRST_PAGE.limit
      })
      .catch(() => {})
  }

  async function loadValid(keepSelection: boolean) {
    const request = getCartList({ ...FIRST_PAGE, status: 1, ...savedPosition(), store_id: entryStoreId() })
    failed.value = false
    try {
      await validLoad.run(request, ({ data }) => {
        // Not awaited, and its failure is swallowed, so the invalid list can neither delay the
        // valid one nor mark the cart as failed.
        loadInvalid()
        cartList.valid = readGroups(data?.valid)
        // Must follow the assignment above, because `takeLines` reads the computed `lines`, which
        // derive from `cartList.valid`.
        selection.takeLines(keepSelection)
        // Covers all zones. A product with two lines gives two entries under the same id.
        const quantities = lines.value.map((line) => ({ id: line.product_id, num: line.cart_num }))
        globalBus.$emit('newAttrNum', quantities)
      })
    } catch (rejection) {
      // The lines loaded earlier stay in place; only the flag tells that they may be out of date.
      failed.value = true
      toastFailure(rejection)
    }
  }

  /** Loads the valid lines and the count. All selectable lines end up selected, unless the selection is kept. */
  function reload({ keepSelection = false } = {}) {
    void loadValid(keepSelection)
    refreshCartCount()
  }

  // A signed-in shopper keeps seeing the former valid lines until the reply replaces them, while a
  // guest's cart is emptied at once.
  function show() {
    cartList.invalid = []
    loadendInvalid = false
    selection.reset()
    if (app.isLogin) reload()
    else cartList.valid = []
  }

  const loading = computed(() => validLoad.pending)
  return reactive({
    cartList,
    cartZone,
    lines,
    visibleGroups,
    isTips,
    loading,
    failed,
    selection,
    discountInfo,
    show,
    reload,
  })
}

export type Cart = ReturnType<typeof useCart>
