/*
 * Builds the shortcut menus of both workbenches and the row of to-do counters. The entries are
 * fixed constants; each menu picks its own in display order, replaces those ruled out by a flag
 * with `false`, and leaves the permission check to `menuOf`. The codes come from the staff
 * permissions in the app store, so these have to be set before a menu is right.
 */
import type { Numeric } from '@/api/client/types'
import type { TodoCounts } from '@/api/staff/workbench'
import { STAFF_PAGES } from '@/features/staff/staffPages'
import type { PageUrl } from '@/platform/navigation'
import { auth, permitted } from '@/services/staffAuth'
import { badgeText } from '@/utils/texts'
import { toNumber } from '@/utils/values'

export interface Shortcut {
  name: string
  url: PageUrl
  /** The server's picture; the red packets have none. */
  picture?: string
  /** The permission code that it needs. */
  auth?: string
  badge?: string
}

const entry = (name: string, picture: number, url: PageUrl, auth?: string): Shortcut => ({
  name,
  url,
  auth,
  picture: `admin-work-menu${picture}.png`,
})

const PUBLISH = entry('发布商品', 8, '/pages/merchant/goods/productAdd', 'mall-admin-product-add')
const GOODS = entry('商品管理', 1, STAFF_PAGES.goods, 'mall-admin-product')
/**
 * Has no code, so the permission filter lets it through; `adminMenu` decides whether it is
 * offered.
 */
const SELECTION = entry('商品选品', 8, '/pages/merchant/product_select/index')
const ORDERS = entry('订单管理', 2, STAFF_PAGES.orders, 'mall-admin-order')
const WRITE_OFF = entry(
  '订单核销',
  3,
  '/pages/merchant/order_cancellation/index?auth=4',
  'mall-admin-order_cancellation',
)
const RED_PACKETS: Shortcut = { name: '红包核销', url: '/pages/merchant/redpacket_writeoff/index' }
const AFTER_SALES = entry('售后维权', 4, STAFF_PAGES.afterSales, 'mall-admin-refund_order')
const CUSTOMERS = entry('用户管理', 5, STAFF_PAGES.customers, 'mall-admin-user')
const RESERVATIONS = entry('预约管理', 7, '/pages/merchant/reservation_list/index', 'mall-admin-reservation')
const NEW_RESERVATION = entry('新增预约', 10, '/pages/merchant/reservation/add', 'mall-store-reservation')

/** The permitted entries. Without any there is no block, unless a code without an entry of its own opens it. */
function menuOf(entries: (Shortcut | false)[], alsoOpenedBy: string): Shortcut[] | null {
  // The `false` entries have to go first, since `permitted` expects shortcuts.
  const shown = permitted(entries.filter((each) => each !== false))
  // Callers must tell `null` from an empty list: a user with only `mall-admin-behalf` gets `[]`,
  // one without any code gets `null`. `alsoOpenedBy` may list several codes, of which one is
  // enough.
  return shown.length || auth(alsoOpenedBy) ? shown : null
}

export function adminMenu({ isStoreStaff }: { isStoreStaff: boolean }) {
  const maySelect = isStoreStaff || auth('mall-admin-product')
  return menuOf([GOODS, maySelect && SELECTION, ORDERS, AFTER_SALES, CUSTOMERS], 'mall-admin-behalf')
}

export function storeMenu({ isManager, paysRedPackets }: { isManager: boolean; paysRedPackets: boolean }) {
  return menuOf(
    [
      PUBLISH,
      GOODS,
      ORDERS,
      WRITE_OFF,
      paysRedPackets && RED_PACKETS,
      AFTER_SALES,
      CUSTOMERS,
      !isManager && RESERVATIONS,
      NEW_RESERVATION,
    ],
    'mall-store-behalf,mall-admin-reservation',
  )
}

/**
 * The position gives the picture's number, so moving a row also changes its picture.
 */
const COUNTERS = [
  ['待发货', 'unshipped_count', `${STAFF_PAGES.orders}?types=1`, 'mall-admin-order'],
  ['待售后', 'refunding_count', STAFF_PAGES.afterSales, 'mall-admin-refund_order-index'],
  ['待补货', 'outofstock', `${STAFF_PAGES.goods}?type=4`, 'mall-admin-product'],
  ['库存预警', 'policeforce', `${STAFF_PAGES.goods}?type=5`, 'mall-admin-product'],
] as const

/**
 * Zero and a missing count give no badge, and 100 is shown as 99+.
 */
function badgeOf(value: Numeric | undefined): string {
  const count = toNumber(value)
  return count ? badgeText(count) : ''
}

/** The to-do counters that the staff member may see. */
export function counterRow(counts: Partial<TodoCounts>): Shortcut[] {
  if (!auth('mall-admin-home')) return []
  // The pictures are numbered before the filter runs, so a user who may see only 待售后 still gets
  // `admin-work-order2.png`. Inside the map `auth` is the row's code and hides the imported
  // function.
  return permitted(
    COUNTERS.map(([name, field, url, auth], index) => ({
      name,
      url,
      auth,
      picture: `admin-work-order${index + 1}.png`,
      badge: badgeOf(counts[field]),
    })),
  )
}
