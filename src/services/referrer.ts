import { bindSpread } from '@/api/content/site'
import { getEnterOptions } from '@/platform/lifecycle'
import { $Cache } from '@/utils/cache'
import { whenPrivacyAgreed } from './consent'
import { getAppSafe } from './globalData'
import { checkLogin } from './login'

/** Binds the signed-in user to the referrer and shows nothing. A guest is bound by signing on instead. */
export function silentBindSpread(app = getAppSafe()): void {
  whenPrivacyAgreed(() => {
    const spid = app.globalData.spid || $Cache.get('spid')
    if (spid && checkLogin()) bindSpread(spid).catch(() => {})
  })
}

/** Keeps and binds the referrer that the entry link names, if it names one. */
export function recordReferrer(): void {
  const { path, query } = getEnterOptions()
  const { spid } = query
  // An invitation can be declined, so its page decides what becomes of the inviter.
  if (!spid || path.endsWith('/invite_confirm/index')) return
  const app = getAppSafe()
  $Cache.set('spid', spid)
  app.globalData.spid = spid
  silentBindSpread(app)
}
