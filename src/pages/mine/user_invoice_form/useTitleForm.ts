import { ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getInvoiceDetail, saveInvoice } from '@/api/trade/invoice'
import { COMPANY, invoiceName, ORDINARY, SPECIAL } from '@/features/invoice/titles'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { withLoading } from '@/platform/feedback'
import { goBack, openPage, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { draftOf, draftProblem, saveBody } from './titleDraft'

const MANAGEMENT = '/pages/mine/user_invoice_list/index?from=invoice_form'

/** What the form keeps for the return to the checkout. */
const CHECKOUT_KEYS =
  'delivery_type productType is_store product_id store_name store_id couponTitle new cartId pinkId couponId addressId'.split(
    ' ',
  )

export function useTitleForm() {
  const page = usePage()
  const query = usePageQuery()
  const id = query.text('id')
  const draft = ref(draftOf({ header_type: query.text('header_type') }))

  useResource(async () => recordOf(await withLoading('加载中', getInvoiceDetail(id))), {
    immediate: Boolean(id),
    onLoaded: (title) => (draft.value = draftOf(title)),
  })

  // While the shop issues no special invoices, such a title would be hidden as soon as it was saved.
  const typeNames = query.text('specialInvoice') === 'false' ? ['普通发票'] : ['普通发票', '专用发票']

  function chooseType(type: number) {
    draft.value.type = type
    if (type === SPECIAL) draft.value.header_type = COMPANY
  }

  const chooseHeader = (header_type: number) => Object.assign(draft.value, { header_type, type: ORDINARY })

  function leave(invoice_id: Id) {
    const from = query.text('from')
    const order_id = query.text('order_id')
    if (from === 'order_confirm' && query.text('cartId')) {
      const kept = Object.entries(query.all).filter(([key]) => CHECKOUT_KEYS.includes(key))
      const invoice = { invoice_id, invoice_name: invoiceName(draft.value) }
      openPage('/pages/trade/order_confirm/index', { ...Object.fromEntries(kept), ...invoice })
    } else if (from === 'order_details' && order_id) {
      openPage('/pages/trade/order_details/index', { order_id, invoice_id })
    } else if (from === 'order_confirm' || from === 'order_details') {
      // Opened by a picker that belongs to neither a checkout nor an order.
      goBack(1, MANAGEMENT)
    } else {
      openPage(MANAGEMENT)
    }
  }

  const save = useAction(
    async () => {
      const { data } = await saveInvoice(saveBody(draft.value, id))
      Tips({ title: '保存成功', icon: 'success' })
      if (page.isOnTop) leave(id || (data?.id ?? ''))
    },
    { loading: '保存中' },
  )

  function submit() {
    const problem = draftProblem(draft.value)
    if (problem) Tips(problem)
    else if (page.isOnTop) save()
  }

  return { draft, typeNames, chooseType, chooseHeader, submit }
}
