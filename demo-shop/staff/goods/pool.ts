/*
 * Lets staff choose which of the mall's goods a store shows. Both ways of choosing end in
 * `select`, which sets `is_show` on the store's own copies, and the list reads the same flag back
 * as `is_select`. `poolOf` does the role check for all of these routes, so it has to run before
 * anything is changed.
 */
import type * as api from '@/api/staff/productPool'
import type { Product } from '../../catalogue/goods/product'
import { products, stockOf } from '../../catalogue/goods/state'
import { refuse, type Call } from '../../core/call'
import { get, post, put } from '../../core/routes'
import { EITHER_SIDE, staffOf } from '../guard'

/** The store's versions of the mall's goods; selling one is showing it. The administrator chooses for the first store. */
function poolOf(call: Call): Product[] {
  // A `store_id` of 0 falls back to store 1.
  const storeId = staffOf(call, EITHER_SIDE).store_id || 1
  return products(call.shop).filter(({ pid, relation_id }) => pid && relation_id === storeId)
}

function statOf(pool: Product[]) {
  const on = pool.filter(({ is_show }) => is_show).length
  return { total: pool.length, on, off: pool.length - on }
}

function select(call: Call, ids: number[]) {
  const pool = poolOf(call)
  // The whole list is looked up before the first flag changes, so one unknown id leaves all the
  // goods as they were.
  const chosen = ids.map((id) => pool.find(({ pid }) => pid === id) ?? refuse('商品不在商品池中'))
  for (const product of chosen) product.is_show = call.number('status')
  return statOf(pool)
}

export const poolRoutes = [
  get<typeof api.getPoolProducts>('store/product_select/list', (call) => {
    const pool = poolOf(call)
    // The figures in `select_stat` cover the whole pool, while `count` follows the filters. An
    // empty keyword, a `cate_id` of 0 and an empty `is_select` each let everything through.
    const found = pool
      .filter(({ store_name }) => store_name.includes(call.text('keyword').trim()))
      .filter(({ cate_ids }) => [0, ...cate_ids].includes(call.number('cate_id')))
      .filter(({ is_show }) => ['', String(is_show)].includes(call.text('is_select')))
    return {
      select_stat: statOf(pool),
      count: found.length,
      list: call.page(found).map((product) => {
        const { pid, image, store_name, skus, is_show } = product
        return {
          id: pid,
          image,
          store_name,
          stock: stockOf(product),
          price: skus[0].price,
          is_select: is_show,
        }
      }),
    }
  }),

  put<typeof api.selectPoolProduct>('store/product_select/:id/:status', (call) =>
    select(call, call.ids('id')),
  ),

  post<typeof api.selectPoolProducts>('store/product_select/batch', (call) => select(call, call.ids('ids'))),
]
