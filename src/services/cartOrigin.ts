import { storage } from '@/platform/storage'

const KEY = 'form_type_cart'

/** The cart and the pay result leave this mark while they show. */
export const markCartOrigin = () => storage.set(KEY, 1)

/** Runs each time a route with the flag `forgetsCartOrigin` shows. */
export const forgetCartOrigin = () => storage.remove(KEY)
