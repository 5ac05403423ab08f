/*
 * Checks which shortcuts and counters appear for given permission codes. Each case fills a new
 * store through `holding` before it builds a menu, because the menus read the codes from there and
 * not from an argument.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { useAppStore } from '@/store'
import { adminMenu, counterRow, storeMenu, type Shortcut } from './workbenchMenus'

function holding(codes: string) {
  setActivePinia(createPinia())
  useAppStore().SET_PERMISSIONS(codes)
}
const names = (menu: Shortcut[] | null) => menu && menu.map(({ name }) => name)

// `null` means no block at all, an empty list an open block without entries. The selection needs
// no code of its own once the user is store staff.
it.each([
  ['', false, null],
  ['', true, ['商品选品']],
  ['mall-admin-behalf', false, []],
  ['mall-admin-user,mall-admin-product', false, ['商品管理', '商品选品', '用户管理']],
])('an administrator holding "%s", store staff too: %s', (codes, isStoreStaff, shown) => {
  holding(codes)
  expect(names(adminMenu({ isStoreStaff }))).toEqual(shown)
})

// In the last row the manager loses the reservations entry, but its code still opens the block.
it.each([
  ['mall-admin-behalf', false, false, null],
  ['', false, true, ['红包核销']],
  ['mall-store-behalf', false, false, []],
  ['mall-admin-reservation', false, false, ['预约管理']],
  ['mall-admin-reservation', true, false, []],
])('store staff holding "%s", manager: %s, red packets: %s', (codes, isManager, paysRedPackets, shown) => {
  holding(codes)
  expect(names(storeMenu({ isManager, paysRedPackets }))).toEqual(shown)
})

it.each([
  [
    'mall-admin-home,mall-admin-order,mall-admin-refund_order-index,mall-admin-product',
    ['', '99', '99+', ''],
  ],
  ['mall-admin-home,mall-admin-refund_order-index', ['99']],
  ['mall-admin-home,mall-admin-refund_order', []],
  ['mall-admin-order', []],
])('the badges of the counters for "%s"', (codes, badges) => {
  holding(codes)
  // `policeforce` is left out on purpose: a missing count gives an empty badge, just as '0' does.
  const counters = counterRow({ unshipped_count: '0', refunding_count: 99, outofstock: '100' })
  expect(counters.map(({ badge }) => badge)).toEqual(badges)
})
