import { computed, reactive } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { getProductAttr } from '@/api/goods'
import type { LotteryPrize, LotteryRecord } from '@/api/marketing/lottery'
import { openCheckout } from '@/features/checkout/checkoutQuery'
import { addPrizeToCart, toastClaimFailure } from '@/features/lottery/prizeClaim'
import { readSkus, sortDeliveryTypes } from '@/features/sku/skuRules'
import type { AttrPopupState } from '@/features/sku/types'
import { useDelivery } from '@/features/sku/useDelivery'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

const NO_SKU = { stock: 0, unique: '', cart_num: 1 }

/** Takes a goods prize through the choice of delivery to the checkout: `<ProductWindow v-bind="popup" />`. */
export function useGoodsClaim() {
  const page = usePage()
  const attr = reactive<AttrPopupState>({ cartAttr: false, productAttr: [], productSelect: NO_SKU })
  const delivery = useDelivery(attr)
  let activeItem: { luckRecordId: number; prize: LotteryPrize } | undefined

  async function showPrize(record: LotteryRecord) {
    const prize = recordOrNull(record.prize)
    if (!prize?.product_id) return
    const product = recordOf(await getProductAttr(prize.product_id, 0, { lottery_record_id: record.id }))
    // Goods without specifications may come without any SKU.
    const [sku, first] = Object.entries(readSkus(product.productValue))[0] ?? ['', product.storeInfo]
    activeItem = { luckRecordId: record.id, prize }
    attr.productSelect = { ...NO_SKU, sku, image: first?.image, stock: toNumber(first?.stock) }
    attr.deliveryType = sortDeliveryTypes(product.storeInfo?.delivery_type)
    attr.cartAttr = true
  }

  function close() {
    activeItem = undefined
    attr.cartAttr = false
  }

  async function checkOut() {
    const item = activeItem
    const choice = await delivery.confirm()
    if (!item || !choice || item !== activeItem) return
    const { luckRecordId, prize } = item
    const route = {
      addressId: choice.addressId || 0,
      store_id: choice.store_id || 0,
      delivery_type: choice.delivery_type,
    }
    const cartId = await addPrizeToCart(prize, luckRecordId, route)
    if (item !== activeItem) return
    close()
    Object.assign(attr, { productSelect: NO_SKU, deliveryType: [] })
    if (page.isOnTop) openCheckout({ new: 1, luckRecordId, cartId, ...route })
  }

  const confirmClaim = useWrite(checkOut, {
    record: () => `prize/${activeItem?.luckRecordId}`,
    onError: toastClaimFailure,
  })
  const popup = computed(() => ({
    attr,
    delivery,
    busy: confirmClaim.busy,
    onMyevent: close,
    onGoCat: confirmClaim,
  }))
  return { claim: useAction(showPrize, { silent: true }), popup }
}
