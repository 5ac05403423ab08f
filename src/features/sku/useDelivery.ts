import { recordsOf } from '@/api/client/reply'
import { until } from '@vueuse/core'
import { computed, reactive, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import type { Flag, Id, Numeric } from '@/api/client/types'
import type { DeliveryType } from '@/api/goods'
import { getStoresByPosition, type ShopStore } from '@/api/goods/store'
import { isStoreGoods } from '@/features/goods/productTypes'
import { FLASH_SALE } from '@/features/goods/toGoodsDetail'
import { useResource } from '@/composables/useResource'
import { getLocation } from '@/platform/location'
import { storage } from '@/platform/storage'
import { SHOP_MODE, shopMode } from '@/services/entryStore'
import { savedPosition, savePosition } from '@/services/position'
import { useAppStore } from '@/store'
import { isOn, listOf, toNumber } from '@/utils/values'
import { goesThroughStore, MALL_DELIVERY, offers, PICK_UP, preselectedType, STORE_DELIVERY } from './delivery'
import type { AttrPopupState } from './types'
import { unlessClosed } from './unlessClosed'
import { failureToast, useDeliveryAddress } from './useDeliveryAddress'

export interface DeliveryOptions {
  /** The host's activity; a flash sale has stores of its own. */
  type?: Numeric
  productId?: MaybeRefOrGetter<Id | undefined>
  isStoreBuy?: MaybeRefOrGetter<Flag | undefined>
  /** The default store stays chosen when the list comes again in another order, as a picked one always does. */
  keepsStore?: boolean
}

/** How the goods reach the shopper, under the names that the cart and the checkout use. */
export interface DeliveryChoice {
  /** 0 for goods that offer no type. */
  delivery_type: Numeric
  /** Empty unless the goods go through a store, and when no store serves them. */
  store_id: Id
  store_name: string
  addressId: Id
}

/**
 * The one home of the delivery type, the store and the address, for the types in `attr.deliveryType`.
 * Hand it to `<ProductWindow :delivery />`, and buy only with what `confirm()` gives.
 */
export function useDelivery(attr: AttrPopupState, options: DeliveryOptions = {}) {
  const app = useAppStore()
  const storeIsFree = shopMode() === SHOP_MODE.sharedGoods && toNumber(storage.get('belongShow')) === 1
  const types = computed(() => listOf(attr.deliveryType))

  const flag = ref<DeliveryType>(MALL_DELIVERY)
  /** Some store has been found; until then the section stays hidden. */
  const isDelivery = ref(false)
  /** The store to stay with, wherever it serves the chosen type. */
  const storeId = ref<Id>(0)
  const { address, ensureAddress, onAddressId } = useDeliveryAddress(isDelivery)

  async function fetchStores() {
    const { data } = await getStoresByPosition({
      ...savedPosition(),
      page: 1,
      limit: 100,
      product_id: toValue(options.productId) ?? '',
      is_store: '',
      type: toNumber(options.type) === FLASH_SALE ? 1 : 0,
    })
    return { list: recordsOf(data?.list?.list), count: toNumber(data?.list?.count) }
  }

  const stores = useResource(fetchStores, {
    immediate: false,
    onError: failureToast('门店列表加载失败'),
    onLoaded({ list }) {
      if (!list.length) return
      isDelivery.value = true
      if (app.isLogin) ensureAddress()
    },
  })

  const storesOffering = (...wanted: DeliveryType[]) =>
    computed(() => recordsOf(stores.data?.list).filter((one) => offers(one.delivery_type, ...wanted)))
  const selfStoreList = storesOffering(PICK_UP)
  const deliveryStoreList = storesOffering(MALL_DELIVERY, STORE_DELIVERY)

  /** The stores that serve the chosen type; any will do for mall delivery. */
  const storeList = computed(() => {
    if (!goesThroughStore(flag.value)) return recordsOf(stores.data?.list)
    return String(flag.value) === PICK_UP ? selfStoreList.value : deliveryStoreList.value
  })
  const active = computed(() => {
    const wanted = toNumber(storeId.value) || toNumber(app.nearbyStore)
    const position = storeList.value.findIndex(({ id }) => toNumber(id) === wanted)
    return Math.max(position, 0)
  })
  const store = computed(() => storeList.value[active.value])

  const chips = computed(() =>
    [
      { type: MALL_DELIVERY, name: '商城配送', served: true },
      { type: PICK_UP, name: '到店核销', served: selfStoreList.value.length > 0 },
      { type: STORE_DELIVERY, name: '门店配送', served: deliveryStoreList.value.length > 0 },
    ].filter(({ type, served }) => served && offers(types.value, type)),
  )

  const choice = computed((): DeliveryChoice => {
    const delivery_type = types.value.length ? flag.value : 0
    const through = goesThroughStore(delivery_type) ? store.value : undefined
    return {
      delivery_type,
      store_id: through?.id ?? '',
      store_name: through?.name ?? '',
      addressId: address.value?.id ?? '',
    }
  })

  /** Only goods that go through a store depend on the list. */
  const status = computed(() => {
    if (stores.data || !goesThroughStore(choice.value.delivery_type)) return 'ready'
    return stores.loading ? 'pending' : 'failed'
  })

  /**
   * Waits for the stores, asking again after a failure. Gives nothing when they fail, which is toasted,
   * or when the popup is closed meanwhile.
   */
  async function confirm(): Promise<DeliveryChoice | undefined> {
    if (status.value === 'failed') void stores.reload()
    await unlessClosed(attr, until(status).not.toBe('pending'))
    return status.value === 'ready' ? choice.value : undefined
  }

  /** Asks for the position, unless it is known or was refused, and then for the stores around it. */
  async function showLocation() {
    const saved = savedPosition()
    if ((saved.latitude && saved.longitude) || storage.get('refuseLocation')) return
    try {
      savePosition(await getLocation('wgs84'))
      void stores.reload()
    } catch (rejection) {
      console.warn('[delivery]', rejection)
    }
  }

  function deliveryFun(type: DeliveryType) {
    if (goesThroughStore(type)) void showLocation()
    flag.value = type
  }

  const onstoreId = ({ id }: ShopStore) => void (storeId.value = id)

  function preselect() {
    if (!types.value.length) return
    if (active.value === 0) void stores.reload()
    flag.value = preselectedType(types.value, isOn(toValue(options.isStoreBuy)))
  }

  watch(() => JSON.stringify(types.value), preselect, { immediate: true })
  if (options.keepsStore) watch(store, (chosen) => chosen && onstoreId(chosen))

  return reactive({
    flag,
    isDelivery,
    chips,
    storeList,
    active,
    store,
    storeCount: computed(() => stores.data?.count),
    canChangeStore: computed(() => storeIsFree && !isStoreGoods(attr.isType)),
    address,
    choice,
    status,
    confirm,
    deliveryFun,
    onstoreId,
    onAddressId,
    /** For the moment before the popup opens: goods that start at a store ask for the position. */
    promptLocation: () => void (goesThroughStore(types.value[0]) && showLocation()),
  })
}

export type Delivery = ReturnType<typeof useDelivery>
