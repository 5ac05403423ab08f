import { computed, onMounted, onScopeDispose, reactive, ref, watch } from 'vue'
import { getDefaultAddress, type AddressRow } from '@/api/address'
import type { DeliveryType } from '@/api/goods'
import { recordOrNull } from '@/api/reply'
import { getStoresByPosition, type ShopStore } from '@/api/store'
import type { Flag, Id, Numeric } from '@/api/types'
import { isStoreGoods } from '@/features/goods/productTypes'
import { FLASH_SALE } from '@/features/goods/toGoodsDetail'
import { onSignOn } from '@/mixins/onSignOn'
import { useEvent } from '@/mixins/useEvent'
import { useLatest } from '@/mixins/useLatest'
import { getLocation } from '@/platform/location'
import { storage } from '@/platform/storage'
import { SHOP_MODE, shopMode } from '@/services/entryStore'
import { savedPosition, savePosition } from '@/services/position'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { globalBus } from '@/utils/event_hub'
import { isOn, listOf, toNumber } from '@/utils/values'
import { goesThroughStore, MALL_DELIVERY, offers, PICK_UP, preselectedType, STORE_DELIVERY } from './delivery'
import type { AttrPopupState } from './types'

interface DeliveryProps {
  attr: AttrPopupState
  type?: Numeric
  productId?: Id
  isStoreBuy?: Flag
  storeId?: Id
}

interface DeliveryReports {
  type(type: DeliveryType): void
  store(store: ShopStore, type: DeliveryType): void
  storeCount(count: number): void
  address(address: AddressRow): void
}

/** The living popups, oldest first. Only the newest hears of a saved address. */
const popups: symbol[] = []

const failureToast = (fallback: string) => (rejection: unknown) =>
  toastFailure(rejection, (rejection as { message?: string } | null)?.message || fallback)

/**
 * The popup's delivery type with its store or address. It runs while the sheet is closed too:
 * product details never shows the section, yet buys with what is chosen here.
 */
export function useDelivery(props: DeliveryProps, report: DeliveryReports) {
  const app = useAppStore()
  const latestStores = useLatest()
  const latestAddress = useLatest()
  const storeIsFree = shopMode() === SHOP_MODE.sharedGoods && toNumber(storage.get('belongShow')) === 1

  const flag = ref<DeliveryType>(MALL_DELIVERY)
  /** Some store has been found; until then the section stays hidden. */
  const isDelivery = ref(false)
  const selfStoreList = ref<ShopStore[]>([])
  const deliveryStoreList = ref<ShopStore[]>([])
  const storeList = ref<ShopStore[]>([])
  const active = ref(0)
  /** Null when the shopper has no default address, absent until that is known. */
  const address = ref<AddressRow | null>()

  const store = computed(() => storeList.value[active.value])
  const canChangeStore = computed(() => storeIsFree && !isStoreGoods(props.attr.isType))
  const chips = computed(() =>
    [
      { type: MALL_DELIVERY, name: '商城配送', served: true },
      { type: PICK_UP, name: '到店核销', served: selfStoreList.value.length > 0 },
      { type: STORE_DELIVERY, name: '门店配送', served: deliveryStoreList.value.length > 0 },
    ].filter(({ type, served }) => served && offers(props.attr.deliveryType, type)),
  )

  function chooseStore(position: number) {
    active.value = position
    if (store.value) report.store(store.value, flag.value)
  }

  function chooseDefaultStore() {
    const wanted = toNumber(props.storeId) || toNumber(app.nearbyStore)
    const position = storeList.value.findIndex(({ id }) => toNumber(id) === wanted)
    chooseStore(Math.max(position, 0))
  }

  function chooseAddress(chosen: AddressRow | null) {
    latestAddress.cancel()
    address.value = chosen
    if (chosen) report.address(chosen)
  }

  const loadAddress = () =>
    latestAddress
      .run(getDefaultAddress(), ({ data }) => chooseAddress(recordOrNull(data)))
      .catch(failureToast('获取默认地址失败'))

  /** The stores that serve the chosen type; any will do for mall delivery. */
  function storesOfType(otherwise: ShopStore[]) {
    if (!goesThroughStore(flag.value)) return otherwise
    return String(flag.value) === PICK_UP ? selfStoreList.value : deliveryStoreList.value
  }

  function takeStores(stores: ShopStore[]) {
    if (stores.length) {
      isDelivery.value = true
      if (app.isLogin) void loadAddress()
    }
    selfStoreList.value = stores.filter((one) => offers(one.delivery_type, PICK_UP))
    deliveryStoreList.value = stores.filter((one) => offers(one.delivery_type, MALL_DELIVERY, STORE_DELIVERY))
    storeList.value = storesOfType(stores)
    chooseDefaultStore()
  }

  function loadStores() {
    const reply = getStoresByPosition({
      ...savedPosition(),
      page: 1,
      limit: 100,
      product_id: props.productId ?? '',
      is_store: '',
      type: toNumber(props.type) === FLASH_SALE ? 1 : 0,
    })
    latestStores
      .run(reply, ({ data }) => {
        takeStores(listOf(data?.list?.list))
        report.storeCount(toNumber(data?.list?.count))
      })
      .catch(failureToast('门店列表加载失败'))
  }

  /** Asks for the position, unless it is known or was refused, and then for the stores around it. */
  async function showLocation() {
    const saved = savedPosition()
    if ((saved.latitude && saved.longitude) || storage.get('refuseLocation')) return
    try {
      savePosition(await getLocation('wgs84'))
      loadStores()
    } catch (rejection) {
      console.warn('[delivery]', rejection)
    }
  }

  function takeType(type: DeliveryType) {
    flag.value = type
    storeList.value = storesOfType(storeList.value)
    report.type(type)
  }

  function chooseType(type: DeliveryType) {
    if (goesThroughStore(type)) void showLocation()
    takeType(type)
    chooseDefaultStore()
  }

  function preselect() {
    const types = listOf(props.attr.deliveryType)
    if (!types.length) return
    const storesStand = active.value !== 0
    const before = String(flag.value)
    if (!storesStand) loadStores()
    takeType(preselectedType(types, isOn(props.isStoreBuy)))
    // No reply will report a store, and the host must not keep the one of the type before.
    if (storesStand && String(flag.value) !== before) chooseDefaultStore()
  }

  onMounted(preselect)
  watch(() => JSON.stringify(props.attr.deliveryType), preselect)
  watch(() => props.storeId, chooseDefaultStore)
  onSignOn(() => isDelivery.value && loadAddress())

  const popup = Symbol('popup')
  popups.push(popup)
  onScopeDispose(() => popups.splice(popups.indexOf(popup), 1))
  useEvent(globalBus, 'activeAddress', () => popups[popups.length - 1] === popup && loadAddress())

  return reactive({
    flag,
    isDelivery,
    chips,
    storeList,
    active,
    store,
    canChangeStore,
    address,
    chooseType,
    chooseStore,
    chooseAddress,
    showLocation,
  })
}

export type Delivery = ReturnType<typeof useDelivery>
