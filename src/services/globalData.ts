import type { Id } from '@/api/client/types'

interface GlobalData {
  /** The user whose link brought this one here; sign-on sends it as `spread_spid`. */
  spid: Id
  /** The spread code, sent as `spread_code`. */
  code: Id
  /** "812px" once the app has launched. */
  windowHeight: string | 0
  /** Set while the customer-service chat has a live socket. */
  isWsOpen?: boolean
}

/** What the whole app shares for the length of one run. */
export const globalData: GlobalData = { spid: 0, code: 0, windowHeight: 0 }

const app = { globalData }

/** The app instance. It exists before any screen does, so it can always be had. */
export const getAppSafe = () => app
