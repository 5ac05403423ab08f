import { computed, watch } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Id, Numeric, OrEmpty } from '@/api/client/types'
import type { StaffCalls } from '@/api/staff'
import type { Prerequisite } from '@/composables/useAction'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { useEditedSpecs } from '../editedSpecs'
import type { SpecDraft } from '../specRules'

/** What a price or stock drawer is given: a product with its one spec, or with `spec_type` a batch of specs. */
export interface EditedGoods {
  id: Id
  spec_type: Numeric
  product_type?: Numeric
  attr_value?: OrEmpty<SpecDraft>
}

export interface SpecDrawer {
  visible: boolean
  goodsInfo: EditedGoods
  needs?: Prerequisite
}

/**
 * A copy of the spec, taken anew at each opening; absent when the goods have none. The goods may have been out of
 * date by then, so it follows them, but for what was typed. `saving` is for its write.
 */
export function useSpecDraft(props: SpecDrawer, calls: () => StaffCalls) {
  /** What is shown by now, perhaps another product, as far as the server tells of it. */
  async function readSpecs(): Promise<SpecDraft[]> {
    // The server may refuse to tell of goods with one spec. Then the save goes by what the list has shown.
    const { status, data } = await calls().getProductAttrs(props.goodsInfo.id, { noVerify: true })
    // A gateway's error is no refusal: it bears no status.
    if (!status) throw SYSTEM_ERROR
    const now = recordsOf(data)
    const shown = specs.data?.stored ?? []
    return shown.map((spec) => now.find(({ unique }) => unique === spec.unique) ?? spec)
  }
  const { specs, attrsList, merge, review } = useEditedSpecs(readSpecs, (spec) => spec, { immediate: false })

  watch(
    [() => props.visible, () => props.goodsInfo.attr_value],
    ([isOpen, listed], [wasOpen]) => {
      if (isOpen) specs.data = merge([recordOrNull(listed) ?? []].flat(), wasOpen ? specs.data : undefined)
      // A look-up that failed, perhaps for another product, would keep the figures away until the first save.
      if (isOpen && !wasOpen && specs.failure) void specs.reload()
    },
    { immediate: true },
  )

  // `review` looks the spec up as well, but unseen. After a save without an answer, its stock must first be shown.
  const saving = { needs: [specs, props.needs ?? []].flat(), record: () => `goods/${props.goodsInfo.id}` }
  return { spec: computed(() => attrsList.value[0]), review, saving }
}
