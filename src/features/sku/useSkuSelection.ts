import { computed, reactive, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { SkuMap, SkuValue } from '@/api/goods'
import { Tips } from '@/services/tips'
import { listOf, toNumber, type Numeric } from '@/utils/values'
import { firstInStock, readRows, readSkus, soldOutToo, type DefaultRule } from './skuRules'
import type { AttrPopupState, AttrTap, SelectedSku, SkuData, SkuProduct } from './types'

export interface SkuSelectionOptions {
  /** The SKU to start with; see `skuRules`. Default: the first in stock. */
  defaultRule?: DefaultRule
  /** Which SKUs a tap may choose; see `skuRules`. Default: sold-out ones too. */
  accepts?: (sku: SkuValue) => boolean
  /** A tap on any other combination leaves nothing chosen (the default), or is undone. */
  refusedTap?: 'clears' | 'undone'
  /** A product without attribute rows is sold as its SKU under the empty key, if any (the default), or as itself. */
  withoutRows?: 'sku' | 'product'
  /** The least quantity; never below 1. */
  minimum?: MaybeRefOrGetter<Numeric | undefined>
  /** Plus stops at the stock with a toast (the default), stops there silently, or never stops. */
  plusBound?: 'toast' | 'silent' | 'none'
  /** The toast for a typed quantity below the minimum; by default none. */
  belowMinimumText?: string
  /** Copied into `productSelect` besides picture, prices, stock and the service fields. */
  extraFields?: MaybeRefOrGetter<readonly ('integral' | 'quota')[]>
  /** After every choice, the default one included, with the SKU under the key even when it was refused. */
  onChoose?: (sku: SkuValue | undefined, cause: 'default' | 'tap' | 'position') => unknown
}

const nothing = (): SelectedSku => ({ stock: 0, unique: '', cart_num: 0 })

/**
 * The choice of a SKU and a quantity, for every screen that sells. Hand it a product with `load`
 * and draw it with `<ProductWindow v-bind="sku.popup" />`.
 */
export function useSkuSelection(options: SkuSelectionOptions = {}) {
  const { defaultRule = firstInStock, accepts = soldOutToo, plusBound = 'toast', onChoose } = options
  const attr = reactive<AttrPopupState>({ cartAttr: false, productAttr: [], productSelect: nothing() })
  const storeInfo = ref<SkuProduct>({})
  const productValue = ref<SkuMap>({})
  /** The key of the chosen SKU; empty when there is none. */
  const attrValue = ref('')

  const skuArr = computed(() => Object.values(productValue.value))
  const minimum = computed(() => Math.max(1, toNumber(toValue(options.minimum))))
  /** The product has attribute rows, and their values name no SKU that can be bought. */
  const unchosen = computed(() => attr.productAttr.length > 0 && !productValue.value[attrValue.value])

  function select(key: string, source: Partial<SkuValue> | SkuProduct, values: Partial<SelectedSku>) {
    const { image, price, ot_price, vip_price, stock, unique } = source
    attrValue.value = key
    attr.productSelect = {
      image,
      price,
      ot_price,
      vip_price,
      stock: toNumber(stock),
      unique: unique ?? '',
      ...Object.fromEntries(listOf(toValue(options.extraFields)).map((field) => [field, source[field]])),
      pay_price: attr.productSelect.pay_price,
      cart_num: minimum.value,
      ...values,
    }
  }

  function takeSku(key: string, sku: SkuValue) {
    const { write_times, write_valid, write_days } = sku
    const section_time = listOf(sku.section_time).join(' ~ ')
    select(key, sku, { write_times, write_valid, write_days, section_time })
  }

  /** Takes the SKU as it is, without asking `accepts`. */
  function take(key: string | undefined) {
    const values = key?.split(',') ?? []
    attr.productAttr.forEach((row, position) => (row.index = values[position]))
    const hasRows = attr.productAttr.length > 0
    const usedKey = hasRows ? key : options.withoutRows === 'product' ? undefined : ''
    const sku = usedKey === undefined ? undefined : productValue.value[usedKey]
    if (sku) takeSku(usedKey ?? '', sku)
    else select('', storeInfo.value, hasRows ? nothing() : {})
    return sku
  }

  /** Chooses the default SKU, or the one under `keep` while that has stock. The quantity stays with it. */
  function DefaultSelect(keep?: string) {
    const { cart_num } = attr.productSelect
    const kept = keep !== undefined && toNumber(productValue.value[keep]?.stock) > 0
    const sku = take(kept ? keep : defaultRule(productValue.value))
    if (keep === attrValue.value && !unchosen.value)
      attr.productSelect.cart_num = Math.max(cart_num, minimum.value)
    onChoose?.(sku, 'default')
  }

  /** Takes a product and chooses its default SKU. `attr.deliveryType` and `attr.isType` are the host's to set. */
  function load(data: SkuData, keep?: string) {
    attr.productAttr = readRows(data.productAttr)
    storeInfo.value = recordOrNull(data.storeInfo) ?? {}
    productValue.value = readSkus(data.productValue)
    DefaultSelect(keep)
  }

  function clear() {
    attr.productAttr = []
    attr.productSelect = nothing()
    storeInfo.value = {}
    productValue.value = {}
    attrValue.value = ''
  }

  function attrVal({ indexw, indexn }: AttrTap) {
    const row = attr.productAttr[indexw]
    if (row) row.index = row.attr_values[indexn]
  }

  function ChangeAttr(key: string) {
    const sku = productValue.value[key]
    if (sku && accepts(sku)) takeSku(key, sku)
    else if (options.refusedTap === 'undone') return void take(attrValue.value)
    else select('', storeInfo.value, nothing())
    onChoose?.(sku, 'tap')
  }

  /** Chooses the SKU at a position of `skuArr`, for the picture strip and the viewer. */
  function changeSwitch(position: number) {
    const key = Object.keys(productValue.value)[position]
    if (key === undefined) return
    const sku = take(key)
    onChoose?.(sku, 'position')
  }

  function ChangeCartNum(plus: boolean) {
    if (unchosen.value) return
    const chosen = attr.productSelect
    if (!plus) chosen.cart_num = Math.max(chosen.cart_num - 1, minimum.value)
    else if (plusBound === 'none' || chosen.cart_num < chosen.stock) chosen.cart_num++
    else {
      chosen.cart_num = Math.max(chosen.stock, 1)
      if (plusBound === 'toast') void Tips('该产品没有更多库存了')
    }
  }

  /** A typed quantity may pass the stock; the server decides on it. */
  function iptCartNum(typed: Numeric) {
    const quantity = Math.floor(toNumber(typed))
    if (options.belowMinimumText && typed !== '' && quantity < minimum.value) {
      void Tips(options.belowMinimumText)
    }
    attr.productSelect.cart_num = Math.max(quantity, minimum.value)
  }

  const show = () => void (attr.cartAttr = true)
  const close = () => void (attr.cartAttr = false)

  /** The properties and handlers that tie a `ProductWindow` to this selection. */
  const popup = computed(() => ({
    attr,
    storeInfo: storeInfo.value,
    minBuyNum: minimum.value,
    onMyevent: close,
    onAttrVal: attrVal,
    onChangeAttr: ChangeAttr,
    onChangeCartNum: ChangeCartNum,
    onIptCartNum: iptCartNum,
  }))

  return reactive({
    attr,
    storeInfo,
    productValue,
    attrValue,
    skuArr,
    minimum,
    unchosen,
    popup,
    load,
    clear,
    show,
    close,
    DefaultSelect,
    attrVal,
    ChangeAttr,
    changeSwitch,
    ChangeCartNum,
    iptCartNum,
  })
}

export type SkuSelection = ReturnType<typeof useSkuSelection>
