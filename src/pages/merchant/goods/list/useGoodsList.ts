/*
 * Keeps the state of a goods list that is filtered by tab and keyword, loaded in pages and ticked
 * for batch work. The tab and the keyword go into the query of each request. Switching tabs and
 * changing what is shown both end in `init`, which clears the way for new rows and starts the list
 * over.
 */
import { computed, ref } from 'vue'
import type { Id } from '@/api/client/types'
import { useBatchSelection } from '@/features/staff/batch/useBatchSelection'
import type { StaffMode } from '@/features/staff/useStaffMode'
import { usePagedList } from '@/composables/usePagedList'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'

export const ON_SALE = '1'
export const IN_WAREHOUSE = '2'

export const GOODS_TABS = [
  { label: '全部', value: '' },
  { label: '出售中', value: ON_SALE },
  { label: '仓库中', value: IN_WAREHOUSE },
  { label: '已售罄', value: '4' },
  { label: '库存警告', value: '5' },
]

export function useGoodsList(mode: StaffMode) {
  const type = ref(usePageQuery().text('type'))
  const keyword = ref('')

  const goodsList = usePagedList((query) => mode.calls.getProductList(query), {
    limit: 20,
    // A function, so that a request takes the tab and keyword of its own moment, not those of the
    // set-up.
    query: () => ({ store_name: keyword.value, type: type.value }),
    rows: (data) => data.list,
    silent: true,
  })
  const selection = useBatchSelection(
    () => goodsList.rows,
    (goods) => goods.id,
  )

  function init() {
    selection.forgetRows()
    return goodsList.reset()
  }

  /** A `type` from the link that no tab has is still sent, under the first tab. */
  const current = computed(() => (GOODS_TABS.some(({ value }) => value === type.value) ? type.value : ''))

  function chooseTab(value: string) {
    // Compared with `type`, not with `current`: if the link brought an unknown "9", the first tab
    // looks chosen, yet choosing it still switches to "".
    if (value === type.value) return
    type.value = value
    void init()
  }

  const setShow = useWrite(
    async (id: Id | Id[], is_show: 0 | 1) => {
      const { msg } = await mode.calls.setProductShow({ id, is_show })
      void Tips(msg)
      // Not awaited, so the write is over before the new rows are in. The whole list is loaded
      // again, since a product may no longer belong under the open tab.
      void init()
    },
    { needs: goodsList, record: (id) => `goods/${id}` },
  )

  return { current, keyword, goodsList, selection, init, chooseTab, setShow }
}
