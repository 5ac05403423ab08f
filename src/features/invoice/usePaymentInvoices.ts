import { nextTick, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { ApiResponse, Paging } from '@/api/client/types'
import type { InvoiceableItem, InvoiceablePage, InvoiceApplication } from '@/api/trade/invoice'
import { useAction } from '@/composables/useAction'
import { usePagedList } from '@/composables/usePagedList'
import { alwaysReady } from '@/composables/prerequisites'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { onPageReturn, openPage, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { offeredTitles, TITLE_FORM } from './titles'
import { useInvoiceTitles } from './useInvoiceTitles'

/** A kind of payment that is invoiced apart from orders: its texts and its calls. */
export interface PaymentKind<Row> {
  tip: string
  heading: string
  emptyTitle: string
  numberLabel: string
  describe(row: Row): { number: string; subject: string }
  getInvoiceable(paging: Paging): Promise<ApiResponse<InvoiceablePage<Row>>>
  getApplications(): Promise<ApiResponse<InvoiceApplication[]>>
  apply(row: Row, titleId: number): Promise<unknown>
  /** Finds the row of the first page that is offered without a tap. */
  offersAtOnce?(row: Row): boolean
}

export function usePaymentInvoices<Row extends InvoiceableItem>(kind: PaymentKind<Row>) {
  const page = usePage()
  const titles = useInvoiceTitles()
  const invShow = ref(false)
  const invChecked = ref('')
  let invoicing: Row | undefined
  /** The user has been sent to write a first title for `invoicing`. */
  let awaitsTitle = false
  let { offersAtOnce } = kind

  const payments = usePagedList(kind.getInvoiceable, {
    limit: 10,
    rows: (data) => data.data,
    // Without a total, only an empty page ends the list.
    count: (data) => toNumber(data.count) || Number.MAX_SAFE_INTEGER,
    onPage(data) {
      const row = offersAtOnce && recordsOf<Row>(data.data).find(offersAtOnce)
      offersAtOnce = undefined
      if (row) nextTick(() => offer(row))
    },
  })
  const applications = useResource(async () => recordsOf((await kind.getApplications()).data), {
    silent: true,
  })

  function refresh() {
    payments.reset()
    applications.reload()
  }

  /** Loads the titles and opens the picker over them. Gives false when the user has none. */
  async function openPicker(): Promise<boolean | undefined> {
    await titles.reload()
    if (titles.failure || !page.isOnTop) return
    if (!titles.data?.length) return false
    const offered = offeredTitles(titles.data, false)
    invChecked.value = String(
      (offered.find((title) => toNumber(title.is_default) === 1) ?? offered[0])?.id ?? '',
    )
    return (invShow.value = true)
  }

  const offer = useAction(async (row: Row) => {
    invoicing = row
    awaitsTitle = (await openPicker()) === false
    if (awaitsTitle) openPage(TITLE_FORM, { from: 'invoice_apply' })
  })

  onPageReturn(() => {
    refresh()
    if (awaitsTitle || invShow.value) openPicker()
    awaitsTitle = false
  })

  const apply = useWrite(
    async (titleId: string) => {
      if (!invoicing || !invShow.value) return
      await kind.apply(invoicing, Number(titleId))
      invShow.value = false
      Tips('申请成功，等待平台开票')
      refresh()
    },
    {
      needs: [payments, alwaysReady(applications.reload)],
      onUnclear: () => (invShow.value = false),
    },
  )

  return { payments, applications, titles, invShow, invChecked, offer, apply }
}
