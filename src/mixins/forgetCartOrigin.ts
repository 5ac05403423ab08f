import { onPageShow } from '@/platform/navigation'
import { storage } from '@/platform/storage'

/** Set to 1 by the cart and the pay result while they show. */
export const CART_ORIGIN_KEY = 'form_type_cart'

/** Clears the mark of the cart and the pay result each time the page shows. */
export const forgetCartOrigin = (): void => onPageShow(() => storage.remove(CART_ORIGIN_KEY))
