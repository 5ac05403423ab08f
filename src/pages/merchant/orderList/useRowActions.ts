import { remindSupplier, type MerchantOrder } from '@/api/staff/orders'
import { AFTER_SALES_VIEW, CAME_FROM, STAFF_ORDER_PAGES } from '@/features/staff-orders/orderPages'
import { useErpLock } from '@/features/staff-orders/useErpLock'
import { useOrderActions } from '@/features/staff-orders/useOrderActions'
import { writeOffPage } from '@/features/staff-orders/writeOffPage'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { useAction } from '@/composables/useAction'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { openPage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { ALL_TAB } from './listFilters'
import { LIST_STATUS, type RowAction } from './rowRules'
import type { OrderList } from './useOrderList'

/** How long a row stays on a tab that it no longer belongs to, in ms. */
const LEAVES_AFTER = 2000

export function useRowActions(mode: StaffMode, { filters, list }: OrderList) {
  const erp = useErpLock()
  const timers = useTimers()
  /** Rows that still show the buttons of the stage they have left. */
  const leaving = new Set<number>()

  async function moveOn({ id }: MerchantOrder, _status: number, status_name: string) {
    const tab = filters.state
    if (tab === ALL_TAB) {
      const row = list.rows.find((each) => each.id === id)
      return row && Object.assign(row, { _status, status_name: { status_name } })
    }
    leaving.add(id)
    await timers.wait(LEAVES_AFTER)
    leaving.delete(id)
    if (filters.state !== tab) return
    list.rows = list.rows.filter((each) => each.id !== id)
    if (!list.rows.length && !list.finished && !list.loading) await list.reset()
  }

  const { actions, overlays } = useOrderActions<MerchantOrder>({
    mode,
    erp,
    needs: list,
    showsAfterSales: () => toNumber(filters.status) === AFTER_SALES_VIEW,
    reload: list.reset,
    onRemarked: () => list.reset(),
    onDispatched: (order) => moveOn(order, LIST_STATUS.shipped, '配送中'),
    onDelivered: (order) => moveOn(order, LIST_STATUS.toReview, '待评价'),
  })

  function ship(order: MerchantOrder) {
    if (erp.openErp) return
    openPage(STAFF_ORDER_PAGES.shipping, {
      id: order.order_id,
      listId: order.id,
      totalNum: order.total_num,
      orderStatus: order._status,
      comeType: CAME_FROM.list,
      productType: order.product_type,
      storeNum: mode.storeNum,
      store_id: order.store_id,
    })
  }

  const handlers: Record<RowAction, (order: MerchantOrder) => unknown> = {
    ...actions,
    ship,
    remind: useWrite(async ({ id }: MerchantOrder) => Tips((await remindSupplier(id)).msg), {
      needs: list,
      record: ({ id }) => `order/${id}`,
      refusalIsNews: true,
    }),
    writeOff: (order) => openPage(writeOffPage(order, { auth: mode.verifyAuth, storeNum: mode.storeNum })),
  }

  // While the rows are renewed, their old buttons would repeat a step that is already done.
  const act = useAction(
    (action: RowAction, order: MerchantOrder) => leaving.has(order.id) || handlers[action](order),
    { needs: list },
  )

  return {
    overlays,
    act,
    openDetails: ({ order_id }: MerchantOrder) =>
      openPage(STAFF_ORDER_PAGES.details, { id: order_id, types: filters.status, storeNum: mode.storeNum }),
  }
}
