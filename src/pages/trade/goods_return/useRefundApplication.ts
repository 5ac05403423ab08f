import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { applyRefund, getRefundPreview, getRefundReasons, type ChosenLine } from '@/api/trade/afterSales'
import { useLeaveForReturnList } from '@/features/after-sales/returnList'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { ORDER_STATUS } from '@/features/order/orderKinds'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { isPlainObject, listOf, parseJson, toNumber } from '@/utils/values'
import { pickableLine, refundAmount, totalCount } from './refundAmount'

/** In the order of their codes, from 1. */
const RETURN_TYPES = ['仅退款(无需退货)', '退货退款(快递退回)', '退货退款(到店退货)']

const MAY_BE_SENT = '刚才的申请可能已经提交，请先到售后列表查看'

function parseChosenLines(text: string): ChosenLine[] {
  const lines = listOf(parseJson<ChosenLine[]>(text))
  return lines.every(isPlainObject) ? lines : []
}

export function useRefundApplication() {
  const query = usePageQuery()
  const id = query.text('id') || 0
  const cartIds = parseChosenLines(query.text('cartIds'))
  const productType = Math.trunc(query.number('productType'))
  const hasNoStore = query.has('store_id') && Number(query.text('store_id')) === 0
  const types = hasNoStore ? RETURN_TYPES.slice(0, 2) : RETURN_TYPES

  const goods = useResource(async () => {
    const preview = recordOf(await getRefundPreview(id, cartIds))
    // Without lines there is no amount to ask for.
    if (!recordsOf(preview.cartInfo).length) throw SYSTEM_ERROR
    return preview
  })
  const reasonList = useResource(getRefundReasons, { silent: true })

  const lines = computed(() => recordsOf(goods.data?.cartInfo))
  const unshipped = computed(() => toNumber(recordOrNull(goods.data?._status)?._type) === ORDER_STATUS.toShip)
  const reasons = computed(() => listOf(reasonList.data?.data))

  const choice = reactive({ type: 0, reason: 0, note: '', pictures: [] as string[] })
  const chosen = ref<number>()
  const count = computed(() => totalCount(lines.value))
  /** Absent until the shopper picks a quantity, and once fewer are left. */
  const picked = computed({
    get: () => (chosen.value && chosen.value <= count.value ? chosen.value : undefined),
    set: (pieces) => (chosen.value = pieces),
  })
  const typeIsOpen = computed(() => !unshipped.value && productType === PRODUCT_TYPE.ordinary)
  const typeIndex = computed(() => (typeIsOpen.value ? choice.type : 0))
  const reason = computed(() => reasons.value[choice.reason] ?? '')
  const quantity = computed(() => picked.value ?? 1)
  const refund_price = computed(() => refundAmount(lines.value, unshipped.value, picked.value))

  /** Sent once more, an application without an answer would ask for as many pieces again. */
  let inDoubt = false

  const leaveForReturnList = useLeaveForReturnList()
  const submit = useWrite(
    async () => {
      if (!reasonList.data) {
        await reasonList.reload()
        if (reasons.value.length) return Tips('请选择退款原因')
      }
      if (inDoubt && !(await showModal({ content: MAY_BE_SENT, confirmText: '仍要提交' }))) return
      inDoubt = false
      const only = lines.value.length === 1 && lines.value[0]
      await applyRefund(id, {
        text: reason.value,
        refund_reason_wap_explain: choice.note,
        refund_reason_wap_img: choice.pictures.join(','),
        refund_type: typeIndex.value + 1,
        uni: query.text('orderId') || 0,
        cart_ids: only ? [{ cart_id: only.id, cart_num: quantity.value }] : cartIds,
        refund_price: refund_price.value,
      })
      await leaveForReturnList('申请成功')
    },
    {
      needs: goods,
      record: `order/${query.text('orderId')}`,
      onUnclear: () => (inDoubt = true),
      onError: hintIfUnanswered('申请可能已提交，请先到售后列表查看'),
    },
  )

  return reactive({
    goods,
    lines,
    refund_price,
    choice,
    submit,
    types,
    typeIsOpen,
    typeIndex,
    reasons,
    reason,
    picked,
    quantity,
    refundNum: computed(() => toNumber(goods.data?.refund_num)),
    count,
    quantityIsOpen: computed(() => !!pickableLine(lines.value)),
  })
}
