/*
 * Lets a store count its stock, keep the count as a draft and finish it. A finished count goes
 * through `bookStock`, which writes the found figures to the SKU and its stock card. A draft
 * changes no stock. Every lookup starts from the caller's own store, so counts and goods of other
 * stores are refused as if they did not exist.
 */
import type * as api from '@/api/staff/inventory'
import { refuse, type Call } from '../../core/call'
import { dateText, now } from '../../core/clock'
import { nextId } from '../../core/lists'
import { get, post } from '../../core/routes'
import { findByBarcode, specsInStore } from '../goods/stockCards'
import { staffOf } from '../guard'
import { countNumber, countRecord, counts, NOT_COUNTED, type Count, type CountLine } from './state'

type Spec = ReturnType<typeof specsInStore>[number]

const storeOf = (call: Call) => staffOf(call, 'store').store_id

const ownCounts = (call: Call) => counts(call.shop).filter(({ store_id }) => store_id === storeOf(call))

const askedCount = (call: Call) =>
  ownCounts(call).find(({ id }) => id === call.number('id')) ?? refuse('盘点单不存在')

const specOf = (call: Call, unique: string): Spec =>
  specsInStore(call.shop, storeOf(call)).find(({ sku }) => sku.unique === unique) ?? refuse('商品不存在')

/**
 * Good stock is read from the SKU and defective stock from its card, both as they are now.
 */
const specRecord = ({ product, sku, card }: Spec): api.InventoryLine => ({
  ...{ product_id: product.id, product_name: product.store_name, unique: sku.unique },
  ...{ image: sku.image, suk: sku.suk, stock: sku.stock, defective_stock: card.defective_stock },
})

/**
 * The range is two moments joined by "-", which works because the dates themselves use slashes.
 * Year first and zero-padded, they sort correctly as text. An empty range lets every count
 * through.
 */
function isInRange({ time }: Count, range: string): boolean {
  const [from = '', to = ''] = range.split('-')
  const moment = dateText(time, 'YYYY/MM/DD HH:mm:ss')
  return !range || (from <= moment && moment <= to)
}

function keptLine(line: api.SavedLine): CountLine {
  // An empty field has to be caught first, since `Number('')` is 0 and would mean that nothing was
  // found on the shelf.
  const found = (quantity: unknown) => (quantity === '' ? NOT_COUNTED : Number(quantity))
  return {
    ...{ unique: line.unique, stock: Number(line.stock), defective_stock: Number(line.defective_stock) },
    ...{ count_stock: found(line.count_stock), count_defective_stock: found(line.count_defective_stock) },
  }
}

/** What was found becomes the book stock. */
function bookStock(call: Call, lines: CountLine[]) {
  // Good and defective stock are booked separately, so a figure that was not counted leaves its
  // book stock alone.
  for (const { unique, count_stock, count_defective_stock } of lines) {
    const { sku, card } = specOf(call, unique)
    if (count_stock !== NOT_COUNTED) sku.stock = count_stock
    if (count_defective_stock !== NOT_COUNTED) card.defective_stock = count_defective_stock
  }
}

export const inventoryRoutes = [
  get<typeof api.getInventoryCounts>('store/inventory/count/list', (call) => {
    const found = ownCounts(call)
      .filter((count) => countNumber(count).includes(call.text('keyword')))
      .filter(({ status }) => ['', String(status)].includes(call.text('status')))
      .filter((count) => isInRange(count, call.text('add_time')))
    return { list: call.page(found).map(countRecord) }
  }),

  get<typeof api.getInventoryCount>('store/inventory/count/info/:id', (call) => {
    const { remark, lines } = askedCount(call)
    // `line` is spread last, so the book figures saved with the count replace today's. Otherwise a
    // finished count would change with each later sale.
    return {
      remark,
      product_detail: lines.map((line) => ({ ...specRecord(specOf(call, line.unique)), ...line })),
    }
  }),

  get<typeof api.getSpecByBarcode>('store/inventory/product/attrInfo', (call) => {
    const spec = findByBarcode(call.shop, storeOf(call), call.text('code'))
    // An unknown code, or an empty one, gives an empty list and no refusal.
    return spec ? specRecord(spec) : []
  }),

  post<typeof api.saveInventoryCount>('store/inventory/count/save/:id', (call) => {
    const { store_id } = staffOf(call, 'store', 'mall-store-inventory-count_add')
    const { status, remark, product_detail } = call.input<api.SavedCount>()
    // An id of 0 starts a new count.
    const draft = call.number('id') ? askedCount(call) : undefined
    // A finished count has already been booked. Booking it again would overwrite whatever happened
    // to the stock since.
    if (draft?.status) refuse('该盘点单已完成，不能修改')

    const all = counts(call.shop)
    const content = { status, remark, lines: product_detail.map(keptLine) }
    // Booking comes before saving, so a line whose SKU is refused keeps the count from being
    // stored as finished.
    if (status) bookStock(call, content.lines)
    // A draft keeps its id, store and time. A new count goes to the front, which keeps the list
    // newest first.
    if (draft) Object.assign(draft, content)
    else all.unshift({ id: nextId(all), store_id, time: now(), ...content })
  }),
]
