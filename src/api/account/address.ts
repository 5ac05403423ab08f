import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty, Paging } from '@/api/client/types'
import type { Region } from '@/api/content/site'

export interface RegionNames {
  province: string
  city: string
  district: string
  /** May be empty. */
  street: string
}

export interface AddressRow extends RegionNames {
  id: number
  real_name: string
  phone: string
  detail: string
  is_default: Flag
}

export interface UserAddress extends AddressRow {
  /** The id of the deepest region. */
  city_id: number
  /** The region path, province first. */
  city_list: Region[]
  /** GCJ-02; empty when the address has no position. */
  latitude: Numeric
  longitude: Numeric
}

export interface AddressSave {
  /** 0 adds an address. */
  id: Id
  real_name: string
  phone: string
  detail: string
  address: RegionNames & { city_id: number }
  is_default: 0 | 1
  latitude: Numeric
  longitude: Numeric
}

export interface GeoAddress {
  address_component?: { province?: string; city?: string; district?: string }
  address_reference?: { town?: { title?: string } }
  formatted_addresses?: { recommend?: string }
}

export const getAddressList = (paging: Paging) => request.get<AddressRow[]>('address/list', paging)

export const getAddressDetail = (id: Id) => request.get<UserAddress>(path`address/detail/${id}`)

export const getDefaultAddress = () => request.get<OrEmpty<UserAddress>>('address/default')

export const saveAddress = (address: AddressSave) => request.post<{ id: number }>('address/edit', address)

export const setDefaultAddress = (id: Id) => request.post('address/default/set', { id })

export const delAddress = (id: Id) => request.post('address/del', { id })

export const getGeoAddress = ({ lat, long }: { lat: Numeric; long: Numeric }) =>
  request.get<GeoAddress>(path`geoLbscoder?location=${lat},${long}`, {}, NO_AUTH)

/** The region path that matches region names joined by "/". */
export const getCityList = (address: string) => request.get<Region[]>('v2/cityList', { address }, NO_AUTH)
