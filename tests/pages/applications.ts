/*
 * Page cases for applying as a store, supplier or promoter and for following the application. Each
 * address function files the applications a case needs in the given shop and then returns the
 * route, so the page finds them on its first load. Rows without an account of their own are opened
 * by the newcomer.
 */
import type { Shop } from '#demo/core/shop'
import type { Kind } from '#demo/partners/applications/state'
import { filed, REASON, type Outcome } from '../support/applications'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Files one application and puts its new id into the link, for pages that show a single
 * application.
 */
const withId = (route: string, kind: Kind, outcome: Outcome) => (shop: Shop) =>
  `${route}?id=${filed(shop, kind, outcome).id}`

/**
 * Files a whole history but leaves ids out of the link, for pages that find the user's
 * applications themselves.
 */
const after =
  (route: string, ...history: [Kind, Outcome][]) =>
  (shop: Shop) => {
    // The order of the pairs is the order of filing: the store records case has a rejected store
    // application, then an approved one, then a waiting level application.
    for (const [kind, outcome] of history) filed(shop, kind, outcome)
    return route
  }

const rows: PageCase[] = [
  { name: 'apply-opening', url: ROUTES.storeOpening, shows: '共 2 款' },
  { name: 'apply-opening-upgraded', url: ROUTES.storeOpening, as: 'distributor', shows: '还差开店这一步' },
  { name: 'apply-opening-opened', url: ROUTES.storeOpening, as: 'middleStore', shows: '归属上级' },
  { name: 'apply-store-form', url: ROUTES.storeForm, shows: '请选择门店地址' },
  { name: 'apply-store-form-company', url: ROUTES.storeForm, act: tapping('企业'), shows: '法人姓名' },
  {
    name: 'apply-store-form-level',
    url: `${ROUTES.storeForm}?scene=level`,
    as: 'storeOwner',
    shows: '翠苑街道',
  },
  {
    name: 'apply-store-form-terms',
    url: ROUTES.storeForm,
    act: tapping('《加盟门店入驻协议》'),
    shows: '经营规范',
  },
  {
    name: 'apply-store-records',
    url: after(ROUTES.storeRecords, ['store', 'rejected'], ['store', 'approved'], ['level', 'waiting']),
    shows: '等级晋升资料',
  },
  { name: 'apply-store-records-empty', url: ROUTES.storeRecords, shows: '暂无申请记录~' },
  {
    name: 'apply-store-waiting',
    url: withId(ROUTES.storeProgress, 'store', 'waiting'),
    shows: '编辑提交信息',
  },
  { name: 'apply-store-approved', url: withId(ROUTES.storeProgress, 'store', 'approved'), shows: '登录密码' },
  { name: 'apply-store-rejected', url: withId(ROUTES.storeProgress, 'store', 'rejected'), shows: REASON },
  {
    name: 'apply-supplier-form',
    url: withId(ROUTES.supplierForm, 'supplier', 'waiting'),
    // A trial click waits until the button could be clicked but doesn't click it, so the case
    // proves the uploaded picture is there and keeps it.
    act: (app) => app.button('删除图片1').click({ trial: true }),
    shows: '食品经营许可证',
  },
  {
    name: 'apply-supplier-records',
    url: after(ROUTES.supplierRecords, ['supplier', 'rejected']),
    shows: '重新提交',
  },
  {
    name: 'apply-supplier-approved',
    url: withId(ROUTES.supplierProgress, 'supplier', 'approved'),
    shows: /RZ\d{14}/,
  },
  { name: 'apply-promoter-form', url: ROUTES.promoterForm, shows: '初禾' },
  {
    name: 'apply-promoter-rejected',
    url: after(ROUTES.promoterProgress, ['promoter', 'rejected']),
    shows: '实名信息不符',
  },
  { name: 'apply-promoter-landing', url: ROUTES.promoterLanding, shows: '299.00' },
]

/**
 * `as` in a row overrides this default, as in `apply-opening-opened`, which needs the middle
 * store's owner.
 */
export default rows.map((row) => ({ as: 'newcomer', ...row })) satisfies PageCase[]
