/*
 * Turns the design held in the app store into one computed object of numbers, so that screens can
 * compare its values without minding whether they came as text. The store is read inside the
 * computed, so a replaced design reaches the screens by itself.
 */
import { computed } from 'vue'
import { useAppStore } from '@/store'
import { listOf, toNumber } from '@/utils/values'

/**
 * Number, unlike a fallback to 0, leaves NaN for an entry that is not numeric.
 */
const numbers = (list: number[]) => listOf(list).map(Number)

/** The shop's design of the product screens, with every switch and list entry read as a number. */
export function useProductDesign() {
  const app = useAppStore()
  return computed(() => {
    const design = app.diyProduct
    return {
      openShare: toNumber(design.openShare),
      navList: numbers(design.navList),
      pictureConfig: toNumber(design.pictureConfig),
      swiperDot: toNumber(design.swiperDot),
      isOpen: numbers(design.isOpen),
      showSvip: toNumber(design.showSvip),
      showSpread: toNumber(design.showSpread),
      spreadScope: toNumber(design.spreadScope),
      showService: numbers(design.showService),
      showReply: toNumber(design.showReply),
      showMatch: toNumber(design.showMatch),
      showRecommend: toNumber(design.showRecommend),
      menuList: numbers(design.menuList),
      showCart: toNumber(design.showCart),
    }
  })
}
