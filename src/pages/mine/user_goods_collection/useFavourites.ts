/*
 * Shows the user's favourites on two tabs, goods and recipes, through one paged list, one
 * selection and one removal. Each tab brings its own load and remove, and withRows gives both
 * replies the same shape: a count and rows with a `cid`. Switching tabs, returning to the page and
 * removing favourites all end in startOver, which forgets the selected rows before it resets the
 * list.
 */
import { computed, ref, watch } from 'vue'
import { delCollect } from '@/api/account/collect'
import {
  deleteFavouriteRecipes,
  getFavouriteGoods,
  getFavouriteRecipes,
  type FavouriteGoods,
  type FavouriteRecipe,
} from '@/api/account/personalLists'
import { recordOrNull } from '@/api/client/reply'
import type { Counted, Id, Paging } from '@/api/client/types'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { useSelection } from '@/composables/useSelection'
import { useWrite } from '@/composables/useWrite'
import { onPageReturn } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { listOf, toNumber } from '@/utils/values'

/** `cid` is the id by which a favourite is selected and removed. */
export type Favourite = { cid: Id } & ({ goods: FavouriteGoods } | { recipe: FavouriteRecipe })

const withRows = <Row extends object>(data: Counted<Row> | null, toFavourite: (row: Row) => Favourite) => {
  const list = listOf(data?.list).map((row) => {
    // A row for which recordOrNull gives null stays in the list as null and never reaches
    // toFavourite, which reads its fields.
    const record = recordOrNull(row)
    return record && toFavourite(record)
  })
  return { data: { count: toNumber(data?.count), list } }
}

const GOODS_TAB = {
  label: '商品',
  value: 0,
  unit: '件商品',
  load: async (paging: Paging) =>
    withRows((await getFavouriteGoods(paging)).data, (goods) => ({ cid: goods.id, goods })),
  remove: (ids: Id[]) => delCollect(ids),
}

const RECIPE_TAB = {
  label: '菜谱',
  value: 1,
  unit: '道菜谱',
  load: async (paging: Paging) =>
    withRows((await getFavouriteRecipes(paging)).data, (recipe) => ({ cid: recipe.recipe_id, recipe })),
  remove: deleteFavouriteRecipes,
}

export const navList = [GOODS_TAB, RECIPE_TAB]

export function useFavourites() {
  // Only `active=1` in the query opens the recipes; any other value, or none, opens the goods.
  const active = ref(usePageQuery().number('active') === 1 ? 1 : 0)
  const tab = computed(() => navList[active.value] ?? GOODS_TAB)
  const count = ref(0)

  const favourites = usePagedList((paging) => tab.value.load(paging), {
    limit: 20,
    silent: true,
    rows: (data) => data.list,
    key: (row) => row.cid,
    // The count is the total the reply states, not the number of rows loaded so far.
    onPage: (data) => (count.value = data.count),
  })

  const selection = useSelection(
    () => favourites.rows,
    (row) => row.cid,
  )

  function startOver() {
    // A selection made on one tab means nothing to the other, whose remove takes ids of a
    // different kind.
    selection.forgetRows()
    return favourites.reset()
  }
  watch(active, startOver)
  onPageReturn(startOver)

  const remove = useWrite(
    async () => {
      const ids = selection.selected().map((row) => row.cid)
      if (!ids.length) return Tips(`请选择要取消收藏的${tab.value.label}`)
      // A rejected removal ends the write here, so the rows and the selection stay as they were.
      // The tab is read again for the request, after the ids have been collected.
      Tips((await tab.value.remove(ids)).msg)
      await startOver()
    },
    { record: 'favourites', needs: favourites },
  )

  return { active, tab, favourites, count, selection, remove }
}
