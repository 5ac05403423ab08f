/*
 * Wraps the receiving of a coupon as a guarded write: login first, then the request, the toast and
 * the caller's `onReceived`.
 */
import type { Id } from '@/api/client/types'
import { receiveCoupon } from '@/api/marketing/coupon'
import type { Prerequisite } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'

/** Receives a coupon of `offers`, which show whether the shopper has it. */
export const useReceiveCoupon = (offers: Prerequisite, onReceived?: (id: Id) => unknown) =>
  useWrite(
    async (id: Id) => {
      if (!ensureLogin()) return
      // A rejection leaves here, so neither the toast nor `onReceived` follows.
      await receiveCoupon(id)
      void Tips('领取成功')
      await onReceived?.(id)
    },
    { needs: offers, loading: '领取中', record: (id) => `coupon/${id}` },
  )
