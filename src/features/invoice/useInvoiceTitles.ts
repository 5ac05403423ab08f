import { getInvoiceList, type InvoiceTitle } from '@/api/trade/invoice'
import { useResource } from '@/composables/useResource'
import { withLoading } from '@/platform/feedback'
import { listOf } from '@/utils/values'

async function loadTitles(): Promise<InvoiceTitle[]> {
  const { data } = await withLoading('加载中', getInvoiceList())
  return listOf(data).map((title) => ({ ...title, id: String(title.id) }))
}

/** The user's invoice titles for `InvoicePicker`, their ids as text. Nothing loads until `reload()`. */
export const useInvoiceTitles = () => useResource(loadTitles, { immediate: false })
