/*
 * Answers the address requests from one shop-wide list, narrowed to the caller's uid. Reading,
 * editing, deleting and choosing the default go through ownAddress, so another user's id is
 * refused like an unknown one. Saving and choosing the default share makeDefault.
 */
import type {
  AddressSave,
  delAddress,
  getAddressDetail,
  getAddressList,
  getDefaultAddress,
  saveAddress,
  setDefaultAddress,
} from '@/api/account/address'
import { refuse, type Call } from '../../core/call'
import { nextId } from '../../core/lists'
import { get, post } from '../../core/routes'
import { regionPath } from '../regions/tree'
import { addresses, addressesOf, defaultAddress, type Address } from './state'

const ownAddress = (call: Call): Address =>
  addressesOf(call.shop, call.uid).find(({ id }) => id === call.number('id')) ?? refuse('地址不存在')

/**
 * Walks the user's whole list, so the pass that sets one address to 1 also clears the previous
 * default.
 */
function makeDefault(call: Call, id: number): void {
  for (const address of addressesOf(call.shop, call.uid)) address.is_default = address.id === id ? 1 : 0
}

export const addressRoutes = [
  get<typeof getAddressList>('address/list', (call) =>
    call.page(addressesOf(call.shop, call.uid).sort((a, b) => +b.is_default - +a.is_default || b.id - a.id)),
  ),

  get<typeof getAddressDetail>('address/detail/:id', ownAddress),

  get<typeof getDefaultAddress>('address/default', (call) => defaultAddress(call.shop, call.uid) ?? []),

  post<typeof saveAddress>('address/edit', (call) => {
    const { address: region, ...fields } = call.input<AddressSave>()
    const city_list = regionPath(region.city_id)
    if (!fields.real_name || !fields.phone || !fields.detail) refuse('请填写完整的收货信息')
    // A usable path reaches the district; the street may be missing. City 101 gives two steps and
    // is refused, district 10101 gives three.
    if (city_list.length < 3) refuse('请选择所在地区')

    const all = addresses(call.shop)
    const edited = call.number('id') ? ownAddress(call) : undefined
    const id = edited?.id ?? nextId(all)
    const saved = { ...fields, ...region, city_list, id, uid: call.uid }
    // Edits the stored object in place, so the list needs no replacement.
    if (edited) Object.assign(edited, saved)
    else all.push(saved)
    if (saved.is_default) makeDefault(call, id)
    return { id }
  }),

  post<typeof setDefaultAddress>('address/default/set', (call) => makeDefault(call, ownAddress(call).id)),

  post<typeof delAddress>('address/del', (call) => {
    const all = addresses(call.shop)
    // ownAddress returns the very object held in the list, so indexOf finds it.
    all.splice(all.indexOf(ownAddress(call)), 1)
  }),
]
