import dayjs from 'dayjs'
import { recordsOf } from '@/api/client/reply'
import type {
  CustomFormDesign,
  CustomFormField,
  CustomFormValue,
  FilledCustomForm,
} from '@/api/trade/customForm'
import { isEmail, isIdCard, isMobile } from '@/utils/validators'
import { clone, isOn, toNumber } from '@/utils/values'

const DAY = 'YYYY-MM-DD'
const CLOCK = 'HH:mm'

export const variantOf = (field: CustomFormField) => toNumber(field.valConfig?.tabVal)
export const labelOf = (field: CustomFormField) => field.titleConfig?.value ?? ''
export const isRequired = (field: CustomFormField) => isOn(field.titleShow?.val)
export const optionsOf = (field: CustomFormField) => recordsOf(field.wordsConfig?.list).map(({ val }) => val)

export const textOf = ({ value }: CustomFormField) => String(value ?? '')
/** The pictures of a picture field, or the two days of a date range. */
export const itemsOf = ({ value }: CustomFormField) => (Array.isArray(value) ? value : [])

/** The options that a "checkboxs" value names. An option's own text may hold a comma. */
export function tickedOptions(field: CustomFormField): string[] {
  let rest = `${textOf(field)},`
  // The value lists its options in their order, so it can be read off from the front.
  return optionsOf(field).filter((option) => {
    const ticked = rest.startsWith(`${option},`)
    if (ticked) rest = rest.slice(`${option},`.length)
    return ticked
  })
}

const preselected = (field: CustomFormField) =>
  recordsOf(field.wordsConfig?.list)
    .filter(({ show }) => toNumber(show))
    .map(({ val }) => val)

/** The start and the end that a date or time field begins with, or none. */
function defaultMoments(field: CustomFormField, present: string): string[] {
  if (variantOf(field) !== 0) return []
  if (toNumber(field.valConfig?.tabData) === 0) return [present, present]
  return [field.valConfig?.specifyDate ?? []].flat().filter(Boolean)
}

export function initialValue(field: CustomFormField, now = dayjs()): CustomFormValue {
  switch (field.name) {
    case 'texts':
      return field.defaultValConfig?.value ?? ''
    case 'radios':
      return preselected(field)[0] ?? optionsOf(field)[0] ?? ''
    case 'checkboxs':
      return preselected(field).join(',')
    case 'dates':
      return defaultMoments(field, now.format(DAY))[0] ?? ''
    case 'times':
      return defaultMoments(field, now.format(CLOCK))[0] ?? ''
    case 'dateranges':
      return defaultMoments(field, now.format(DAY)).map((day) => dayjs(day).format(DAY))
    case 'timeranges':
      return defaultMoments(field, now.format(CLOCK)).join(' - ')
    case 'uploadPicture':
      return []
    default:
      return ''
  }
}

/** So many separate copies of a form, its fields in their order and at their initial values. */
export function buildForm(design: CustomFormDesign | null | undefined, copies = 1): FilledCustomForm {
  const fields = recordsOf(Object.values(design ?? {}))
    .map((field) => ({ ...field, value: initialValue(field) }))
    .sort((a, b) => toNumber(a.timestamp) - toNumber(b.timestamp))
  return Array.from({ length: copies }, () => clone(fields))
}

const TEXT_FORMATS: Record<number, (text: string) => boolean> = { 1: isMobile, 2: isIdCard, 3: isEmail }
const NUMBER_VARIANT = 4

/** What the shopper must be told about a field, or "" when it is in order. */
export function fieldProblem(field: CustomFormField): string {
  const label = labelOf(field)
  const text = textOf(field)
  const blank = !text.trim()
  if (field.name === 'radios' || (blank && !isRequired(field))) return ''

  if (field.name === 'texts') {
    if (variantOf(field) === NUMBER_VARIANT) return toNumber(text) > 0 ? '' : `请填写大于0的${label}`
    const fits = TEXT_FORMATS[variantOf(field)]
    if (fits) return fits(text) ? '' : `请填写正确的${label}`
  }
  if (!blank) return ''
  if (field.name === 'uploadPicture') return `请上传${label}`
  return field.name === 'timeranges' || field.name === 'dateranges' ? `请选择${label}` : `请填写${label}`
}

/** The first problem of any copy, or "". */
export const formProblem = (form: FilledCustomForm) => form.flat().map(fieldProblem).find(Boolean) ?? ''

/** Whether a filled form is worth showing. A list counts as an entry even when it is empty. */
export const hasEntries = (form: FilledCustomForm) => form.flat().some((field) => field?.value)
