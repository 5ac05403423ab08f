/*
 * Serves and trims a user's visited products, favourite products and favourite recipes. The first
 * two are stored as product ids and joined to the present product on reading, so price, stock and
 * sale status are current. Counts cover the whole list, while the entries cover one page.
 */
import type * as api from '@/api/account/personalLists'
import { favouritesOf, visitsOf } from '../../catalogue/goods/history'
import { listItem } from '../../catalogue/goods/records'
import { products, stockOf } from '../../catalogue/goods/state'
import { dateText } from '../../core/clock'
import { removeFrom } from '../../core/lists'
import { del, get, post } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { favouriteRecipesOf } from './recipes'

/** These lists keep a product that has been taken off sale. One or none, to be mapped. */
const productsWith = (shop: Shop, id: number) => products(shop).filter((product) => product.id === id)

export const listRoutes = [
  get<typeof api.getVisits>('user/visit_list', (call) => {
    const visits = visitsOf(call.shop, call.uid)
    // Pages the visits before the lookup, and flatMap drops a visit whose product no longer
    // exists.
    const list = call.page(visits).flatMap(({ productId, time }) =>
      productsWith(call.shop, productId).map((product) => ({
        id: 5000 + productId,
        product_id: productId,
        image: product.image,
        product_price: product.skus[0].price,
        stock: stockOf(product),
        is_show: product.is_show,
        time_key: dateText(time, 'MM月DD日'),
      })),
    )
    // The Set keeps the first of each day text in list order, so the headings match the days on
    // this page only.
    return { count: visits.length, list, time: [...new Set(list.map((visit) => visit.time_key))] }
  }),

  del<typeof api.deleteVisits>('user/visit', (call) => {
    // Visits are removed by product id, not by the 5000-based id of a list entry: product 12 is
    // listed as 5012 but deleted with 12.
    removeFrom(visitsOf(call.shop, call.uid), (visit) => call.ids('ids').includes(visit.productId))
    call.msg = '删除成功'
  }),

  get<typeof api.getFavouriteGoods>('collect/user', (call) => {
    const ids = favouritesOf(call.shop, call.uid)
    const list = call
      .page(ids)
      .flatMap((id) => productsWith(call.shop, id))
      .map((product) => ({ ...listItem(product), product_id: product.id, is_show: product.is_show }))
    return { count: ids.length, list }
  }),

  get<typeof api.getFavouriteRecipes>('marketing/recipe/collect_list', (call) => {
    const recipes = favouriteRecipesOf(call.shop, call.uid)
    return { count: recipes.length, list: call.page(recipes) }
  }),

  post<typeof api.deleteFavouriteRecipes>('marketing/recipe/collect_del', (call) => {
    const ids = call.ids('id')
    // Compares as numbers, since includes would not match a text id with a numeric one.
    removeFrom(favouriteRecipesOf(call.shop, call.uid), (recipe) => ids.includes(Number(recipe.recipe_id)))
    call.msg = '取消收藏成功'
  }),
]
