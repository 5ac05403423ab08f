import { ref, watch } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { Id, Numeric, OrEmpty } from '@/api/client/types'
import type { SpecDraft } from '../specRules'

/** What a price or stock drawer is given: a product with its one spec, or with `spec_type` a batch of specs. */
export interface EditedGoods {
  id: Id
  spec_type: Numeric
  product_type?: Numeric
  attr_value?: OrEmpty<SpecDraft>
}

/** A copy of the spec, taken anew at each opening; null when the goods have none. */
export function useSpecDraft(props: { visible: boolean; goodsInfo: EditedGoods }) {
  const draft = ref<SpecDraft | null>(null)
  watch(
    () => props.visible,
    (open) => {
      const spec = recordOrNull(props.goodsInfo.attr_value)
      if (open) draft.value = spec && { ...spec }
    },
    { immediate: true },
  )
  return draft
}
