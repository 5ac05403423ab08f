/*
 * Runs the form that adds or edits an invoice title and then takes the user back to where it was
 * opened. With an id in the query the stored title is loaded; without one the draft starts from
 * the query's header_type. submit stops at the first problem, otherwise saves and hands the
 * title's id to leave, which goes by `from` to the checkout, the order, the page before or the
 * title management.
 */
import { recordOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getInvoiceDetail, saveInvoice } from '@/api/trade/invoice'
import { COMPANY, invoiceName, ORDINARY, SPECIAL } from '@/features/invoice/titles'
import { useEditForm } from '@/composables/useEditForm'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { goBack, reopenPage, usePage } from '@/platform/navigation'
import { hintIfUnanswered, Tips, toastFailure } from '@/services/tips'
import { draftOf, draftProblem, saveBody, type TitleDraft } from './titleDraft'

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
  const form = useEditForm(async () =>
    draftOf(id ? recordOf(await getInvoiceDetail(id)) : { header_type: query.text('header_type') }),
  )

  // While the shop issues no special invoices, such a title would be hidden as soon as it was saved.
  const typeNames = query.text('specialInvoice') === 'false' ? ['普通发票'] : ['普通发票', '专用发票']

  function chooseType(draft: TitleDraft, type: number) {
    draft.type = type
    // A special invoice goes to a company, so choosing one moves the header along with it.
    if (type === SPECIAL) draft.header_type = COMPANY
  }

  // The type falls back to ordinary with every choice of header, so a person never keeps a special
  // invoice. A special one has to be chosen after the header.
  const chooseHeader = (draft: TitleDraft, header_type: number) =>
    Object.assign(draft, { header_type, type: ORDINARY })

  function leave(invoice_id: Id, draft: TitleDraft) {
    const from = query.text('from')
    const order_id = query.text('order_id')
    // The checkout can be rebuilt only from a query that carries its cartId; without one the third
    // branch goes back instead.
    if (from === 'order_confirm' && query.text('cartId')) {
      // Keys outside the list, such as `from` and `header_type`, are dropped. The invoice is
      // spread last, so the title just saved is the one the checkout gets.
      const kept = Object.entries(query.all).filter(([key]) => CHECKOUT_KEYS.includes(key))
      const invoice = { invoice_id, invoice_name: invoiceName(draft) }
      reopenPage('/pages/trade/order_confirm/index', { ...Object.fromEntries(kept), ...invoice })
    } else if (from === 'order_details' && order_id) {
      reopenPage('/pages/trade/order_details/index', { order_id, invoice_id })
    } else if (from === 'order_confirm' || from === 'order_details') {
      // Opened by a picker that belongs to neither a checkout nor an order.
      goBack(1, MANAGEMENT)
    } else {
      reopenPage(MANAGEMENT)
    }
  }

  const submit = useWrite(
    async (draft: TitleDraft) => {
      const problem = draftProblem(draft)
      if (problem) return Tips(problem)
      const { data } = await saveInvoice(saveBody(draft, id))
      Tips({ title: '保存成功', icon: 'success' })
      // Read after the save has returned: a user who has moved on meanwhile is not pulled to
      // another page. An edited title keeps its id, a new one takes the id from the reply, or an
      // empty one if the reply has none.
      if (page.isOnTop) leave(id || (data?.id ?? ''), draft)
    },
    {
      loading: '保存中',
      record: `invoice-title/${id}`,
      needs: form,
      // Saved once more, a new title would be there twice.
      onError: id ? toastFailure : hintIfUnanswered('抬头可能已保存，请先到抬头列表查看'),
    },
  )

  return { form, typeNames, chooseType, chooseHeader, submit }
}
