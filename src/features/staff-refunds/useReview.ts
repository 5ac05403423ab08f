/*
 * Carries out what the buttons of a refund record ask for. `act` runs `open`, which goes to the
 * logistics page or hands the record to the popup of `usePriceChange`. That popup is given
 * `sendRemark` and `save` as its ways to the server; `save` checks the amount, lets `send` choose
 * the call and reports success through `onDecided`.
 */
import type { ApiResponse } from '@/api/client/types'
import { STAFF_ORDER_PAGES } from '@/features/staff-orders/orderPages'
import { POPUP_MODE, type PopupEntry, type PopupSubject } from '@/features/staff-orders/popups/popup'
import { usePriceChange } from '@/features/staff-orders/popups/usePriceChange'
import { useErpLock } from '@/features/staff-orders/useErpLock'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { useAction, type ActionOptions } from '@/composables/useAction'
import { openPage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { Tips } from '@/services/tips'
import { isValidMoney } from '@/utils/money'
import type { ReviewAction } from './review'

interface Options extends Pick<ActionOptions, 'needs'> {
  mode: StaffMode
  /** After a refund, a refusal or an agreed return. */
  onDecided(): unknown
  onRemarked(record: PopupSubject, remark: string): unknown
  forgetsOnCancel?: boolean
}

/** What the buttons of an after-sales record do, in the list and in the details. */
export function useReview({ mode, onDecided, ...popupOptions }: Options) {
  const erp = useErpLock()

  function send(entry: PopupEntry, { id, order_id }: PopupSubject, isRefund: number): Promise<ApiResponse> {
    // A return with type 1 is agreed to by its id alone. With type 2 it goes on to `refundOrder`,
    // carrying the reason but no price.
    if (!isRefund && entry.type === 1) return mode.calls.agreeRefund(id)
    return mode.calls.refundOrder({
      order_id,
      stock_in_type: entry.stock_in_type,
      type: entry.type,
      ...(isRefund ? { price: entry.refund_price } : {}),
      ...(entry.type === 2 && { refuse_reason: entry.refuse_reason }),
    })
  }

  const { modify, popup } = usePriceChange({
    ...popupOptions,
    kind: 'refund',
    erp,
    sendRemark: (data) => mode.calls.setRefundRemark(data),
    // The amount is checked just when `isRefund` is set, since `send` passes on a price in that
    // case alone. If the check fails, `&&` stops before any request.
    save: (entry, record, isRefund) =>
      passes([!isRefund || isValidMoney(entry.refund_price), '请输入正确的金额']) &&
      send(entry, record, isRefund).then(({ msg }) => {
        // Reached only when the call succeeds. A rejection goes on to whoever called `save`, and
        // `onDecided` is not run.
        void Tips(msg)
        onDecided()
      }),
  })

  // `receive` opens the same popup mode as `reviewRefund`, and both pass 1; `reviewReturn` passes
  // 0.
  function open(action: ReviewAction, record: PopupSubject) {
    if (action === 'trace')
      openPage(STAFF_ORDER_PAGES.logistics, { type: 'refund', orderId: record.order_id })
    else if (action === 'remark') modify(record, POPUP_MODE.remark)
    else modify(record, POPUP_MODE.review, action === 'reviewReturn' ? 0 : 1)
  }

  // Until the records are renewed, their buttons would offer a decision that is already made.
  const act = useAction(open, { needs: popupOptions.needs })

  return { erp, popup, act }
}
