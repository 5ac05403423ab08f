import type { Flag, Numeric } from '@/api/client/types'

export type CustomFormKind =
  | 'texts'
  | 'radios'
  | 'checkboxs'
  | 'selects'
  | 'citys'
  | 'dates'
  | 'times'
  | 'dateranges'
  | 'timeranges'
  | 'uploadPicture'

/** A list for "uploadPicture" (addresses) and "dateranges" (start and end), else one text. */
export type CustomFormValue = string | number | string[]

export interface CustomFormOption {
  val: string
  /** Chosen when the form first shows. */
  show?: Flag
}

/** One field of a form designed on the server. It goes back whole, with the shopper's `value` added. */
export interface CustomFormField {
  name: CustomFormKind
  /** Orders the fields, ascending. */
  timestamp?: Numeric
  /** The label. */
  titleConfig: { value: string }
  /** The hint of an empty field. */
  tipConfig?: { value: string }
  /** True for a required field. */
  titleShow?: { val: Flag }
  defaultValConfig?: { value: string }
  wordsConfig?: { list: CustomFormOption[] }
  valConfig?: {
    /**
     * "texts": 0 text, 1 mobile number, 2 identity card, 3 e-mail, 4 number.
     * "citys": 0 down to the city, 1 to the district, 2 to the street.
     * Dates and times: 0 starts with a default, anything else starts empty.
     */
    tabVal: Numeric
    /** That default: 0 the present moment, anything else `specifyDate`. */
    tabData?: Numeric
    specifyDate?: string | string[]
  }
  /** The most pictures. */
  numConfig?: { val: Numeric }
  value?: CustomFormValue
}

/** An empty form. The server sends its fields as a list or as a record keyed by their timestamps. */
export type CustomFormDesign = CustomFormField[] | Record<string, CustomFormField>

/** A filled form: one copy, or one for each booked person. */
export type FilledCustomForm = CustomFormField[][]
