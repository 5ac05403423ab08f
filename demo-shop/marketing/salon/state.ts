/*
 * Keeps the sign-ups for salon events and the rules for making, paying and cancelling them. Seats
 * are not stored as a running total but counted from the sign-ups each time, so a change of status
 * is enough to take or free them. Paying and cancelling also book the user's balance and keep the
 * list of invoiceable payments in step, with the sign-up number as the common key.
 */
import Big from 'big.js'
import type { SalonSignupRequest } from '@/api/marketing/salon'
import { ACCOUNTS } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, now } from '../../core/clock'
import { countOver, nextId, removeFrom } from '../../core/lists'
import { defineState, type Shop } from '../../core/shop'
import { book } from '../../money/ledgers/state'
import { invoiceablePayments } from '../../trade/invoices/payments'
import { SALONS, salons, type Salon } from './events'

export const STATUS = { pending: 0, successful: 1, rejected: 2, cancelled: 3, writtenOff: 4 }

/** The shopper's seeded sign-ups. The first two are among the invoiceable payments. */
export const SIGNUPS = { writtenOff: 1, paid: 2, rejected: 3, cancelled: 4, unpaid: 5 }

/**
 * The price is the fee for all people of the sign-up, fixed when it is made.
 */
export interface Signup extends Omit<SalonSignupRequest, 'id_card'> {
  id: number
  uid: number
  salonId: number
  status: number
  price: string
  paid: boolean
  time: number
  refusal?: string
}

/**
 * Id 2 gives BM260000000002. Ledger entries and invoiceable payments refer to a sign-up by this
 * text.
 */
export const signupNumber = ({ id }: Signup) => `BM2600${String(id).padStart(8, '0')}`
/**
 * Id 2 gives 5208140000 + 15838 = 5208155838.
 */
export const entryCode = ({ id }: Signup) => String(5_208_140_000 + id * 7919)

export const salonById = (shop: Shop, id: number): Salon =>
  salons(shop).find((salon) => salon.id === id) ?? refuse('活动不存在或已下架')

/** Newest first. */
export const signups = defineState((shop): Signup[] => {
  const { uid, phone } = ACCOUNTS.shopper
  // The price defaults to that of one seat, and rest comes last so that it can override it: two
  // people at 68 make 136.00.
  const seed = (id: number, salonId: number, status: number, daysAgo: number, rest?: Partial<Signup>) => ({
    ...{ id, uid, salonId, status, phone, name: '林小满', company: '文三路优选店' },
    ...{ companions: '', remark: '', people_num: 1, paid: false, time: now() - daysAgo * DAY },
    price: salonById(shop, salonId).price,
    ...rest,
  })
  return [
    seed(SIGNUPS.unpaid, SALONS.farm, STATUS.pending, 1, {
      people_num: 2,
      companions: '林朵朵',
      price: '136.00',
    }),
    seed(SIGNUPS.cancelled, SALONS.cake, STATUS.cancelled, 2),
    seed(SIGNUPS.rejected, SALONS.training, STATUS.rejected, 3, { refusal: '本期仅面向已开业门店的店长' }),
    seed(SIGNUPS.paid, SALONS.feast, STATUS.successful, 5, { paid: true }),
    seed(SIGNUPS.writtenOff, SALONS.baking, STATUS.writtenOff, 40, { paid: true }),
  ]
})

/**
 * A pending sign-up holds its seats even before it is paid; rejecting or cancelling frees them.
 */
const holdingSeats = (shop: Shop, salon: Salon) =>
  signups(shop).filter(
    ({ salonId, status }) =>
      salonId === salon.id && status !== STATUS.rejected && status !== STATUS.cancelled,
  )

export const signupFor = (shop: Shop, uid: number, salon: Salon) =>
  holdingSeats(shop, salon).find((signup) => signup.uid === uid)

export const seatsTaken = (shop: Shop, salon: Salon) =>
  salon.taken + countOver(holdingSeats(shop, salon), (signup) => signup.people_num)

export const OPEN = '报名中'

/**
 * The order matters, since an event that is over is also past its closing time. The quota comes
 * last and is skipped when 0. An event with 12 of 12 seats taken reads as full only while its
 * sign-up period runs.
 */
export function stateOf(shop: Shop, salon: Salon): string {
  if (now() > salon.end) return '已结束'
  if (now() > salon.closes) return '报名已截止'
  if (now() < salon.opens) return '报名未开始'
  return salon.quota && seatsTaken(shop, salon) >= salon.quota ? '名额已满' : OPEN
}

/**
 * A pending sign-up with a price of zero waits for an audit, not for money.
 */
export const owesFee = ({ status, paid, price }: Signup) =>
  status === STATUS.pending && !paid && Big(price).gt(0)

/**
 * All checks come before the first change, so a refused form leaves no trace.
 */
export function signUp(shop: Shop, uid: number, salon: Salon, form: SalonSignupRequest): Signup {
  const { name, phone, company, companions, people_num, remark } = form
  if (stateOf(shop, salon) !== OPEN) refuse(stateOf(shop, salon))
  if (signupFor(shop, uid, salon)) refuse('您已报名该活动')
  // A negative number of people would lower both the fee and the seats taken.
  if (!name || !phone || !Number.isInteger(people_num) || people_num < 1) refuse('请完善报名信息')
  // An open event may still have too few seats: with 6 of 10 taken, 4 people fit and 5 are
  // refused.
  if (salon.quota && seatsTaken(shop, salon) + people_num > salon.quota) refuse('剩余名额不足')
  const fee = Big(salon.price).times(people_num)
  // A free event without an audit succeeds at once; a fee or an audit leaves the sign-up pending.
  const signup = {
    ...{ id: nextId(signups(shop)), uid, salonId: salon.id, time: now() },
    ...{ name, phone, company, companions, people_num, remark, price: fee.toFixed(2), paid: false },
    status: fee.gt(0) || salon.needsAudit ? STATUS.pending : STATUS.successful,
  }
  signups(shop).unshift(signup)
  return signup
}

export function paySignup(shop: Shop, signup: Signup): void {
  if (!owesFee(signup)) refuse('该报名无需支付')
  const { id, uid, price } = signup
  const number = signupNumber(signup)
  const subject = salonById(shop, signup.salonId).title
  // Booked before the sign-up is marked as paid: if the balance is too low this throws, and the
  // sign-up stays pending.
  book(shop, uid, 'balance', Big(price).neg(), { kind: 'salon', mark: '活动报名费', link: number })
  Object.assign(signup, { paid: true, status: STATUS.successful })
  invoiceablePayments(shop).unshift({ kind: 'salon', id, uid, number, subject, price, paidAt: now() })
}

export function cancelSignup(shop: Shop, signup: Signup): void {
  // Also stops a second cancellation, which would refund the fee twice.
  if (signup.status !== STATUS.pending && signup.status !== STATUS.successful) refuse('该报名无法取消')
  signup.status = STATUS.cancelled
  if (!signup.paid) return
  const link = signupNumber(signup)
  book(shop, signup.uid, 'balance', signup.price, { kind: 'refund', mark: '取消报名退款', link })
  // A payment for which an invoice was requested stays in the list.
  removeFrom(invoiceablePayments(shop), ({ number, request }) => number === link && !request)
}
