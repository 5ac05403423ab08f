/*
 * Page cases for the staff's customer list and customer details. `asStaff` supplies the fields
 * that open a row as an admin or a store owner, and most cases then open one panel.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { asStaff, STAFF_ROUTES } from '../support/staff'

const admin = asStaff('admin')
const list = STAFF_ROUTES.customers
/**
 * The link already has its query, with `types=1` at the end; `member` lacks that part, so the days
 * case adds it itself.
 */
const details = `${STAFF_ROUTES.customer}?uid=${ACCOUNTS.shopper.uid}&types=1`
const member = `${STAFF_ROUTES.customer}?uid=${ACCOUNTS.distributor.uid}`

async function tickAll(app: App) {
  await app.tap('批量操作')
  // Waits for a customer's own checkbox before ticking the one for all, as there is nothing to
  // select until the rows are there.
  await app.checkbox('小满').waitFor()
  await app.checkbox('全选').click()
}

export default [
  { name: 'customers-list', url: list, ...admin, shows: '谷雨鲜生' },
  { name: 'customers-batch', url: list, ...admin, act: tickAll, shows: '发送优惠券' },
  { name: 'customers-filter', url: list, ...asStaff('storeOwner'), act: tapping('筛选'), shows: '爱吃海鲜' },
  {
    name: 'customers-actions',
    url: list,
    ...admin,
    // Each customer has this button, so the first one is taken.
    act: (app) => app.button('更多操作').first().click(),
    shows: '赠送优惠券',
  },
  { name: 'customers-details', url: details, ...admin, shows: '家庭客户' },
  { name: 'customers-details-store', url: member, ...asStaff('storeOwner'), shows: '企业团购' },
  { name: 'customers-labels', url: details, ...admin, act: tapping('添加标签'), shows: '烘焙达人' },
  { name: 'customers-balance', url: details, ...admin, act: tapping(/^余额/), shows: '增加余额' },
  { name: 'customers-days', url: `${member}&types=1`, ...admin, act: tapping(/^会员/), shows: '会员到期日' },
  { name: 'customers-grant', url: details, ...admin, act: tapping('赠送'), shows: '海鲜尝鲜券' },
  { name: 'customers-coupons', url: details, ...admin, act: tapping('优惠券'), shows: '全场满59减5' },
] satisfies PageCase[]
