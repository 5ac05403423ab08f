import type { AddressSave, UserAddress } from '@/api/account/address'
import { recordsOf } from '@/api/client/reply'
import type { Numeric } from '@/api/client/types'
import type { Region } from '@/api/content/site'
import { isMobile } from '@/utils/validators'
import { isOn } from '@/utils/values'

/** An address while it is being typed. */
export interface AddressDraft {
  real_name: string
  phone: string
  detail: string
  /** Province first. */
  regions: Region[]
  /** Absent until the shopper has decided. */
  isDefault?: boolean
  latitude: Numeric
  longitude: Numeric
  /** As loaded; it stands in when the last region has no id. */
  city_id: number
}

export const draftOf = (address: Partial<UserAddress> = {}): AddressDraft => ({
  real_name: String(address.real_name ?? ''),
  phone: String(address.phone ?? ''),
  detail: String(address.detail ?? ''),
  regions: recordsOf(address.city_list),
  isDefault: address.is_default === undefined ? undefined : isOn(address.is_default),
  latitude: address.latitude ?? '',
  longitude: address.longitude ?? '',
  city_id: address.city_id ?? 0,
})

/** The first thing that keeps the draft from being saved. */
export function draftProblem({ real_name, phone, regions, detail }: AddressDraft): string | undefined {
  if (!real_name.trim()) return '请填写收货人姓名'
  if (!phone) return '请填写联系电话'
  if (!isMobile(phone)) return '请输入正确的手机号码'
  if (!regions.length) return '请选择所在地区'
  if (regions.length < 3) return '请补全所在地区信息'
  if (!detail.trim()) return '请填写详细地址'
}

export type Consignee = Pick<AddressSave, 'real_name' | 'phone' | 'detail' | 'address'>

export function consigneeOf({ real_name, phone, detail, regions, city_id }: AddressDraft): Consignee {
  const [province = '', city = '', district = '', street = ''] = regions.map((region) => region.label)
  const address = { province, city, district, street, city_id: regions[regions.length - 1]?.id || city_id }
  return { real_name, phone, detail, address }
}
