import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { getDefaultAddress } from '@/api/address'
import { getStoresByPosition } from '@/api/store'
import { globalBus } from '@/utils/event_hub'
import { addressLine } from './delivery'
import { useDelivery, type Delivery } from './useDelivery'

vi.mock('@/api/address')
vi.mock('@/api/store')
enableAutoUnmount(afterEach)

const reply = <T>(data: T) => ({ status: 200, msg: '', data })
const store = (id: number, ...delivery_type: string[]) => ({ id, name: '', delivery_type })

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  vi.mocked(getDefaultAddress).mockResolvedValue(reply<[]>([]))
})

async function closedPopup(
  deliveryType: string[],
  settings = {},
  list = [store(1, '1'), store(2, '2'), store(3, '2')],
) {
  vi.mocked(getStoresByPosition).mockResolvedValue(reply({ list: { list } }))
  const productSelect = { stock: 1, unique: '', cart_num: 1 }
  const props = reactive({
    attr: { cartAttr: false, productAttr: [], productSelect, deliveryType },
    ...settings,
  })
  const report = { type: vi.fn(), store: vi.fn(), storeCount: vi.fn(), address: vi.fn() }
  let delivery!: Delivery
  const host = mount({ setup: () => void (delivery = useDelivery(props, report)), render: () => null })
  await flushPromises()
  return { props, report, delivery, host }
}

it.each([
  [['1', '2'], {}, '1', 1],
  [['1', '2'], { isStoreBuy: 1 }, '2', 2],
  [['2', '3', '1'], { storeId: '3' }, '2', 3],
  [['2'], { storeId: 1 }, '2', 2],
  [['1'], { isStoreBuy: 1 }, '', 1],
])('of %j with %j it preselects type "%s" and store %i, once', async (types, settings, type, id) => {
  const { props, report } = await closedPopup(types, settings)
  props.attr.deliveryType = [...types]
  await flushPromises()
  expect(report.type.mock.calls).toEqual([[type]])
  expect(report.store.mock.calls).toEqual([[expect.objectContaining({ id }), type]])
})

it('does not offer store delivery when no store delivers', async () => {
  const { delivery } = await closedPopup(['2', '3'], {}, [store(2, '2')])
  expect(delivery.chips.map(({ name }) => name)).toEqual(['到店核销'])
})

it('does not leave a picked store with the host when the next product goes by mall delivery', async () => {
  const { props, delivery, report } = await closedPopup(['2'])
  delivery.chooseStore(1)
  props.attr.deliveryType = ['1']
  await flushPromises()
  expect(report.store).toHaveBeenLastCalledWith(expect.anything(), '1')
})

it('only the newest living popup hears of a saved address', async () => {
  const [earlier, later] = [await closedPopup([]), await closedPopup([])]
  globalBus.$emit('activeAddress', 1)
  await flushPromises()
  expect([earlier.delivery.address, later.delivery.address]).toEqual([undefined, null])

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
