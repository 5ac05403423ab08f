import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import type { ActivityDetail, ActivityProduct } from '@/api/marketing/activityProduct'
import { POINTS_GOODS } from '@/features/goods/toGoodsDetail'
import { useGallery } from '@/features/product/useGallery'
import { preloadPoster } from '@/features/share/usePoster'
import { anySku, sortDeliveryTypes } from '@/features/sku/skuRules'
import { useDelivery } from '@/features/sku/useDelivery'
import { useSkuSelection, type SkuSelection } from '@/features/sku/useSkuSelection'
import { useResource } from '@/composables/useResource'
import { BACK, toastFailure, useTipAndLeave } from '@/services/tips'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { ACTIVITY_KINDS } from './activityKinds'

interface ActivityLink {
  /** The activity's entry; in a presale, the product. */
  id: Id
  type: number
  /** The flash sale's time slot. */
  time_id: Id
}

/**
 * The page's data. It is loaded once, unless a late write outdates it: prices and buttons stay as they came,
 * and the server decides a purchase.
 */
export function useActivity({ id, type, time_id }: ActivityLink) {
  const kind = ACTIVITY_KINDS[type]
  const tipAndLeave = useTipAndLeave()
  const detail = ref<ActivityDetail>()
  const storeInfo = computed((): Partial<ActivityProduct> => detail.value?.storeInfo ?? {})
  const isOwnPage = kind?.cartKey === 'productId'

  const sku: SkuSelection = useSkuSelection({
    defaultRule: kind?.defaultRule,
    accepts: anySku,
    plusBound: 'none',
    extraFields: type === POINTS_GOODS ? ['quota', 'integral'] : ['quota'],
    onChoose(chosen, cause) {
      if (chosen && cause !== 'default')
        gallery.attrPicIndex = Object.keys(sku.productValue).indexOf(sku.attrValue)
    },
  })
  const gallery = useGallery({
    product: () => storeInfo.value,
    skuArr: () => sku.skuArr,
    choose: sku.changeSwitch,
  })
  const delivery = useDelivery(sku.attr, {
    type,
    productId: () => kind && storeInfo.value[kind.storesKey],
    keepsStore: true,
  })

  async function getActivityDetail() {
    if (!kind) throw '缺少参数'
    const reply = recordOf(await kind.load(id, time_id))
    if (!recordOrNull(reply.storeInfo)) throw SYSTEM_ERROR
    return reply
  }

  useResource(getActivityDetail, {
    onLoaded(reply) {
      sku.load(reply, detail.value && sku.attrValue)
      detail.value = reply
      sku.attr.isType = reply.storeInfo.type
      sku.attr.deliveryType = sortDeliveryTypes(reply.storeInfo.delivery_type)
      preloadPoster(reply.storeInfo.image)
    },
    onError: (rejection) => (detail.value ? toastFailure(rejection) : tipAndLeave(rejection, BACK)),
  })

  return reactive({
    id,
    type,
    kind,
    detail,
    storeInfo,
    sku,
    gallery,
    delivery,
    name: computed(() => String(storeInfo.value.title || storeInfo.value.store_name || '')),
    /** Absent while no SKU is chosen. */
    selectSku: computed(() => sku.productValue[sku.attrValue]),
    /** The product that is collected and bought. */
    ownId: computed(() => (isOwnPage ? id : (storeInfo.value.product_id ?? ''))),
    /** The product as it sells outside the activity, to which reviews and questions belong. */
    productId: computed(() => storeInfo.value.product_id ?? (isOwnPage ? id : '')),
  })
}

export type Activity = ReturnType<typeof useActivity>
