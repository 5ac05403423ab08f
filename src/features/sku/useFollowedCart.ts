import { recordsOf } from '@/api/client/reply'
import { reactive, ref } from 'vue'
import type { Id, Money } from '@/api/client/types'
import { getCartStoreList, getCateCartList, type StoreCart } from '@/api/trade/cart'
import { loadCartNum } from '@/services/cartCount'
import { SHOP_MODE, shopMode } from '@/services/entryStore'
import { useIndexDataStore } from '@/store'

export const MALL_CART = 1
export const STORE_CARTS = 2

export const isStoreCart = () => shopMode() === SHOP_MODE.ownGoods

/** A failed refresh leaves what is known of the cart as it was, and says nothing. */
const quietly = (refresh: () => Promise<void>) => () => refresh().catch(() => {})

export const getCartNum = quietly(loadCartNum)

const getCartList = quietly(async () => {
  const { data } = await getCateCartList()
  if (Array.isArray(data) && !data.length) useIndexDataStore().setCartNum(0)
})

/** The cart that a list screen follows: the mall's, or those of the stores. */
export function useFollowedCart() {
  const deliveryFrom = ref<typeof MALL_CART | typeof STORE_CARTS>(MALL_CART)
  const cartStoreList = ref<StoreCart[]>([])
  /** The store whose cart is shown, and that cart's total. */
  const storeChecked = ref<Id>(0)
  const totalPrice = ref<Money>(0)

  const loadStoreCarts = quietly(async () => {
    const carts = (cartStoreList.value = recordsOf((await getCartStoreList()).data))
    if (!carts[0] || deliveryFrom.value !== STORE_CARTS) return
    storeChecked.value ||= carts[0].store_id
    totalPrice.value =
      carts.find((cart) => cart.store_id === storeChecked.value)?.pay_price ?? totalPrice.value
  })

  const reload = () => (deliveryFrom.value === MALL_CART ? getCartList() : loadStoreCarts())

  function deliveryFromChange(from: typeof deliveryFrom.value) {
    deliveryFrom.value = from
    if (from === MALL_CART) {
      storeChecked.value = 0
      void getCartNum()
    }
    void reload()
  }

  return reactive({ deliveryFrom, cartStoreList, storeChecked, totalPrice, deliveryFromChange, reload })
}
