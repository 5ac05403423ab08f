/*
 * Serves the goods pages of both workbenches: listing, showing and hiding, batch changes and the
 * editing of specs. Each handler first settles who is calling through `staffOf`, and handlers that
 * name goods then pass through `askedGoods`, which limits them to that person's goods. Changes are
 * made in place on the shared products, so the next listing shows them.
 */
import type { StaffCalls } from '@/api/staff'
import type { BatchChange, SpecsChange } from '@/api/staff/goods'
import type { StaffSide } from '@/api/staff/mode'
import type { Product } from '../../catalogue/goods/product'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import { EITHER_SIDE, onBothSides, staffOf } from '../guard'
import { isLowOnStock, isSoldOut, productsFor } from '../scope'
import type { Staff } from '../state'
import { fileUnder, goodsRecord, specRecord } from './records'
import { LABEL_GROUPS, PLATFORM_CATEGORIES, STORE_CATEGORIES } from './seed'
import { changePrices, changeRange, changeStock } from './specChanges'

/**
 * A type without an entry here, such as 3 or an empty one, falls back to `Boolean` in `listGoods`
 * and lets every product through.
 */
const TABS: Record<string, (product: Product) => unknown> = {
  1: (product) => product.is_show,
  2: (product) => !product.is_show,
  4: isSoldOut,
  5: isLowOnStock,
}

/** The goods that a call names. Refuses any that are not the staff member's. */
function askedGoods(call: Call, staff: Staff, key: string): [Product, ...Product[]] {
  const theirs = productsFor(call.shop, staff)
  // All ids are looked up before anything is returned, so callers can change the goods one by one
  // without stopping halfway. An empty list is refused, which is why the result has at least one
  // product.
  const [first, ...others] = call
    .ids(key)
    .map((id) => theirs.find((one) => one.id === id) ?? refuse('商品不存在'))
  return [first ?? refuse('请选择商品'), ...others]
}

function listGoods(call: Call, staff: Staff) {
  const keyword = call.text('store_name').trim()
  const goods = productsFor(call.shop, staff)
    .filter(TABS[call.text('type')] ?? Boolean)
    .filter(({ id, store_name }) => store_name.includes(keyword) || String(id) === keyword)
  // `publish` gives a product its `content` and adds it at the end, so reversing puts the latest
  // first. Goods A, B, C, D, of which C and D have content, are listed as D, C, A, B.
  const justPublished = goods.filter((product) => product.content).reverse()
  const ordered = [...justPublished, ...goods.filter((product) => !product.content)]
  return { count: goods.length, list: call.page(ordered).map((product) => goodsRecord(call.shop, product)) }
}

/** An empty list of categories leaves that kind as it is. */
function batchProcess(call: Call, side: StaffSide) {
  const change = call.input<BatchChange>()
  const staff = staffOf(call, side, `mall-admin-product-edit-${change.type === 1 ? 'category' : 'label'}`)
  for (const product of askedGoods(call, staff, 'ids')) {
    // Labels are replaced as a whole, so an empty list removes them all.
    if (change.type === 2) product.label_ids = change.data.store_label_id.map(Number)
    else {
      const { cate_id, store_cate_id } = change.data
      // A store's copy, which has a `pid`, keeps its platform categories. Its store categories can
      // still change.
      if (cate_id.length && !product.pid) fileUnder(call.shop, product, cate_id.map(Number))
      if (store_cate_id.length) product.store_cate_ids = store_cate_id.map(Number)
    }
  }
  call.msg = '修改成功'
}

/** The administrator's stock changes come by the store's path as well. */
const rolesForSpecs = (side: StaffSide) => (side === 'store' ? EITHER_SIDE : side)

function updateSpecs(call: Call, side: StaffSide) {
  const { type, attr_value } = call.input<SpecsChange>()
  // The first check finds out the caller's role. The second needs it, because a stock change takes
  // a different permission code from a store than from the administrator.
  const staff = staffOf(call, rolesForSpecs(side), 'mall-admin-product')
  const isStoresStock = type === 'stock' && staff.role === 'store'
  staffOf(call, staff.role, `mall-admin-product-${isStoresStock ? 'edit-stock' : 'edit_price_stock'}`)

  const [product] = askedGoods(call, staff, 'id')
  // The path decides here, not the role: an administrator who comes by the store's path can change
  // prices or stock, but not the range.
  const pricing = side === 'admin' ? [changePrices, changeRange, changeStock] : [changePrices]
  const changes = type === 'stock' ? [changeStock] : pricing
  // Every check runs here and every save on the next line. Three entries on the admin path give
  // nine saves, and a refusal at the ninth check leaves the other eight undone.
  const saves = attr_value.flatMap((entry) => changes.map((change) => change(call.shop, product, entry)))
  saves.forEach((save) => save())
  call.msg = '修改成功'
}

export const staffGoodsRoutes = onBothSides((side) => [
  get<StaffCalls['getProductList']>(`${side}/product/admin_list`, (call) =>
    listGoods(call, staffOf(call, side, 'mall-admin-product')),
  ),

  post<StaffCalls['setProductShow']>(`${side}/product/set_show`, (call) => {
    const is_show = call.number('is_show')
    // The goods are settled once, before the loop sets the first flag.
    for (const product of askedGoods(call, staffOf(call, side, 'mall-admin-product-show'), 'id'))
      product.is_show = is_show
    call.msg = is_show ? '上架成功' : '下架成功'
  }),

  get<StaffCalls['getProductCategory']>(`${side}/product/category`, (call) => {
    staffOf(call, side)
    // Any `relation_id` other than 0 gets the same store tree.
    return call.number('relation_id') ? STORE_CATEGORIES : PLATFORM_CATEGORIES
  }),

  get<StaffCalls['getProductLabels']>(`${side}/product/product_label`, (call) => {
    staffOf(call, side)
    return LABEL_GROUPS
  }),

  post<StaffCalls['batchProducts']>(`${side}/product/batch_process`, (call) => batchProcess(call, side)),

  get<StaffCalls['getProductAttrs']>(`${side}/product/get_attr/:id`, (call) => {
    const [product] = askedGoods(call, staffOf(call, rolesForSpecs(side)), 'id')
    return product.skus.map((sku) => specRecord(call.shop, product, sku))
  }),

  post<StaffCalls['updateProductAttrs']>(`${side}/product/update_attrs/:id`, (call) =>
    updateSpecs(call, side),
  ),
])
