/*
 * Mounts a bare component around `useDelivery`, whose watchers and disposal need a setup scope,
 * and drives it through `attr.deliveryType`, the mocked store list and the event bus. Replies are
 * set before mounting, because setup itself may already ask for the stores. Most tests then read
 * the outcome through `confirm()`, as a purchase would.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { getDefaultAddress, type UserAddress } from '@/api/account/address'
import { getStoresByPosition } from '@/api/goods/store'
import { useAppStore } from '@/store'
import { globalBus } from '@/utils/event_hub'
import { addressLine } from './delivery'
import { useDelivery, type Delivery, type DeliveryOptions } from './useDelivery'

vi.mock('@/api/account/address')
vi.mock('@/api/goods/store')
enableAutoUnmount(afterEach)

const reply = <T>(data: T) => ({ status: 200, msg: '', data })
const store = (id: number, ...delivery_type: string[]) => ({ id, name: '', delivery_type })

// Clearing forgets the calls but keeps the implementations, so the default address is set anew; an
// empty array means there is none.
beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  vi.mocked(getDefaultAddress).mockResolvedValue(reply<[]>([]))
})

/**
 * The popup stays closed, so `confirm()` waits for the store list alone.
 */
async function closedPopup(
  deliveryType: string[],
  options: DeliveryOptions = {},
  list = [store(1, '1'), store(2, '2'), store(3, '2')],
) {
  vi.mocked(getStoresByPosition).mockResolvedValue(reply({ list: { list } }))
  const productSelect = { stock: 1, unique: '', cart_num: 1 }
  const attr = reactive({ cartAttr: false, productAttr: [], productSelect, deliveryType })
  let delivery!: Delivery
  const host = mount({ setup: () => void (delivery = useDelivery(attr, options)), render: () => null })
  await flushPromises()
  return { attr, delivery, host }
}

// Store 1 offers no pick-up, so being near it falls back to store 2, the first that does; store 3
// is found at position 1. A store purchase skips mall delivery, which leaves no type when the list
// is just `['1']`.
it.each([
  [['1', '2'], {}, 0, '1', ''],
  [['1', '2'], { isStoreBuy: 1 }, 0, '2', 2],
  [['2', '3', '1'], {}, 3, '2', 3],
  [['2'], {}, 1, '2', 2],
  [['1'], { isStoreBuy: 1 }, 0, '', ''],
])(
  'of %j with %j near store %i it preselects type "%s" and store "%s", once',
  async (types, options, nearby, delivery_type, store_id) => {
    useAppStore().SET_NEARBY(nearby)
    const { attr, delivery } = await closedPopup(types, options)
    // An equal list in a new array has the same JSON, so the watcher must not load again.
    attr.deliveryType = [...types]
    await flushPromises()
    expect(await delivery.confirm()).toMatchObject({ delivery_type, store_id })
    expect(getStoresByPosition).toHaveBeenCalledOnce()
  },
)

it('leaves the store to the checkout when none serves the goods', async () => {
  const { delivery } = await closedPopup(['2'], {}, [])
  expect(await delivery.confirm()).toMatchObject({ delivery_type: '2', store_id: '' })
})

it('does not offer store delivery when no store delivers', async () => {
  const { delivery } = await closedPopup(['2', '3'], {}, [store(2, '2')])
  expect(delivery.chips.map(({ name }) => name)).toEqual(['到店核销'])
})

it.each([2, 3])(
  'store %i does not go with the next product by mall delivery, however slow the list',
  async (id) => {
    const { attr, delivery } = await closedPopup(['2'])
    delivery.onstoreId(store(id))
    expect(delivery.choice.store_id).toBe(id)
    // This request never settles. The change sends it for store 2, first in the pick-up list, but
    // not for store 3 at position 1; mall delivery must be ready either way.
    vi.mocked(getStoresByPosition).mockReturnValue(new Promise(() => {}))
    attr.deliveryType = ['1']
    await flushPromises()
    expect(await delivery.confirm()).toMatchObject({ delivery_type: '1', store_id: '' })
  },
)

it('a picked address outlasts another load of the stores', async () => {
  const address = (id: number) => ({ id }) as UserAddress
  vi.mocked(getDefaultAddress).mockResolvedValue(reply(address(1)))
  useAppStore().LOGIN({ token: 'token', time: 0 })
  const { attr, delivery } = await closedPopup(['1', '2'])
  expect(delivery.choice.addressId).toBe(1)
  delivery.onAddressId(address(2))
  attr.deliveryType = ['1']
  await flushPromises()
  // Proves that the stores did load again, which is when the default address could have replaced
  // the picked one.
  expect(getStoresByPosition).toHaveBeenCalledTimes(2)
  expect(delivery.choice.addressId).toBe(2)
})

it('only the newest living popup hears of a saved address', async () => {
  const [earlier, later] = [await closedPopup([]), await closedPopup([])]
  globalBus.$emit('activeAddress', 1)
  await flushPromises()
  // Undefined means the address was never asked for, null that the reply held none.
  expect([earlier.delivery.address, later.delivery.address]).toEqual([undefined, null])

  // Disposal takes the later popup off the shared list, which makes the earlier one the newest.
  later.host.unmount()
  globalBus.$emit('activeAddress', 1)
  await flushPromises()
  expect(earlier.delivery.address).toBeNull()
})

it.each([
  ['广东', '广东省'],
  ['广东省', '广东省'],
  ['北京市', '北京市'],
  ['广西壮族自治区', '广西壮族自治区'],
])('writes the province %s as %s', (province, text) => {
  expect(addressLine({ province, city: '', district: '', street: '', detail: '1号' })).toBe(`${text}1号`)
})
