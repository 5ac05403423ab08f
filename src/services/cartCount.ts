import { getCartCount } from '@/api/trade/cart'
import { useAppStore, useIndexDataStore } from '@/store'
import { toastFailure } from './tips'

/** Brings the cart count of the central store up to date, unless the login has changed meanwhile. */
export async function loadCartNum(): Promise<void> {
  const app = useAppStore()
  const { token } = app
  const { data } = await getCartCount()
  if (token && token === app.token) useIndexDataStore().setCartNum(String(data?.resultAll?.count ?? 0))
}

/** `loadCartNum` for a signed-in shopper only, with its failure toasted. */
export function refreshCartCount(): void {
  if (useAppStore().isLogin) loadCartNum().catch(toastFailure)
}
