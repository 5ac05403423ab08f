import { computed } from 'vue'
import type { LoadOptions } from '@/composables/loadOptions'
import { useResource, type Resource } from '@/composables/useResource'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'
import { renewed, type SpecDraft } from './specRules'

interface EditedSpecs<Row> {
  /** As the server last gave them. */
  stored: SpecDraft[]
  /** The same, with what was typed. */
  rows: Row[]
}

const keysOf = (specs: SpecDraft[]) => specs.map(({ unique }) => unique).join()

/** What the user should look at before these replace the specs as they were. */
function surpriseIn(before: EditedSpecs<SpecDraft>, { stored, rows }: EditedSpecs<SpecDraft>): string {
  if (keysOf(stored) !== keysOf(before.stored)) return '商品规格已变化，请核对后再保存'
  const hasSold = (spec: SpecDraft, index: number) =>
    toNumber(spec.stock) !== toNumber(before.stored[index]?.stock) && rows[index]?.stock !== spec.stock
  const sold = stored.find(hasSold)
  if (!sold) return ''
  return `${rows.length > 1 ? `${sold.suk}的` : ''}库存已变为${sold.stock}，请核对后再保存`
}

/**
 * Specs while they are edited. Others sell and price them meanwhile, and a save sends every figure. So a later
 * load renews all but what was typed, and `review` asks for one just before the save.
 */
export function useEditedSpecs<Spec extends SpecDraft, Row extends SpecDraft>(
  read: () => Promise<Spec[]>,
  toRow: (spec: Spec) => Row,
  options?: LoadOptions,
) {
  /** The specs as they are by now, with what was typed since `before`. */
  function merge(stored: Spec[], before: EditedSpecs<Row> | undefined): EditedSpecs<Row> {
    const rows = stored.map((spec) => {
      const place = before?.stored.findIndex(({ unique }) => unique === spec.unique) ?? -1
      const [row, old] = [before?.rows[place], before?.stored[place]]
      return row && old ? renewed(row, old, spec) : toRow({ ...spec })
    })
    return { stored, rows }
  }
  const specs: Resource<EditedSpecs<Row>> = useResource(async () => {
    const stored = await read()
    return merge(stored, specs.data)
  }, options)
  const attrsList = computed(() => specs.data?.rows ?? [])

  /** Resolves with whether the rows, brought up to date, may be saved. If not, the user hears why. */
  async function review(problemIn: (rows: Row[]) => string | undefined): Promise<boolean> {
    const before = specs.data
    await specs.reload()
    if (!specs.ready || !before || !specs.data) return false
    // After the user has left, the reply goes unheard, and goods may have been sold since the last one.
    const isUnheard = specs.data === before
    const problem = isUnheard
      ? '修改未保存，请重新操作'
      : surpriseIn(before, specs.data) || problemIn(attrsList.value)
    if (problem) void Tips(problem)
    return !problem
  }

  return { specs, attrsList, merge, review }
}
