import { watch } from 'vue'
import { tabBarBadges } from '@/platform/systemBars'
import { useAppStore, useIndexDataStore } from '@/store'
import { badgeText } from '@/utils/texts'
import { toNumber } from '@/utils/values'

const BADGE_TAB = 3
const BADGE_DELAY = 300

function showBadge(count: number) {
  if (count > 0) tabBarBadges.set(BADGE_TAB, badgeText(count))
  else tabBarBadges.delete(BADGE_TAB)
}

/** Empties the cart count when the login changes, keeps it as text, and mirrors it into the system's tab bar. */
export function watchCartCount(): void {
  const app = useAppStore()
  const indexData = useIndexDataStore()
  watch(
    () => app.token,
    () => indexData.setCartNum(''),
  )
  watch(
    () => indexData.cartNum,
    (count) => {
      indexData.setCartNum(String(count ?? ''))
      setTimeout(() => showBadge(toNumber(count)), BADGE_DELAY)
    },
  )
}
