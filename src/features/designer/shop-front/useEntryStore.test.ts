import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { getEntryStore, getNearbyStoreInfo, type EntryStoreInfo } from '@/api/goods/store'
import { storage } from '@/platform/storage'
import { useEntryStore } from './useEntryStore'

vi.mock('@/api/goods/store')

const reply = <Data>(data: Data) => ({ status: 200, msg: 'ok', data })
const OWN = 'user_belong_store'
const own = (is_change_store: number) => ({ name: OWN, is_change_store })
const nearest = { name: 'user_location_store', is_change_store: 1 }

function answer(entry: Partial<EntryStoreInfo>, is_alone = 0) {
  vi.mocked(getEntryStore).mockResolvedValue(reply({ store_id: 2, ...entry }))
  vi.mocked(getNearbyStoreInfo).mockResolvedValue(reply({ info: { id: 2, name: '滨江店', is_alone } }))
}

beforeEach(() => {
  localStorage.clear()
  setActivePinia(createPinia())
})

it.each([
  ['the own store by the first rule', OWN, [own(1), nearest], 0, 0],
  ['the own store by a second rule that binds', OWN, [nearest, own(0)], 0, 0],
  ['the own store by a second rule that frees', OWN, [nearest, own(1)], 0, 1],
  ['the own store by a third rule', OWN, [nearest, nearest, own(0)], 0, 1],
  ['the nearest store', nearest.name, [own(0), nearest], 0, 1],
  ['a store that stands alone', nearest.name, [nearest], 1, 0],
])(
  'decides whether a shopper may leave %s',
  async (_, user_entry_name, user_entry_rules, alone, belongShow) => {
    answer({ user_entry_name, user_entry_rules }, alone)
    await useEntryStore().resolve()
    await flushPromises()
    expect(storage.get('belongShow')).toBe(belongShow)
  },
)

it.each([
  ['1', 0],
  [3, 1],
])(
  'sends a chosen store in place of the ruled one, and in mode %s reloads %i times',
  async (mode, reloads) => {
    answer({ shop_operation_type: mode })
    storage.set('rulesStoreId', 4)
    const entry = useEntryStore()
    await entry.resolve()
    expect(getEntryStore).toHaveBeenLastCalledWith({
      store_id: 4,
      latitude: '',
      longitude: '',
      select_store_id: '',
    })
    await entry.storeTap(2)
    expect(getEntryStore).toHaveBeenLastCalledWith({
      store_id: '',
      latitude: '',
      longitude: '',
      select_store_id: 2,
    })
    expect(entry.storeChanges.value).toBe(reloads)
  },
)

it('keeps the store of a place when the answer for no place arrives after it', async () => {
  answer({ store_id: 2 })
  let answerLate = () => {}
  vi.mocked(getEntryStore).mockReturnValueOnce(
    new Promise((resolve) => (answerLate = () => resolve(reply({ store_id: 1 })))),
  )
  const entry = useEntryStore()
  const first = entry.resolve()
  await entry.locationTap({ latitude: 30.2, longitude: 120.2 })
  answerLate()
  await first
  expect(storage.get('user_store_id')).toBe(2)
})
