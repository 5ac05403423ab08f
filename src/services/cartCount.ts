import { getCartCount } from '@/api/trade/cart'
import { useAppStore, useIndexDataStore } from '@/store'
import { toastFailure } from './tips'

let lastAsked = 0
let lastAnswered = 0

/** Brings the cart count of the central store up to date, unless a newer reply or another login has come first. */
export async function loadCartNum(): Promise<void> {
  const app = useAppStore()
  const { token } = app
  const turn = ++lastAsked
  const { data } = await getCartCount()
  if (!token || token !== app.token || turn < lastAnswered) return
  lastAnswered = turn
  useIndexDataStore().setCartNum(String(data?.resultAll?.count ?? 0))
}

/** `loadCartNum` for a signed-in shopper only, with its failure toasted. */
export function refreshCartCount(): void {
  if (useAppStore().isLogin) loadCartNum().catch(toastFailure)
}
