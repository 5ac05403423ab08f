import { computed, ref } from 'vue'
import { addCollect } from '@/api/account/collect'
import { deleteVisits, getVisits } from '@/api/account/personalLists'
import { usePagedList } from '@/composables/usePagedList'
import { useSelection } from '@/composables/useSelection'
import { useWrite } from '@/composables/useWrite'
import { onPageReturn } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { listOf, toNumber } from '@/utils/values'

export function useVisits() {
  const count = ref(0)
  const times = ref<string[]>([])

  const visits = usePagedList(getVisits, {
    limit: 21,
    silent: true,
    rows: (data) => data.list,
    onPage(data, page) {
      count.value = toNumber(data.count)
      times.value = [...(page > 1 ? times.value : []), ...listOf(data.time)]
    },
  })

  /** The rows by day. A day that goes on over two pages is one group. */
  const visitList = computed(() =>
    [...new Set([...times.value, ...visits.rows.map((visit) => visit.time_key)])]
      .map((time) => ({ time, picList: visits.rows.filter((visit) => visit.time_key === time) }))
      .filter((day) => day.picList.length),
  )

  const selection = useSelection(
    () => visits.rows,
    (visit) => visit.id,
    { selectsArrivals: true },
  )

  function startOver() {
    selection.forgetRows()
    return visits.reset()
  }
  onPageReturn(startOver)

  const selectedProducts = () => selection.selected().map((visit) => visit.product_id)

  const collect = useWrite(
    async () => {
      const ids = selectedProducts()
      Tips(ids.length ? (await addCollect(ids)).msg : '请选择收藏商品')
    },
    { record: 'favourites', silent: true },
  )

  const remove = useWrite(
    async () => {
      const ids = selectedProducts()
      if (!ids.length) return Tips('请选择删除商品')
      Tips((await deleteVisits(ids)).msg)
      await startOver()
    },
    { needs: visits, silent: true },
  )

  return { visits, visitList, count, selection, collect, remove }
}
