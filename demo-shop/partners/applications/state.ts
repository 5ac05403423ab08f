/*
 * Keeps a shop's partner applications in one list and carries each through filing, decision and
 * refiling. Filing and deciding both change the list entry in place and then copy the outcome onto
 * the user's record, so the two stay in step. Waiting entries are also offered as steps that
 * approve or reject them. Entries are appended and a refiled one keeps its place, so newest first
 * means by first filing, not by filedAt.
 */
import type { PromoterApplication, StoreApplication, SupplierApplication } from '@/api/partners/applications'
import { ACCOUNTS, PROMOTER, userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { DAY, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import type { Step } from '../../core/step'
import { ENTRY_LEVEL, promote, STORE_LEVELS } from './ladder'
import { storeMaterials } from './samples'

/**
 * These numbers are written to the user's record as they stand, and the store step is calculated
 * from them, so changing one also changes what the user record shows.
 */
export const STATUS = { waiting: 0, approved: 1, rejected: 2 }

/** What is applied for, with the materials sent for it. */
export type Submission =
  | { kind: 'store'; form: StoreApplication }
  | { kind: 'level'; form: StoreApplication; levelId: number }
  | { kind: 'supplier'; form: SupplierApplication }
  | { kind: 'promoter'; form: PromoterApplication }

export type Kind = Submission['kind']

/**
 * Extract keeps the submission of the given kind, so Application<'level'> has a levelId, while the
 * default is a union that must be narrowed by kind first.
 */
export type Application<Of extends Kind = Kind> = Extract<Submission, { kind: Of }> & {
  id: number
  uid: number
  status: number
  /** How often it has been sent. */
  round: number
  filedAt: number
  /**
   * Undefined while the application waits; refiling clears it again.
   */
  decidedAt?: number
  reason: string
}

/** Oldest first. The partner stores were admitted long ago. */
const applications = defineState((shop): Application[] =>
  [ACCOUNTS.storeOwner, ACCOUNTS.middleStore, ACCOUNTS.lowerStore].map(({ uid, phone }, index) => {
    const { real_name: name = '', nickname } = userById(shop, uid)
    // Index 0 is the store owner, who gets the fixed store name; the two others trade under their
    // nickname.
    const system_name = index ? nickname : '禾岚优选 西湖店'
    return {
      id: index + 1,
      uid,
      kind: 'store',
      form: storeMaterials(shop, { system_name, name, applicant_name: name, phone }),
      status: STATUS.approved,
      round: 1,
      filedAt: now() - 200 * DAY,
      decidedAt: now() - 199 * DAY,
      reason: '',
    }
  }),
)

/** A user's applications of these kinds, newest first. */
export const applicationsOf = <Of extends Kind>(shop: Shop, uid: number, ...kinds: Of[]) =>
  applications(shop)
    .filter((each) => each.uid === uid && kinds.some((kind) => kind === each.kind))
    .toReversed() as Application<Of>[]

/** Keeps the user's record in step with an application. */
function reflect(shop: Shop, application: Application): void {
  const user = userById(shop, application.uid)
  const { status, reason } = application
  const approved = status === STATUS.approved

  if (application.kind === 'store') {
    // The steps: 2 under review, 3 open, 4 rejected.
    Object.assign(user, { store_apply_status: status, store_apply_msg: reason, open_store_step: status + 2 })
    // The three fields above follow each change of status, but the store flag, the store name and
    // the entry level come only with approval.
    if (!approved) return
    Object.assign(user, PROMOTER, { is_store_owner: 1, my_store_name: application.form.system_name })
    promote(user, ENTRY_LEVEL)
  } else if (application.kind === 'level') {
    // An unknown levelId finds no level and leaves the user unchanged. A waiting or rejected
    // upgrade writes nothing to the user either; upgradeOf reads that state from the application
    // itself.
    const level = STORE_LEVELS.find(({ id }) => id === application.levelId)
    if (approved && level) promote(user, level)
  } else if (application.kind === 'promoter') {
    user.promoter_status = status
    if (approved) Object.assign(user, PROMOTER)
  }
}

/** Files an application; with an `id`, in place of that one. */
export function fileApplication(shop: Shop, uid: number, submission: Submission, id = 0): Application {
  // The search covers this user's applications of the submitted kind, so an id that belongs to
  // somebody else or to another kind is refused just like an unknown one.
  const own = applicationsOf(shop, uid, submission.kind)
  const earlier = id ? (own.find((each) => each.id === id) ?? refuse('申请不存在')) : undefined
  if (earlier?.status === STATUS.approved) refuse('申请已通过，无需再次提交')
  // This applies only without an id. A waiting application may be replaced by naming its id, but a
  // second one of the same kind may not be filed beside it.
  if (!earlier && own.some(({ status }) => status === STATUS.waiting))
    refuse('您已有申请正在审核，请耐心等待')

  // With an earlier application its own object is overwritten, so it keeps its id and its round
  // rises, for example from 1 to 2. decidedAt and reason are reset by name, since the last
  // decision would otherwise survive the merge. A new id is the list length plus one, so the first
  // after the three seeded stores is 4, which holds as long as nothing is removed.
  const application: Application = Object.assign(earlier ?? {}, submission, {
    id: id || applications(shop).length + 1,
    uid,
    status: STATUS.waiting,
    round: (earlier?.round ?? 0) + 1,
    filedAt: now(),
    decidedAt: undefined,
    reason: '',
  })
  if (!earlier) applications(shop).push(application)
  reflect(shop, application)
  return application
}

function decide(shop: Shop, application: Application, status: number, reason = ''): void {
  // Object.assign returns the same object, so the list entry already carries the new status and
  // reason when reflect reads them.
  reflect(shop, Object.assign(application, { status, reason, decidedAt: now() }))
}

export const approve = (shop: Shop, application: Application) => decide(shop, application, STATUS.approved)

export const reject = (shop: Shop, application: Application, reason: string) =>
  decide(shop, application, STATUS.rejected, reason)

/** The merchant approves whoever can be reached by phone. */
export const applicationSteps = (shop: Shop): Step[] =>
  applications(shop)
    .filter(({ status }) => status === STATUS.waiting)
    .map((application) => {
      const name = `${application.kind} application ${application.id} (round ${application.round})`
      // The number must be 11 digits starting with 1: 13800000002 is approved, while one with a
      // digit missing is rejected. The choice is made when the steps are listed, but the
      // application changes only when its step is run.
      return /^1\d{10}$/.test(application.form.phone)
        ? [`${name} approved`, () => approve(shop, application)]
        : [`${name} rejected`, () => reject(shop, application, '联系电话无法接通，请填写 11 位手机号')]
    })
