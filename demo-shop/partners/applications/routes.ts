/*
 * Takes in applications to become a store, a supplier or a promoter, or to climb a store level,
 * and shows how they stand. Each post route checks its own conditions and then hands the form to
 * `fileApplication`; the read routes get the records back through `applicationsOf`, narrowed to
 * the user and the kinds that concern them. `reviewOf` gives the replies a common set of review
 * fields, and the ladder decides about levels and entry goods.
 */
import type * as api from '@/api/partners/applications'
import type { getLevelGoods } from '@/api/partners/distribution'
import { regionPath } from '../../account/regions/tree'
import { spendSmsCode } from '../../account/sign-on/sms'
import { userById } from '../../account/users/state'
import { refuse, type Call } from '../../core/call'
import { dateText } from '../../core/clock'
import { get, post } from '../../core/routes'
import { entryGoodsBought, STORE_LEVELS, upgradeLevels } from './ladder'
import { applicationsOf, fileApplication, STATUS, type Application, type Kind } from './state'

const PROMOTER_TERMS = [
  '<h3>1. 如何赚取佣金</h3><p>好友通过你分享的商品或海报下单，确认收货后佣金即到账。</p>',
  '<h3>2. 佣金提现</h3><p>售后期满的佣金可以提现，发生退款的订单不计佣金。</p>',
  '<h3>3. 推广规范</h3><p>请如实介绍商品，不得夸大功效或私下收款。</p>',
].join('')

/**
 * An application without a decision has no `decidedAt` and gets an empty `status_time`.
 */
const reviewOf = ({ id, status, filedAt, decidedAt, reason }: Application) => ({
  id,
  status,
  add_time: dateText(filedAt),
  status_time: decidedAt ? dateText(decidedAt) : '',
  fail_msg: reason,
})

/**
 * Yields false unless the application is approved, and spreading false adds nothing, so the login
 * fields appear only after approval. The id is padded to four digits: 7 becomes 0007.
 */
const backOfficeOf = ({ id, status, form }: Application, office: string) =>
  status === STATUS.approved && {
    url: `https://${office}.helan.example`,
    account: form.phone,
    pwd: `demo${String(id).padStart(4, '0')}`,
  }

/**
 * The kinds limit the search as well as the type of the result: a supplier's application can't be
 * opened through the store route, nor can another user's through either.
 */
const requested = <Of extends Kind>(call: Call, ...kinds: Of[]) =>
  applicationsOf(call.shop, call.uid, ...kinds).find(({ id }) => id === call.number('id')) ??
  refuse('申请不存在')

const storeRoutes = [
  get<typeof getLevelGoods>('level/goods', ({ shop, uid }) => {
    const user = userById(shop, uid)
    // Only an application that still waits marks its level as pending on the ladder; one that was
    // decided leaves the level's state to the user's grade.
    const pending = applicationsOf(shop, uid, 'level').find(({ status }) => status === STATUS.waiting)
    return { cur_grade: user.grade_grade ?? 0, levels: upgradeLevels(shop, user, pending?.levelId) }
  }),

  get<typeof api.checkEntryPurchase>('user/apply/store/check_purchase', ({ shop, uid }) => {
    const purchased = entryGoodsBought(shop, uid)
    return { bought: purchased.length > 0, purchased }
  }),

  get<typeof api.getStoreApplyRecord>('user/apply/store/record', ({ shop, uid }) =>
    applicationsOf(shop, uid, 'store', 'level').map((application) => ({
      ...reviewOf(application),
      system_name: application.form.system_name,
      apply_scene: application.kind,
      target_level_id: application.kind === 'level' ? application.levelId : 0,
    })),
  ),

  get<typeof api.getStoreApplyDetail>('user/apply/store/:id', (call) => {
    // Level applications are opened here as well, since the record list above mixes both kinds.
    const application = requested(call, 'store', 'level')
    const { city_id } = application.form.address
    // The form is spread first, so a field of the same name in it can't replace the id or status
    // of the review. `city_id` is lifted out of the address to the top level.
    return {
      ...application.form,
      ...reviewOf(application),
      ...backOfficeOf(application, 'store'),
      city_id,
      city_list: regionPath(Number(city_id)),
    }
  }),

  post<typeof api.applyForStore>('user/apply/store/:id', (call) => {
    const { shop, uid } = call
    const user = userById(shop, uid)
    if (user.is_store_owner) refuse('您已开通门店')
    // Two ways qualify: a grade of 2, which is that of ENTRY_LEVEL, or at least one of its goods
    // in a paid order.
    if (Number(user.grade_grade) < 2 && !entryGoodsBought(shop, uid).length) refuse('请先购买指定商品')
    const { id } = fileApplication(shop, uid, { kind: 'store', form: call.input() }, call.number('id'))
    call.msg = '申请已提交'
    return { id }
  }),

  post<typeof api.applyForLevel>('level_apply/store_profile', (call) => {
    const { shop, uid } = call
    // Holds just the levels higher than the user's grade, lowest first, so a level already reached
    // can't be applied for.
    const above = STORE_LEVELS.filter(({ grade }) => grade > Number(userById(shop, uid).grade_grade))
    const asked = call.number('level_id')
    // Without a `level_id` the next level is taken: a user of grade 3 gets id 14. With one, levels
    // may be skipped, so the same user can name 15, but 13 is refused.
    const level = above.find(({ id }) => !asked || id === asked) ?? refuse('无法申请该等级')
    fileApplication(
      shop,
      uid,
      { kind: 'level', form: call.input(), levelId: level.id },
      call.number('apply_id'),
    )
    call.msg = '升级资料已提交'
  }),
]

const supplierRoutes = [
  get<typeof api.getSupplierApplyRecord>('user/apply/record', ({ shop, uid }) =>
    applicationsOf(shop, uid, 'supplier').map((application) => ({
      ...reviewOf(application),
      system_name: application.form.company_name,
    })),
  ),

  get<typeof api.getApplyDetail>('user/apply/:id', (call) => {
    // Asks for supplier applications alone, which gives the form its supplier type and keeps store
    // applications out.
    const application = requested(call, 'supplier')
    return { ...application.form, ...reviewOf(application), ...backOfficeOf(application, 'supplier') }
  }),

  post<typeof api.applyAsSupplier>('user/apply/supplier/:id', (call) => {
    const { id } = fileApplication(
      call.shop,
      call.uid,
      { kind: 'supplier', form: call.input() },
      call.number('id'),
    )
    call.msg = '申请提交成功'
    return { id }
  }),
]

const promoterRoutes = [
  get<typeof api.getPromoterApplyInfo>('user/promoter/apply/info', ({ shop, uid }) => {
    const { nickname, phone, real_name, promoter_status } = userById(shop, uid)
    // Without an application both this and `filed` are undefined, and the reply shows the user's
    // own data only.
    const [application] = applicationsOf(shop, uid, 'promoter')
    const filed = application && {
      ...application.form,
      ...reviewOf(application),
      refusal_reason: application.reason,
    }
    // The order matters: `filed` comes after the user's fields, so the application's status and
    // form data replace the stored ones. `code` comes last to blank the SMS code that was sent
    // along with the form.
    return {
      user: { uid, nickname, phone, real_name, status: promoter_status, ...filed, code: undefined },
      agreement: { content: PROMOTER_TERMS },
    }
  }),

  post<typeof api.applyAsPromoter>('user/promoter/apply/:id', (call) => {
    const { shop, uid } = call
    if (userById(shop, uid).is_promoter) refuse('您已经是分销员')
    // Stands between the two other steps on purpose: a user who is a promoter already is refused
    // before the code is touched, and a code that makes this call throw files no application.
    spendSmsCode(shop, call.text('phone'), call.text('code'))
    return { id: fileApplication(shop, uid, { kind: 'promoter', form: call.input() }, call.number('id')).id }
  }),
]

/**
 * Within each group the fixed paths stand before the patterns that fit them too, such as
 * 'user/apply/record' before 'user/apply/:id', and joining the groups keeps that order.
 */
export const applicationRoutes = [...storeRoutes, ...supplierRoutes, ...promoterRoutes]
