import { getCartCount } from '@/api/trade/cart'
import { useAppStore, useIndexDataStore } from '@/store'
import { toastFailure } from './tips'

/** Brings the cart count of the central store up to date, unless the shopper has signed out meanwhile. */
export async function loadCartNum(): Promise<void> {
  const { data } = await getCartCount()
  if (useAppStore().isLogin) useIndexDataStore().setCartNum(String(data?.resultAll?.count ?? 0))
}

/** `loadCartNum` for a signed-in shopper only, with its failure toasted. */
export function refreshCartCount(): void {
  if (useAppStore().isLogin) loadCartNum().catch(toastFailure)
}
