import { reactive, ref, watch } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getNewUserCoupons, getTodayCoupons, type CouponOffer } from '@/api/marketing/coupon'
import { onPageShow, usePage } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { isOn } from '@/utils/values'

/**
 * Whether a text is the device's own for a day. The first such text costs a launch as much as drawing the
 * header does, so the Chinese form, "2026/12/9", is read without it.
 */
function namesDay(text: unknown, day: Date): boolean {
  if (!text || typeof text !== 'string') return false
  if (/^20\d\d\/\d+\/\d+$/.test(text)) return new Date(text).toDateString() === day.toDateString()
  return text === day.toLocaleDateString()
}

/** Offers a signed-in shopper the day's coupons once a day, and after them the new-user coupons once. */
export function useCouponPopup() {
  const app = useAppStore()
  const page = usePage()
  const offer = ref<CouponOffer>()
  const shown = ref(false)

  /** Tells whether there was anything to show. */
  function present(fresh: CouponOffer | null): boolean {
    const list = recordsOf(fresh?.list)
    if (!list.length) return false
    offer.value = { ...fresh, list }
    return (shown.value = true)
  }

  async function offerTodays(): Promise<boolean> {
    const today = new Date()
    if (namesDay(storage.get('tagDate'), today)) return false
    if (!present(recordOrNull((await getTodayCoupons()).data))) return false
    storage.set('tagDate', today.toLocaleDateString())
    return true
  }

  async function offerNewUsers() {
    if (storage.get('oldUser')) return
    const fresh = recordOf(await getNewUserCoupons())
    if (!isOn(fresh.show) || present(fresh)) storage.set('oldUser', 1)
  }

  // A failure says nothing; the next show asks again.
  function check() {
    // Under the sign-on page the offer would be used up unseen, since signing on relaunches.
    if (!app.isLogin || shown.value || !page.shown.value) return
    offerTodays()
      .then((offered) => (offered ? undefined : offerNewUsers()))
      .catch(() => {})
  }

  function close() {
    shown.value = false
    offerNewUsers().catch(() => {})
  }

  onPageShow(check)
  watch(() => app.isLogin, check)
  return reactive({ offer, shown, close })
}
