/*
 * Loads the signed-in user's card and invite code together into one reactive object, which also
 * feeds the share card. A change of token cancels the load under way, blanks the object and starts
 * afresh if the page is shown. The inner complete flag prevents repeated loads.
 */
import { reactive, watch } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import {
  getBusinessCardInfo,
  getMyInviteCode,
  type CardExtra,
  type CardInfo,
  type InviteCode,
} from '@/api/partners/distribution'
import { shareCardOf } from '@/features/share/cardShare'
import { useLatest } from '@/composables/useLatest'
import { onPageShow, onShare, usePage } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'
import { toNumber } from '@/utils/values'

interface CardState {
  /** Both calls have been answered, successfully or not. */
  loaded: boolean
  info: CardInfo
  extra: CardExtra[]
  invite: Partial<InviteCode>
}

const blankCard = (): CardState => ({ loaded: false, info: {}, extra: [], invite: {} })

/** The signed-in user's card. It loads once per user; after a failure, again on the next show. */
export function useBusinessCard(): CardState {
  const app = useAppStore()
  const { shown } = usePage()
  const latest = useLatest()
  const card = reactive(blankCard())
  let complete = false

  async function load() {
    if (!app.isLogin || complete || latest.pending) return
    try {
      // If either call fails, nothing of the other is stored, so the card and the code arrive
      // together or not at all.
      await latest.run(Promise.all([getBusinessCardInfo(), getMyInviteCode()]), ([{ data }, invite]) => {
        card.info = recordOrNull(data?.info) ?? {}
        card.extra = recordsOf(data?.extra)
        card.invite = recordOrNull(invite.data) ?? {}
        card.loaded = complete = true
      })
    } catch (rejection) {
      // complete stays false here, which leaves the way open for another try.
      card.loaded = true
      toastFailure(rejection)
    }
  }

  watch(
    () => app.token,
    () => {
      // Cancelled first: a late reply would fill the blanked card with the previous user's data,
      // and a pending load would hold back the new one.
      latest.cancel()
      complete = false
      // Written into the same object, because the caller holds a reference to it.
      Object.assign(card, blankCard())
      if (shown.value) void load()
    },
  )
  onPageShow(load)
  onShare(() => shareCardOf(card.info, card.invite, toNumber($Cache.get('UID'))))

  return card
}
