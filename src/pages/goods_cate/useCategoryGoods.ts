import { recordsOf } from '@/api/client/reply'
import { computed, reactive, ref } from 'vue'
import { getProductList, type SortOrder, type ZoneSource } from '@/api/goods'
import { getCategoryList, type CategoryNode } from '@/api/goods/category'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'

export type SortType = 'default' | 'sales' | 'price'

/** The category tree with the shopper's place in it, and the goods found there. */
export function useCategoryGoods(source: ZoneSource) {
  const zoneSource = ref(source)
  const categoryList = ref<CategoryNode[]>([])
  const navActive = ref(0)
  const tabClick = ref(0)
  const sortType = ref<SortType>('default')
  const sortOrder = ref<SortOrder>('')
  /** 0 until a chip is tapped, although the first chip is lit from the start. */
  let sid = 0
  /** Otherwise the shopper keeps their place when the categories load anew. */
  let startsOver = false

  const category = computed(() => categoryList.value[navActive.value])
  const categoryErList = computed((): CategoryNode[] => {
    const children = recordsOf(category.value?.children)
    return category.value && children.length
      ? [{ id: category.value.id, cate_name: '全部商品' }, ...children]
      : []
  })

  const goods = usePagedList(
    (paging) =>
      getProductList({
        ...paging,
        type: 1,
        cid: category.value?.id ?? 0,
        sid,
        tid: 0,
        ...(zoneSource.value && { source: zoneSource.value }),
        ...(sortType.value === 'sales' && { salesOrder: sortOrder.value }),
        ...(sortType.value === 'price' && { priceOrder: sortOrder.value }),
      }),
    { limit: 10, immediate: false, silent: true },
  )

  const tree = useResource(async () => recordsOf((await getCategoryList()).data), {
    immediate: false,
    silent: true,
    onLoaded(categories) {
      if (!categories.length) return
      categoryList.value = categories
      if (startsOver) chooseCategory(0)
      startsOver = false
    },
  })

  /** Loads the categories, and begins again at the first one. */
  function getAllCategory() {
    startsOver = true
    return tree.reload()
  }

  function chooseCategory(position: number) {
    navActive.value = position
    tabClick.value = sid = 0
    void goods.reset()
  }

  function chooseChip(position: number) {
    tabClick.value = position
    sid = categoryErList.value[position]?.id ?? 0
    void goods.reset()
  }

  function changeSort(type: SortType) {
    const again = type === sortType.value
    if (again && type === 'default') return
    sortOrder.value = type === 'default' ? '' : again && sortOrder.value === 'asc' ? 'desc' : 'asc'
    sortType.value = type
    void goods.reset()
  }

  function leaveZone() {
    zoneSource.value = ''
    void goods.reset()
  }

  const failed = computed(() => Boolean(category.value ? goods.failure : tree.failure))
  const retry = () => (category.value ? goods.reset() : getAllCategory())

  return reactive({
    zoneSource,
    categoryList,
    navActive,
    categoryErList,
    tabClick,
    sortType,
    sortOrder,
    goods,
    failed,
    getAllCategory,
    chooseCategory,
    chooseChip,
    changeSort,
    leaveZone,
    retry,
  })
}

export type Catalogue = ReturnType<typeof useCategoryGoods>
