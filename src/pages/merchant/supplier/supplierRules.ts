import type { Id } from '@/api/client/types'
import type { ApplyRecord, SupplierApplication, SupplierApplyDetail } from '@/api/partners/applications'
import { textsOf } from '@/features/application/form'
import { REVIEW } from '@/features/application/review'
import { pageUrl } from '@/platform/navigation'
import { listOf, toNumber } from '@/utils/values'

export const FORM = '/pages/merchant/supplier/index'
export const PROGRESS = '/pages/merchant/supplier/state'

const REQUIRED = ['company_name', 'credit_code', 'name', 'phone', 'main_category'] as const

/** The form of a loaded application; of `{}`, a new one. */
export const supplierFormOf = (application: SupplierApplyDetail): SupplierApplication => ({
  ...textsOf(application, [...REQUIRED, 'supply_area', 'supply_capacity', 'food_license']),
  company_name: application.company_name || application.system_name || '',
  business_license: application.business_license || listOf(application.images)[0] || '',
  captcha: '',
})

/** One of the two licences is enough. */
export const isComplete = (form: SupplierApplication): boolean =>
  REQUIRED.every((field) => form[field]) && Boolean(form.business_license || form.food_license)

/** The number that an applicant quotes: the day of filing and the id. */
export const applyNo = (addTime: string | undefined, id: Id): string =>
  addTime ? `RZ${String(addTime).replace(/\D/g, '').slice(0, 8)}${String(id).padStart(6, '0')}` : ''

export function recordAction({ id, status }: ApplyRecord) {
  const type = toNumber(status)
  if (type === REVIEW.approved) return { label: '查看', url: pageUrl(PROGRESS, { id, type }) }
  if (type === REVIEW.rejected) return { label: '重新提交', url: pageUrl(PROGRESS, { id, type }) }
  return { label: '编辑', url: pageUrl(FORM, { id }) }
}
