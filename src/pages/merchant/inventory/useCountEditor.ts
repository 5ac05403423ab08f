import { computed } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import {
  COUNT_STATUS,
  getInventoryCount,
  getSpecByBarcode,
  saveInventoryCount,
  type CountStatus,
} from '@/api/staff/inventory'
import { useAction } from '@/composables/useAction'
import { useEditForm } from '@/composables/useEditForm'
import { useWrite } from '@/composables/useWrite'
import { scanCode } from '@/platform/scanner'
import { BACK, hintIfUnanswered, Tips, useTipAndLeave } from '@/services/tips'
import { sameId } from '@/utils/values'
import { loadedLine, savedLine, totalsOf, type CountedLine } from './countRules'

/** A new count, or with an id above 0 a draft that is continued. */
export function useCountEditor(id: number) {
  const tipAndLeave = useTipAndLeave()
  const draft = useEditForm(async () => {
    const { remark, product_detail } = id > 0 ? recordOf(await getInventoryCount(id)) : {}
    return { remark: remark ?? '', productList: recordsOf(product_detail).map(loadedLine) }
  })
  const productList = computed(() => draft.data?.productList ?? [])
  const totals = computed(() => totalsOf(productList.value))

  const scan = useAction(
    async () => {
      // The scanner itself explains a refused camera.
      const code = await scanCode({ barcodesOnly: true, cameraOnly: true }).catch(() => null)
      const spec = code && recordOrNull((await getSpecByBarcode(code.text)).data)
      if (!spec) return
      if (productList.value.some(({ unique }) => sameId(unique, spec.unique))) return Tips('商品已存在')
      productList.value.push({ ...spec, count_stock: null, count_defective_stock: null })
    },
    { needs: draft },
  )

  const remove = (line: CountedLine) => productList.value.splice(productList.value.indexOf(line), 1)

  const save = useWrite(
    async (status: CountStatus) => {
      if (scan.busy) return Tips('正在加载中')
      if (!productList.value.length) return Tips('请添加商品')
      const product_detail = productList.value.map(savedLine)
      await saveInventoryCount(id, { status, remark: draft.data?.remark ?? '', product_detail })
      await tipAndLeave(status === COUNT_STATUS.draft ? '暂存草稿成功' : '提交盘点单成功', BACK)
    },
    { needs: draft, onError: hintIfUnanswered('盘点单可能已保存，请先到盘点列表查看') },
  )

  return { draft, totals, scan, remove, save }
}
