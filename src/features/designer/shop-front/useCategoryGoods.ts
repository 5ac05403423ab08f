import { computed, reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getProductList } from '@/api/goods'
import { getCategoryList, type CategoryNode } from '@/api/goods/category'
import { useLatest } from '@/composables/useLatest'
import { usePagedList } from '@/composables/usePagedList'
import { sameId } from '@/utils/values'

/** The goods that a category tab shows in place of the blocks. */
export function useCategoryGoods() {
  const latest = useLatest()
  const category = ref<CategoryNode>()
  const chips = computed(() => recordsOf(category.value?.children))
  const chipIndex = ref(0)
  let tree: CategoryNode[] = []

  const goods = usePagedList(
    (paging) => {
      const [cid, sid] = [category.value?.id, chips.value[chipIndex.value]?.id ?? '']
      return getProductList({ sid, keyword: '', priceOrder: '', salesOrder: '', news: 0, ...paging, cid })
    },
    { limit: 10, immediate: false, silent: true },
  )

  async function loadTree() {
    if (!tree.length) tree = recordsOf((await getCategoryList()).data)
  }

  /** An unknown category leaves the chosen one as it is. Rejects when the tree cannot be had. */
  function open(id: Id) {
    chipIndex.value = 0
    goods.clear()
    return latest.run(loadTree(), () => {
      category.value = tree.find((node) => sameId(node.id, id)) ?? category.value
      if (category.value) void goods.reset()
    })
  }

  function chooseChip(index: number) {
    if (index === chipIndex.value) return
    chipIndex.value = index
    void goods.reset()
  }

  function close() {
    latest.cancel()
    category.value = undefined
    goods.clear()
  }

  return reactive({ chips, chipIndex, goods, open, chooseChip, close })
}

export type CategoryGoods = ReturnType<typeof useCategoryGoods>
