import { delAddress, getAddressList, setDefaultAddress, type AddressRow } from '@/api/account/address'
import type { Id } from '@/api/client/types'
import { useAction } from '@/composables/useAction'
import { usePagedList } from '@/composables/usePagedList'
import { Tips } from '@/services/tips'

export function useAddressBook() {
  const addresses = usePagedList(getAddressList, { limit: 20, silent: true })
  /** A deleted row stays on screen while its toast shows. */
  const deleted = new Set<Id>()

  const makeDefault = useAction(async ({ id }: AddressRow) => {
    if (deleted.has(id)) return Tips('您设置的默认地址不存在!')
    await setDefaultAddress(id)
    for (const row of addresses.rows) row.is_default = row.id === id
    Tips({ title: '设置成功', icon: 'success' })
  })

  const remove = useAction(async ({ id }: AddressRow) => {
    if (deleted.has(id)) return Tips('您删除的地址不存在!')
    await delAddress(id)
    deleted.add(id)
    Tips(
      { title: '删除成功', icon: 'success' },
      () => (addresses.rows = addresses.rows.filter((row) => row.id !== id)),
    )
  })

  return { addresses, makeDefault, remove }
}
