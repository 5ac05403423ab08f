import { computed, reactive, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { BundleItem, BundleOffer } from '@/api/goods'
import { anySku, cheapestInStock, keyAfterTap } from '@/features/sku/skuRules'
import type { AttrTap } from '@/features/sku/types'
import { useSkuSelection } from '@/features/sku/useSkuSelection'
import { Tips } from '@/services/tips'
import { sumMoney } from '@/utils/money'
import { listOf, toNumber } from '@/utils/values'

function prepareItem({ productAttr, productValue, ...item }: BundleItem, ticked: boolean) {
  const skus = recordOrNull(productValue) ?? {}
  const onlySku = listOf(productAttr).length ? undefined : (skus[''] ?? Object.values(skus)[0])
  const sku = useSkuSelection({ defaultRule: cheapestInStock, accepts: anySku, refusedTap: 'undone' })
  sku.load({ productAttr, productValue: onlySku ? { '': onlySku } : skus })

  return reactive({
    ...item,
    select: ref(ticked),
    /** The values are offered as texts, even where they have pictures. */
    rows: computed(() => sku.attr.productAttr.map((row) => ({ ...row, is_pic: 0 }))),
    /** The chosen SKU. */
    productSelect: computed(() => sku.attr.productSelect),
    suk: computed(() => sku.productValue[sku.attrValue]?.suk || '默认'),
    /** A combination without a SKU is ignored. */
    choose(tap: AttrTap) {
      const key = keyAfterTap(sku.attr.productAttr, tap)
      sku.attrVal(tap)
      sku.ChangeAttr(key)
    },
  })
}

/** A bundle with the shopper's ticks and SKUs, and what they come to. */
export function prepareBundle({ products, ...offer }: BundleOffer) {
  const isFixed = !toNumber(offer.type)
  const items = recordsOf(products).map((item, index) => prepareItem(item, isFixed || index === 0))
  const ticked = computed(() => items.filter((item) => item.select))

  function checkPro(index: number) {
    const item = items[index]
    if (isFixed) void Tips('本套餐为固定套餐,不可更改')
    else if (index === 0) void Tips('套餐主商品不可取消')
    else if (item) item.select = !item.select
  }

  return reactive({
    ...offer,
    items,
    checkPro,
    totalNum: computed(() => ticked.value.length),
    totalPrice: computed(() => sumMoney(ticked.value.map((item) => item.productSelect.price))),
    discountInfos: computed(() =>
      ticked.value.map(({ id, productSelect, product_id }) => ({
        id,
        unique: productSelect.unique,
        product_id,
      })),
    ),
  })
}

export type Bundle = ReturnType<typeof prepareBundle>
export type ChosenItem = Bundle['items'][number]
