/*
 * Runs the invoice page with its two tabs, the requests and the titles, and lets a refused request
 * be sent again with a chosen title. Changing the tab resets the list that comes into view.
 * `reapplying` ties the picker together: openPicker sets it, a return to the page reloads the
 * titles while it is set, and reapply sends its record and clears it on success or an unclear
 * outcome.
 */
import { ref, watch } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import {
  deleteInvoice,
  getOrderInvoiceList,
  reapplyInvoice,
  type InvoiceRecordRow,
  type InvoiceTitle,
} from '@/api/trade/invoice'
import { useInvoiceTitles } from '@/features/invoice/useInvoiceTitles'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { showModal, withLoading } from '@/platform/feedback'
import { onPageReturn } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'

export const RECORDS_TAB = 1
export const TITLES_TAB = 2

export function useInvoiceManagement() {
  const tab = ref(usePageQuery().text('from') === 'invoice_form' ? TITLES_TAB : RECORDS_TAB)
  const records = usePagedList((paging) => withLoading('加载中', getOrderInvoiceList(paging)), { limit: 30 })
  const titles = useInvoiceTitles()
  // The watcher below does not run for the tab the page opens on, so titles shown first need their
  // own reset.
  if (tab.value === TITLES_TAB) titles.reset()
  watch(tab, () => (tab.value === TITLES_TAB ? titles : records).reset())

  // Stays true if the user's record cannot be loaded.
  const specialInvoice = ref(true)
  useResource(async () => recordOf(await getUserInfo()), {
    silent: true,
    // A missing value falls back to 1, so only an explicit zero turns special invoices off.
    onLoaded: (user) => (specialInvoice.value = Boolean(toNumber(user.special_invoice, 1))),
  })

  const removeTitle = useWrite(
    async ({ id }: InvoiceTitle) => {
      // Declining ends the write before any request is made.
      if (!(await showModal({ content: '删除该发票？' }))) return
      await deleteInvoice(id)
      // The title leaves the list in the toast's callback, not as soon as the request succeeds.
      await Tips({ title: '删除成功', icon: 'success' }, () => {
        titles.data = titles.data?.filter((title) => title.id !== id)
      })
    },
    { needs: titles, record: ({ id }) => `invoice-title/${id}` },
  )

  /** The refused request for which the picker is open. */
  const reapplying = ref<InvoiceRecordRow>()

  function openPicker(record: InvoiceRecordRow) {
    reapplying.value = record
    titles.reload()
  }
  // The picker's links lead to the title form and back.
  onPageReturn(() => reapplying.value && titles.reload())

  const reapply = useWrite(
    async (invoice_id: string) => {
      // Held in a constant because `reapplying` can change during the request, and the row updated
      // below must be the one that was sent.
      const record = reapplying.value
      if (!record) return
      await reapplyInvoice({ id: record.id, invoice_id })
      Tips({ title: '申请成功', icon: 'success' })
      reapplying.value = undefined
      // Looked up by id once the reply is in, since a reload meanwhile may have replaced the row
      // objects. If the row or the title is no longer there, the list is left as it is.
      const row = records.rows.find(({ id }) => id === record.id)
      const title = titles.data?.find(({ id }) => id === invoice_id)
      if (row && title) {
        const { type, header_type } = title
        // Patches the row with the new state and the chosen title's types, so the list need not be
        // loaded again.
        Object.assign(row, { is_invoice: 0, type, header_type })
      }
    },
    {
      needs: records,
      record: () => `invoice/${reapplying.value?.id}`,
      onUnclear: () => (reapplying.value = undefined),
    },
  )

  return { tab, records, titles, specialInvoice, removeTitle, reapplying, openPicker, reapply }
}
