import { recordsOf } from '@/api/client/reply'
import { computed, reactive, ref, watch, type Ref } from 'vue'
import type { Id } from '@/api/client/types'
import { getProductList, getSearchFilter } from '@/api/goods'
import { getCategoryList, getLevelCategory } from '@/api/goods/category'
import { useHotProducts } from '@/features/goods/useHotProducts'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { onPullDown } from '@/platform/navigation'
import { sameId } from '@/utils/values'
import { isSet, NEXT_ORDER, whereOf, type SortKey, type Where } from './listQuery'

/** The goods that the page's query matches, with the choices that narrow it. */
export function useGoodsList(store_id: Readonly<Ref<Id>>) {
  const where = reactive(whereOf(usePageQuery().all))
  /** The list was opened on a second-level category, and offers those beside it. */
  const cateSearch = ref(Boolean(parseInt(String(where.sid))))

  const levelCategories = useResource(() => getLevelCategory(where.sid), {
    immediate: cateSearch.value,
    silent: true,
  })
  const goods = usePagedList((paging) => getProductList({ ...paging, store_id: store_id.value }), {
    limit: 8,
    query: () => ({ ...where }),
    silent: true,
  })
  const categories = useResource(getCategoryList, { silent: true })
  const filters = useResource(() => {
    const { keyword, cid, sid, tid, productId, promotions_type } = where
    return getSearchFilter({ keyword, cid, sid, tid, productId, promotions_type, store_id: store_id.value })
  })

  const hot = useHotProducts({ immediate: false, pagesWhen: () => !goods.rows.length })
  watch(
    () => goods.empty,
    (empty) => empty && hot.loadMore(),
  )

  /** Changes the query, and starts again from the first page. */
  function restart(change: Partial<Where> = {}) {
    Object.assign(where, change)
    void goods.reset()
  }

  function searchSubmit(keyword: string) {
    restart({ keyword })
    void filters.reload()
  }
  onPullDown(() => searchSubmit(where.keyword))

  /** The goods of the old keyword stay until the next change of the query. */
  function clearWord() {
    where.keyword = ''
  }

  function cateTap(cid: Id) {
    if (sameId(cid, where.cid) && !isSet(where.sid) && !isSet(where.tid)) return
    cateSearch.value = false
    restart({ cid, sid: 0, tid: 0 })
  }

  const cateCheck = (sid: Id) => restart({ sid })
  const checkSortable = (defaultOrder: number) => restart({ defaultOrder })
  const set_where = (key: SortKey) =>
    restart({ priceOrder: '', salesOrder: '', [key]: NEXT_ORDER[where[key]] })
  const promotionTap = (id: Id) => restart({ promotions_id: sameId(id, where.promotions_id) ? 0 : id })

  return reactive({
    where,
    cateSearch,
    goods,
    hot,
    cateList: computed(() => recordsOf(categories.data?.data)),
    filterCateList: computed(() => recordsOf(levelCategories.data?.data)),
    brandList: computed(() => recordsOf(filters.data?.data?.brand)),
    labelList: computed(() => recordsOf(filters.data?.data?.store_label)),
    promotionList: computed(() => recordsOf(filters.data?.data?.promotions)),
    restart,
    searchSubmit,
    clearWord,
    cateTap,
    cateCheck,
    checkSortable,
    set_where,
    promotionTap,
  })
}

export type GoodsList = ReturnType<typeof useGoodsList>
