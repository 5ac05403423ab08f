/*
 * Keeps the addresses of a shop's users in one list, each tied to its owner by uid, and seeds it
 * from short place texts. Other code reads a user's share through addressesOf and defaultAddress.
 */
import type { UserAddress } from '@/api/account/address'
import { defineState, type Shop } from '../../core/shop'
import { matchRegions } from '../regions/tree'
import { ACCOUNTS, type Account } from '../users/state'

export interface Address extends UserAddress {
  uid: number
}

function seed(
  id: number,
  { uid, phone }: Account,
  real_name: string,
  place: string,
  rest: Partial<Address>,
): Address {
  // Splits at single blanks into four region names and the detail, so the detail itself must
  // contain no blank.
  const [province = '', city = '', district = '', street = '', detail = ''] = place.split(' ')
  const city_list = matchRegions([province, city, district, street])
  // The deepest matched region supplies city_id, or 0 when nothing matches.
  const region = { province, city, district, street, city_list, city_id: city_list.at(-1)?.id ?? 0 }
  // The last spread wins: the second seed replaces the account's phone and the default flag of 1.
  return { id, uid, real_name, phone, detail, is_default: 1, latitude: '', longitude: '', ...region, ...rest }
}

export const addresses = defineState((): Address[] => [
  seed(1, ACCOUNTS.shopper, '林小满', '浙江省 杭州市 西湖区 翠苑街道 文三路388号桂花苑3幢602室', {
    latitude: '30.2795',
    longitude: '120.1265',
  }),
  seed(2, ACCOUNTS.shopper, '林建国', '上海市 上海市 徐汇区 田林街道 田林东路55号12栋301室', {
    phone: '13900000011',
    is_default: 0,
  }),
  seed(3, ACCOUNTS.distributor, '周青岚', '浙江省 杭州市 滨江区 西兴街道 江南大道228号2单元1801室', {
    latitude: '30.2085',
    longitude: '120.2115',
  }),
  seed(4, ACCOUNTS.storeOwner, '陈嘉禾', '浙江省 杭州市 上城区 湖滨街道 延安路258号', {
    latitude: '30.2545',
    longitude: '120.1645',
  }),
  seed(5, ACCOUNTS.middleStore, '何麦香', '浙江省 杭州市 滨江区 西兴街道 滨盛路66号', {}),
  seed(6, ACCOUNTS.lowerStore, '方谷雨', '浙江省 杭州市 西湖区 翠苑街道 学院路58号', {}),
])

/**
 * Returns a new array of the stored objects: sorting it leaves the state's order alone, but
 * changing an address changes the state.
 */
export const addressesOf = (shop: Shop, uid: number): Address[] =>
  addresses(shop).filter((address) => address.uid === uid)

export const defaultAddress = (shop: Shop, uid: number): Address | undefined =>
  addressesOf(shop, uid).find((address) => address.is_default)
