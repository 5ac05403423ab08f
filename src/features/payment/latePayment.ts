import { promiseTimeout } from '@vueuse/core'
import { countChange } from '@/api/client/request'
import { announceLateWrite } from '@/composables/lateWrites'
import { showModal } from '@/platform/feedback'
import { isUndecided } from '@/platform/providers'
import { useAppStore } from '@/store'
import { $Cache } from '@/utils/cache'

// The shop hears of a payment from the provider, often some seconds after the phone. Until then it shows the old state.

/** The payments that a provider may have taken: by the number of what was paid, their time in Unix seconds. */
type SentPayments = Record<string, number>

/** Stored, as a phone may end the app while another one takes the payment, and kept when the login ends. */
const KEY = 'PAYMENTS_SENT'
/** After a day, no provider tells the shop of a payment any more. */
const KEPT_SECONDS = 86_400
/** How long to wait before each look, in seconds. A toast of one second has followed the provider's word by then. */
const WAITS = [1, 2, 3, 4, 5, 8, 16, 20]

function read(): SentPayments {
  const sent = Object.entries($Cache.get<SentPayments>(KEY, true) ?? {})
  return Object.fromEntries(sent.filter(([, time]) => time > $Cache.time() - KEPT_SECONDS))
}
const save = (number: string, time?: number) => $Cache.set(KEY, { ...read(), [number]: time }, KEPT_SECONDS)

export const sentPayments = () => Object.keys(read())
export const mayBePaid = (number: string) => number in read()

/** Keeps in mind that this may be paid, unless the provider says that it is not. */
export async function trackPayment(number: string, payment: Promise<void>): Promise<void> {
  const earlier = read()[number]
  save(number, $Cache.time())
  try {
    await payment
  } catch (failure) {
    if (!isUndecided(failure)) save(number, earlier)
    throw failure
  }
}

/** Asks before something is paid for that may be paid already. */
export const confirmSecondPayment = (verb: '支付' | '购买') =>
  showModal({ content: `上一笔付款可能仍在处理中，再次${verb}可能重复付款。确定继续${verb}？` })

/**
 * Lets the open pages load anew when what `ask` gives has changed, until that is `true`. Call it when the next page
 * has opened: what the shop knows by then, that page shows by itself.
 */
export async function followPayment(ask: () => Promise<unknown>): Promise<void> {
  const app = useAppStore()
  const { token } = app
  let known: unknown
  const look = () => ask().catch(() => known)
  known = await look()
  for (const seconds of WAITS) {
    if (known === true) return
    await promiseTimeout(seconds * 1000)
    if (app.token !== token) return
    const before = known
    known = await look()
    if (known === before) continue
    countChange()
    announceLateWrite()
  }
}
