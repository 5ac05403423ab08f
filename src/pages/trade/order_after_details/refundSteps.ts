import { APPLY_TYPE, REFUND_STAGE } from '@/features/after-sales/refundActions'

const { refundOnly, byExpress, inStore, byMerchant } = APPLY_TYPE
const { withdrawn, refused, awaitsGoods, goodsSent, refunded } = REFUND_STAGE

function reachedStep(type: number, applyType: number) {
  if (applyType === refundOnly) return type === 0 || type === 1 ? 0 : 2
  if (applyType !== byExpress && applyType !== inStore) return -1
  if (type === 0) return 0
  return type === refunded ? 3 : 1
}

/** The steps for a record's status and kind, and the place of the last one reached: -1 for none. */
export function refundSteps(type: number, applyType: number): { steps: string[]; reached: number } {
  if (type === withdrawn) return { steps: ['提交申请', '用户已撤销', '退款完成'], reached: 2 }
  if (type === refused) return { steps: ['提交申请', '商家已拒绝', '退款失败'], reached: 2 }
  if (type === refunded && applyType === byMerchant)
    return { steps: ['提交申请', '平台强制退款', '退款完成'], reached: 2 }

  const goodsSteps: Record<number, string[]> = { [byExpress]: ['商品寄回'], [inStore]: ['商家收货'] }
  const between = ([0, awaitsGoods, goodsSent, refunded].includes(type) && goodsSteps[applyType]) || []
  return { steps: ['提交申请', '商家审核', ...between, '退款完成'], reached: reachedStep(type, applyType) }
}
