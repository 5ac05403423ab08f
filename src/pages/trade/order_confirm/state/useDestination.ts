import { computed, reactive, ref } from 'vue'
import { getAddressDetail, getDefaultAddress, type AddressRow } from '@/api/account/address'
import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getNearbyStoreInfo, type ShopStore } from '@/api/goods/store'
import { checkShipping, type CheckoutDelivery } from '@/api/trade/checkout'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { SHIPPING } from '@/features/order/orderKinds'
import { useLatest } from '@/composables/useLatest'
import { savedPosition } from '@/services/position'
import { toastFailure } from '@/services/tips'
import { toNumber } from '@/utils/values'

/** How the order travels, from which store and to which address. `onChange` asks for a new preview. */
export function useDestination(params: CheckoutParams, onChange: () => void) {
  const { cartId, news, storeId } = params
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

  async function getCheckShipping() {
    try {
      // Whatever types the lines allow, the shop sends by express only.
      await checkShipping({ cartId, new: news })
      shippingType.value = storeId ? SHIPPING.fromStore : SHIPPING.express
      if (await getaddressInfo()) settle()
    } catch (rejection) {
      failed.value = true
      toastFailure(rejection)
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
