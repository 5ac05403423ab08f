import { reactive, ref, shallowRef } from 'vue'
import type { ApiResponse } from '@/api/client/types'
import type { OrderRemark } from '@/api/staff/orders'
import type { ActionOptions } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { passes } from '@/services/checks'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { isUnanswered } from '@/utils/errorText'
import { POPUP_MODE, type PopupEntry, type PopupMode, type PopupSubject } from './popup'
import type { ErpLock } from '../useErpLock'

interface Options<Subject> extends Pick<ActionOptions, 'needs'> {
  /** What the popup's subjects are: names the record that is written to. */
  kind: 'order' | 'refund'
  erp: ErpLock
  sendRemark(data: OrderRemark): Promise<ApiResponse>
  onRemarked(subject: Subject, remark: string): unknown
  /**
   * Sends a new price or a review. The popup closes when the promise ends.
   * False, for input that did not pass, keeps it open.
   */
  save(entry: PopupEntry, subject: Subject, isRefund: number): Promise<unknown> | false
  /** After a cancel, the same record starts from its own values again. */
  forgetsOnCancel?: boolean
}

/** Opens and answers the popup: `<PriceChange v-bind="popup" />`. Under the ERP lock only remarks open. */
export function usePriceChange<Subject extends PopupSubject>(options: Options<Subject>) {
  const change = ref(false)
  const status = ref<PopupMode>(POPUP_MODE.remark)
  const isRefund = ref(0)
  const orderInfo = shallowRef<Subject>()

  function modify(subject: Subject, mode: PopupMode, paysBack = 0) {
    if (options.erp.openErp && mode !== POPUP_MODE.remark) return
    orderInfo.value = subject
    status.value = mode
    isRefund.value = paysBack
    change.value = true
  }

  async function saveRemark(subject: Subject, remark: string) {
    const { msg } = await options.sendRemark({ order_id: subject.order_id, remark })
    void Tips({ title: msg, icon: 'success' })
    options.onRemarked(subject, remark)
  }

  const onSavePrice = useWrite(
    async (entry: PopupEntry) => {
      const [subject, mode] = [orderInfo.value, status.value]
      if (!subject || !change.value) return
      // The popup may have been opened before the answer came.
      if (mode !== POPUP_MODE.remark && (await options.erp.isOpen())) return
      const sending =
        mode === POPUP_MODE.remark
          ? passes([entry.remark, '请输入备注']) && saveRemark(subject, entry.remark)
          : options.save(entry, subject, isRefund.value)
      if (!sending) return
      await sending.finally(() => (change.value = false))
    },
    {
      needs: options.needs,
      record: () => `${options.kind}/${orderInfo.value?.id}`,
      refusalIsNews: true,
      onUnclear: () => (change.value = false),
      onError(rejection) {
        const isRefusedPrice = status.value === POPUP_MODE.price && !isUnanswered(rejection)
        hintIfUnanswered('请核对后再试')(isRefusedPrice ? '改价失败' : rejection)
      },
    },
  )

  function onClosechange() {
    change.value = false
    if (options.forgetsOnCancel) orderInfo.value = undefined
  }

  return { modify, popup: reactive({ change, status, isRefund, orderInfo, onSavePrice, onClosechange }) }
}
