import type { Id } from '@/api/client/types'
import type { Check } from '@/services/checks'
import { isMobile } from '@/utils/validators'
import type { Preview } from './preview'

const PERSON_NAME = /^[\u4e00-\u9fa5\w]{2,16}$/

/** Whether the previewed order is one that may be submitted. */
export function isSubmittable(order: Preview, shippingType: number, addressId: Id): boolean {
  if (!order.orderKey) return false
  if (!order.needsAddress && !order.isReservation) return true
  if (!shippingType) return Boolean(addressId)
  // A bundle is sold whole or not at all.
  if (order.discountId) return order.valid_count === order.cartInfo.length
  return order.valid_count > 0 && !order.isReservation
}

export const contactChecks = (name: string, phone: string): Check[] => [
  [name && phone, '请填写联系人或联系人电话'],
  [isMobile(phone), '请填写正确的手机号'],
  [PERSON_NAME.test(name), '请填写您的真实姓名'],
]
