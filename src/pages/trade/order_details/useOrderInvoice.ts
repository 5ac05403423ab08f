import { reactive, ref } from 'vue'
import { makeUpInvoice, reapplyInvoice } from '@/api/trade/invoice'
import type { UserOrder } from '@/api/trade/order'
import { useInvoiceTitles } from '@/features/invoice/useInvoiceTitles'
import { getOrderStatus, type OrderDisplayStatus } from '@/features/order/orderStatus'
import { usePageQuery } from '@/composables/usePageQuery'
import type { Resource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { bottomActionVisible } from './bottomActions'

/** The invoice picker, which only the page's query opens. */
export function useOrderInvoice(details: Resource<UserOrder>) {
  const query = usePageQuery()
  const order_id = query.text('order_id')
  const invoice_id = query.text('invoice_id')
  const autoInvoice = query.number('invoice') === 1

  const titles = useInvoiceTitles()
  const invShow = ref(false)
  const invChecked = ref('')
  let invoiceData: UserOrder['invoice']
  let previousStatus: Partial<OrderDisplayStatus> = {}

  /** Takes each load of the order. */
  function offer(order: UserOrder) {
    const mayApply = bottomActionVisible(order, { status: previousStatus }).includes('showInvoiceApply')
    previousStatus = getOrderStatus(order)
    invoiceData = order.invoice
    if (invoiceData || !(invoice_id || (autoInvoice && mayApply))) return
    if (invoice_id) invChecked.value = invoice_id
    invShow.value = true
    void titles.reload()
  }

  const invSub = useWrite(
    async (id: string) => {
      invChecked.value = id
      if (invoiceData && toNumber(invoiceData.is_invoice) === -1)
        await reapplyInvoice({ invoice_id: id, id: invoiceData.id })
      else await makeUpInvoice({ invoice_id: id, order_id })
      void Tips({ title: '申请成功', icon: 'success' })
      invShow.value = false
      await details.reload()
    },
    {
      needs: details,
      record: `order/${order_id}`,
      onUnclear: () => (invShow.value = false),
    },
  )

  function invClose() {
    invShow.value = false
    void titles.reload()
  }

  function invCancel() {
    invChecked.value = ''
    invShow.value = false
  }

  const picker = reactive({
    invShow,
    invChecked,
    titles,
    orderId: order_id,
    isOrder: 1,
    onInvChange: invSub,
    onInvClose: invClose,
    onInvCancel: invCancel,
  })
  return { picker, offer, mayOpen: autoInvoice || !!invoice_id }
}
