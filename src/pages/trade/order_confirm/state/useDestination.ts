import { computed, reactive, ref } from 'vue'
import { getAddressDetail, getDefaultAddress, type AddressRow } from '@/api/account/address'
import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getNearbyStoreInfo, type ShopStore } from '@/api/goods/store'
import { checkShipping, type CheckoutDelivery } from '@/api/trade/checkout'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { SHIPPING } from '@/features/order/orderKinds'
import { useEvent } from '@/composables/useEvent'
import { useLatest } from '@/composables/useLatest'
import { usePage } from '@/platform/navigation'
import { savedPosition } from '@/services/position'
import { toastFailure } from '@/services/tips'
import { globalBus } from '@/utils/event_hub'
import { sameId, toNumber } from '@/utils/values'

/** How the order travels, from which store and to which address. `onChange` asks for a new preview. */
export function useDestination(params: CheckoutParams, onChange: () => void) {
  const { cartId, news, storeId } = params
  const page = usePage()
  const addressRequest = useLatest()
  const shippingType = ref(SHIPPING.unknown)
  const addressId = ref<Id>(params.addressId)
  const addressInfo = ref<Partial<AddressRow>>({})
  const system_store = ref<Partial<ShopStore>>({})
  /** Shipping type and address are settled, so the order can be previewed. */
  const known = ref(false)
  const failed = ref(false)

  const delivery = computed<CheckoutDelivery>(() => ({
    shipping_type: shippingType.value,
    is_store_delivery_type: shippingType.value === SHIPPING.fromStore ? 1 : 0,
    store_id: storeId,
  }))

  function getaddressInfo() {
    const asked = addressId.value ? getAddressDetail(addressId.value) : getDefaultAddress()
    return addressRequest.run(asked, ({ data }) => {
      addressInfo.value = recordOrNull(data) ?? {}
      addressId.value = toNumber(addressInfo.value.id) ? (addressInfo.value.id ?? 0) : 0
    })
  }

  function settle() {
    known.value = true
    failed.value = false
    onChange()
  }

  function fail(rejection: unknown) {
    failed.value = true
    toastFailure(rejection)
  }

  const resolveAddress = () => getaddressInfo().then((isNewest) => isNewest && settle(), fail)

  async function getCheckShipping() {
    try {
      // Whatever types the lines allow, the shop sends by express only.
      await checkShipping({ cartId, new: news })
      shippingType.value = storeId ? SHIPPING.fromStore : SHIPPING.express
      await resolveAddress()
    } catch (rejection) {
      fail(rejection)
    }
  }

  function getNearbyStore() {
    getNearbyStoreInfo({ ...savedPosition(), store_id: storeId })
      .then(({ data }) => (system_store.value = recordOrNull(data?.info) ?? {}))
      .catch(() => {})
  }

  function load() {
    void getCheckShipping()
    if (storeId) getNearbyStore()
  }

  /** The row shows at once, so that the card never names another address than the order goes to. */
  function OnChangeAddress(row: AddressRow) {
    addressId.value = row.id
    addressInfo.value = row
    settle()
    getaddressInfo().catch(toastFailure)
  }

  useEvent(globalBus, 'checkoutAddress', (row) => page.isOnTop && OnChangeAddress(row))

  /** The order can't go to an address that the shopper has just deleted. */
  useEvent(globalBus, 'addressDeleted', (id) => {
    if (!sameId(id, addressId.value)) return
    addressId.value = 0
    addressInfo.value = {}
    known.value = false
    void resolveAddress()
  })

  return reactive({
    shippingType,
    delivery,
    addressId,
    addressInfo,
    system_store,
    known,
    failed,
    load,
    OnChangeAddress,
  })
}
