/*
 * Maps the salon endpoints onto the salon state. Helpers first find the event or sign-up that the
 * call's id names, or refuse; then the state functions change it or the record builders describe
 * it.
 */
import type * as api from '@/api/marketing/salon'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { CATEGORIES, salons } from './events'
import { detailsRecord, eventRecord, signupRecord } from './records'
import { cancelSignup, owesFee, paySignup, salonById, signUp, signups } from './state'

const askedSalon = (call: Call) => salonById(call.shop, call.number('id'))

const ownSignups = ({ shop, uid }: Call) => signups(shop).filter((signup) => signup.uid === uid)

/**
 * Searches only the caller's sign-ups, so another user's id is refused just like an unknown one.
 */
const askedSignup = (call: Call) =>
  ownSignups(call).find(({ id }) => id === call.number('id')) ?? refuse('报名记录不存在')

export const salonRoutes = [
  get<typeof api.getSalonCategories>('marketing/salon/category/list', () => CATEGORIES),

  get<typeof api.getSalonList>('marketing/salon/list', (call) => {
    const category = call.number('category_id')
    // Category ids start at 1, which leaves 0 free to mean all categories.
    const listed = salons(call.shop).filter(({ categoryId }) => !category || categoryId === category)
    return { list: call.page(listed).map((salon) => eventRecord(call.shop, salon)) }
  }),

  get<typeof api.getSalonInfo>('marketing/salon/info/:id', (call) =>
    detailsRecord(call.shop, call.visitor, askedSalon(call)),
  ),

  post<typeof api.signUpForSalon>('marketing/salon/signup/:id', (call) => {
    const salon = askedSalon(call)
    const signup = signUp(call.shop, call.uid, salon, call.input())
    // A free event with an audit answers need_pay false and need_audit true.
    return { id: signup.id, need_pay: owesFee(signup), pay_price: signup.price, need_audit: salon.needsAudit }
  }),

  post<typeof api.paySalonSignup>('marketing/salon/pay/:id', (call) =>
    paySignup(call.shop, askedSignup(call)),
  ),

  post<typeof api.cancelSalonSignup>('marketing/salon/cancel/:id', (call) =>
    cancelSignup(call.shop, askedSignup(call)),
  ),

  get<typeof api.getMySalonList>('marketing/salon/my/list', (call) => {
    const wanted = call.text('status')
    // Compared as text because pending is 0: the text "0" is truthy and filters, whereas the
    // number 0 would look like no filter.
    const listed = ownSignups(call).filter(({ status }) => !wanted || String(status) === wanted)
    return { list: call.page(listed).map((signup) => signupRecord(call.shop, signup)) }
  }),
]
