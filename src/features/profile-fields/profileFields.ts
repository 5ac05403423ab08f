import type { ProfileField, UserInfo } from '@/api/account/user'
import { recordsOf } from '@/api/client/reply'
import { isEmail, isIdCard, isMobile } from '@/utils/validators'
import { toNumber } from '@/utils/values'

const NO_REGION = { province: '', city: '', district: '' }

export type ProfileRegion = typeof NO_REGION

export const isRequired = (field: ProfileField): boolean => toNumber(field.required) === 1

/** The shop's custom fields, each with what the user saved under its label. */
export const filledFields = (user: Pick<UserInfo, 'register_extend_info' | 'extend_info'>): ProfileField[] =>
  recordsOf(user.register_extend_info).map((field) => {
    const saved = recordsOf(user.extend_info)
      .filter((entry) => entry.info === field.info)
      .pop()
    const value = String(saved?.value ?? (field.format === 'radio' ? '0' : ''))
    if (field.format !== 'address') return { ...field, value }
    const { province, city, district } = { ...NO_REGION, ...saved }
    return { ...field, value, province, city, district }
  })

/** The field with a typed text. An address loses its region with the last part of it that the text names. */
export function withText(field: ProfileField, value: string): ProfileField {
  const namesRegion = (text = '') =>
    [field.province, field.city, field.district].some((name) => name && text.includes(name))
  const leavesRegion = field.format === 'address' && namesRegion(field.value) && !namesRegion(value)
  return { ...field, value, ...(leavesRegion && NO_REGION) }
}

/** The address in another region. Its street stays. */
export function withRegion(field: ProfileField, region: ProfileRegion): ProfileField {
  const names = [region.province, region.city, region.district]
  const street = [field.province, field.city, field.district, ...names].reduce<string>(
    (text, name) => (name && text.startsWith(name) ? text.slice(name.length) : text),
    field.value ?? '',
  )
  return { ...field, ...region, value: names.join('') + street }
}

export function isValid(format: ProfileField['format'], value: string): boolean {
  if (format === 'text') return value.trim() !== ''
  if (format === 'num') return toNumber(value) > 0
  if (format === 'phone') return isMobile(value)
  if (format === 'mail') return isEmail(value)
  if (format === 'id') return isIdCard(value)
  return format === 'radio' || value !== ''
}

const MALFORMED: Partial<Record<ProfileField['format'], string>> = {
  mail: '请填写正确的邮箱',
  id: '请填写正确的身份证号码',
}

/** What to tell the user of a field that cannot be saved; empty for one that can. */
export function fieldProblem(field: ProfileField): string {
  const { format, tip, info, value = '' } = field
  if ((!value && !isRequired(field)) || isValid(format, value)) return ''
  return (value && MALFORMED[format]) || tip || `请填写${info}`
}
