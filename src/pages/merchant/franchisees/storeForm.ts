/*
 * Converts a store application between what the server returns, the draft that a form edits and
 * the bodies that are sent. draftOf builds the draft, switchApplicant and isComplete work on its
 * form, and storeApplication and levelApplication flatten it again. The field lists steer loading,
 * clearing and the completeness check alike, so a new text field belongs in one of them.
 */
import type { RegionNames } from '@/api/account/address'
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { Region } from '@/api/content/site'
import type {
  LevelApplication,
  StoreApplication,
  StoreApplyDetail,
  StoreMaterials,
  StorePoint,
} from '@/api/partners/applications'
import { textsOf } from '@/features/application/form'
import { listOf, toNumber } from '@/utils/values'

export const INDIVIDUAL = 1
export const COMPANY = 2

const STORE_FIELDS = ['system_name', 'name', 'phone', 'detail'] as const
const PERSON_FIELDS = ['applicant_name', 'card_id'] as const
const COMPANY_FIELDS = ['company_name', 'credit_code', 'contact_phone'] as const

/** Where the store lies. */
export interface StorePlace extends StorePoint {
  /** The regions from the province down. */
  addressInfo: Region[]
  /**
   * Id of the last region, or 0 while none is known.
   */
  city_id: Id
}

/** The form of a loaded application; of `{}`, a new one. */
export const materialsOf = (application: StoreApplyDetail): StoreMaterials => ({
  ...textsOf(application, [...STORE_FIELDS, ...PERSON_FIELDS, ...COMPANY_FIELDS]),
  images: listOf(application.images).filter(Boolean),
  apply_type: toNumber(application.apply_type) || INDIVIDUAL,
})

/**
 * An application without a point gets empty text for both coordinates, the same state that picking
 * a region by hand leaves.
 */
export const placeOf = ({ city_list, city_id, latitude, longitude }: StoreApplyDetail): StorePlace => ({
  addressInfo: recordsOf(city_list),
  city_id: city_id ?? 0,
  latitude: latitude ?? '',
  longitude: longitude ?? '',
})

export interface StoreDraft {
  form: StoreMaterials
  place: StorePlace
}

export const draftOf = (application: StoreApplyDetail): StoreDraft => ({
  form: materialsOf(application),
  place: placeOf(application),
})

/** A person's details belong to one kind of applicant, and a company's to a company alone. */
export function switchApplicant(form: StoreMaterials, type: number): void {
  // Choosing the current kind again must not wipe what has been typed.
  if (form.apply_type === type) return
  form.apply_type = type
  // The person's fields go on either switch, the company's only on the switch to an individual.
  for (const field of [...PERSON_FIELDS, ...(type === INDIVIDUAL ? COMPANY_FIELDS : [])]) form[field] = ''
}

/**
 * The company's fields count only for a company. A single region is enough here; the form asks for
 * three in a separate check when it is submitted.
 */
export function isComplete({ form, place }: StoreDraft): boolean {
  const required = [...STORE_FIELDS, ...PERSON_FIELDS, ...(form.apply_type === COMPANY ? COMPANY_FIELDS : [])]
  return required.every((field) => form[field]) && form.images.length > 0 && place.addressInfo.length > 0
}

/** The first three regions that an address names. */
export const regionNames = (address: string): string[] =>
  (address.match(/.+?(?:省|市|自治区|自治州|行政区|盟|旗|县|区)/g) ?? []).slice(0, 3)

/**
 * Missing levels become empty text and a fifth region is ignored: three labels fill province, city
 * and district and leave street empty.
 */
function labelsOf(regions: Region[]): RegionNames {
  const [province = '', city = '', district = '', street = ''] = regions.map(({ label }) => label)
  return { province, city, district, street }
}

/**
 * A company's first image doubles as its licence and still stays among the images; an individual
 * sends empty text. The last region's id wins over the stored city_id, which stands in when that
 * id is missing or 0.
 */
export const storeApplication = ({
  form,
  place: { addressInfo, city_id, latitude, longitude },
}: StoreDraft): StoreApplication => ({
  ...form,
  captcha: '',
  business_license: (form.apply_type === COMPANY && form.images[0]) || '',
  address: { ...labelsOf(addressInfo), city_id: addressInfo[addressInfo.length - 1]?.id || city_id },
  latitude,
  longitude,
})

/**
 * The region names are sent twice, inside address and at the top level. For 省, 市, 区 and the detail
 * 1 号, address_text reads 省市区1 号.
 */
export const levelApplication = (
  draft: StoreDraft,
  target: Pick<LevelApplication, 'level_id' | 'apply_id'>,
): LevelApplication => ({
  ...storeApplication(draft),
  ...target,
  ...labelsOf(draft.place.addressInfo),
  address_text: draft.place.addressInfo.map(({ label }) => label).join('') + draft.form.detail,
})
