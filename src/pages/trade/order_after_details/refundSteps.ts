import { APPLY_TYPE } from '@/features/after-sales/refundActions'

const { refundOnly, byExpress, inStore, byMerchant } = APPLY_TYPE

function reachedStep(type: number, applyType: number) {
  if (applyType === refundOnly) return type === 0 || type === 1 ? 0 : 2
  if (applyType !== byExpress && applyType !== inStore) return -1
  if (type === 0) return 0
  return type === 6 ? 3 : 1
}

/** The steps for a record's status and kind, and the place of the last one reached: -1 for none. */
export function refundSteps(type: number, applyType: number): { steps: string[]; reached: number } {
  if (type === -1) return { steps: ['提交申请', '用户已撤销', '退款完成'], reached: 2 }
  if (type === 3) return { steps: ['提交申请', '商家已拒绝', '退款失败'], reached: 2 }
  if (type === 6 && applyType === byMerchant)
    return { steps: ['提交申请', '平台强制退款', '退款完成'], reached: 2 }

  const goodsSteps: Record<number, string[]> = { [byExpress]: ['商品寄回'], [inStore]: ['商家收货'] }
  const between = ([0, 4, 5, 6].includes(type) && goodsSteps[applyType]) || []
  return { steps: ['提交申请', '商家审核', ...between, '退款完成'], reached: reachedStep(type, applyType) }
}
