import type { Id } from '@/api/client/types'
import { SIGNUP_STATUS, type SalonSignup } from '@/api/marketing/salon'
import { openPage, pageUrl } from '@/platform/navigation'
import { ensureLogin } from '@/services/login'
import { toNumber } from '@/utils/values'

export const MY_SIGNUPS = '/pages/activity/salon/my/index'

const WITHOUT_CODE = [SIGNUP_STATUS.pending, SIGNUP_STATUS.rejected, SIGNUP_STATUS.cancelled]

/** The entry code of this sign-up; without one, the first that is good. */
export const entryCodeUrl = (signupId?: Id) =>
  pageUrl(MY_SIGNUPS, { view: 'code', sign: signupId || undefined })

export function openEvent(id: Id | undefined): void {
  if (toNumber(id)) openPage('/pages/activity/salon/details/index', { id })
}

export const openMySignups = () => ensureLogin() && openPage(MY_SIGNUPS)

export const openEntryCode = (signupId?: Id) => ensureLogin() && openPage(entryCodeUrl(signupId))

/** Opens the entry code of a sign-up. One that has none is found, and can be paid, in the list. */
export const openSignup = ({ id, status }: SalonSignup) =>
  WITHOUT_CODE.includes(toNumber(status, NaN)) ? openMySignups() : openEntryCode(id)
