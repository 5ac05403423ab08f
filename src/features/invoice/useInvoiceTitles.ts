import { recordsOf } from '@/api/client/reply'
import { getInvoiceList, type InvoiceTitle } from '@/api/trade/invoice'
import { useResource } from '@/composables/useResource'
import { withLoading } from '@/platform/feedback'

async function loadTitles(): Promise<InvoiceTitle[]> {
  const { data } = await withLoading('加载中', getInvoiceList())
  return recordsOf(data).map((title) => ({ ...title, id: String(title.id) }))
}

/** The user's invoice titles for `InvoicePicker`, their ids as text. Nothing loads until `reload()`. */
export const useInvoiceTitles = () => useResource(loadTitles, { immediate: false })
