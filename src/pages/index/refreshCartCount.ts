import { getCartCount } from '@/api/cart'
import { toastFailure } from '@/services/tips'
import { useAppStore, useIndexDataStore } from '@/store'

/** Updates the cart badge of a signed-in shopper. */
export function refreshCartCount(): void {
  if (!useAppStore().isLogin) return
  getCartCount(0).then(
    ({ data }) => useIndexDataStore().setCartNum(String(data?.resultAll?.count ?? 0)),
    toastFailure,
  )
}
