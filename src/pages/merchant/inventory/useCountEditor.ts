import { computed, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import {
  COUNT_STATUS,
  getInventoryCount,
  getSpecByBarcode,
  saveInventoryCount,
  type CountStatus,
} from '@/api/staff/inventory'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { scanCode } from '@/platform/scanner'
import { BACK, Tips, useTipAndLeave } from '@/services/tips'
import { sameId } from '@/utils/values'
import { loadedLine, savedLine, totalsOf, type CountedLine } from './countRules'

/** A new count, or with an id above 0 a draft that is continued. */
export function useCountEditor(id: number) {
  const tipAndLeave = useTipAndLeave()
  const remark = ref('')
  const productList = ref<CountedLine[]>([])
  const totals = computed(() => totalsOf(productList.value))

  const draft = useResource(async () => (id > 0 ? recordOf(await getInventoryCount(id)) : {}), {
    onLoaded(count) {
      remark.value = count.remark ?? ''
      productList.value = recordsOf(count.product_detail).map(loadedLine)
    },
  })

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

  const remove = (line: CountedLine) =>
    (productList.value = productList.value.filter((each) => each !== line))

  const save = useAction(
    async (status: CountStatus) => {
      if (!productList.value.length) return Tips('请添加商品')
      const product_detail = productList.value.map(savedLine)
      await saveInventoryCount(id, { status, remark: remark.value, product_detail })
      await tipAndLeave(status === COUNT_STATUS.draft ? '暂存草稿成功' : '提交盘点单成功', BACK)
    },
    { needs: draft },
  )

  return { draft, remark, productList, totals, scan, remove, save }
}
