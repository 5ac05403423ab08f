import { defineStore } from 'pinia'
import { $Cache } from '@/utils/cache'
import type { Numeric } from '@/utils/values'

export const useIndexDataStore = defineStore('indexData', {
  state: () => ({
    /** The cart count, as a number or its text; empty after sign-out. */
    cartNum: $Cache.get<Numeric>('CART_NUM') || 0,
  }),
  actions: {
    setCartNum(count: Numeric) {
      $Cache.set('CART_NUM', count)
      this.cartNum = count
    },
  },
})
