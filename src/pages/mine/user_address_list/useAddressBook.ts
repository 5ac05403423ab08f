/*
 * Keeps the user's paged address list and the two writes on it, one making a row the default and
 * one deleting it. Both first look in a shared set of deleted ids, because a deleted row can still
 * be tapped until the toast's callback filters it out of the rows.
 */
import { delAddress, getAddressList, setDefaultAddress, type AddressRow } from '@/api/account/address'
import type { Id } from '@/api/client/types'
import { usePagedList } from '@/composables/usePagedList'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { globalBus } from '@/utils/event_hub'

export function useAddressBook() {
  const addresses = usePagedList(getAddressList, { limit: 20, silent: true })
  /** A deleted row stays on screen while its toast shows. */
  const deleted = new Set<Id>()

  const options = { needs: addresses, record: ({ id }: AddressRow) => `address/${id}` }

  const makeDefault = useWrite(async ({ id }: AddressRow) => {
    if (deleted.has(id)) return Tips('您设置的默认地址不存在!')
    await setDefaultAddress(id)
    // Every loaded row is updated in place, so the former default loses its mark without a new
    // load.
    for (const row of addresses.rows) row.is_default = row.id === id
    Tips({ title: '设置成功', icon: 'success' })
  }, options)

  const remove = useWrite(async ({ id }: AddressRow) => {
    if (deleted.has(id)) return Tips('您删除的地址不存在!')
    await delAddress(id)
    deleted.add(id)
    globalBus.$emit('addressDeleted', id)
    Tips(
      { title: '删除成功', icon: 'success' },
      () => (addresses.rows = addresses.rows.filter((row) => row.id !== id)),
    )
  }, options)

  return { addresses, makeDefault, remove }
}
