import { reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { StaffCalls } from '@/api/staff'
import type { MerchantSpec, SpecsChange } from '@/api/staff/goods'
import { STAFF_PAGES } from '@/features/staff/staffPages'
import { usePageQuery } from '@/composables/usePageQuery'
import { useSelection } from '@/composables/useSelection'
import { Tips, useTipAndLeave } from '@/services/tips'
import { useEditedSpecs } from '../editedSpecs'
import type { SpecDraft } from '../specRules'

/** The specs of the page's product, as rows to edit in place. */
export function useSpecs<Row extends SpecDraft>(calls: StaffCalls, toRow: (spec: MerchantSpec) => Row) {
  const id = usePageQuery().text('id', '0')
  const tipAndLeave = useTipAndLeave()
  const readSpecs = async () => recordsOf((await calls.getProductAttrs(id)).data)
  const { specs, attrsList, review } = useEditedSpecs(readSpecs, toRow)

  /** Saves, and opens a new goods list. */
  async function productSave(change: SpecsChange) {
    const { msg } = await calls.updateProductAttrs(id, change)
    await tipAndLeave(msg, STAFF_PAGES.goods)
    // This page stays under the list, and must not offer the same change again.
    void specs.reset()
  }

  return { id, specs, attrsList, review, productSave }
}

/** Batch mode: the ticked rows take over what its drawer hands back. */
export function useSpecBatch<Row extends MerchantSpec>(rows: () => Row[]) {
  const selection = useSelection(rows, (row) => row.unique)
  const drawerOpen = ref(false)

  function openDrawer() {
    if (selection.selected().length) drawerOpen.value = true
    else void Tips('请选择商品规格')
  }

  function apply(values: Partial<Row>) {
    for (const row of selection.selected()) Object.assign(row, values)
    drawerOpen.value = false
    selection.editing = false
  }

  return { selection, batch: reactive({ drawerOpen, openDrawer, apply }) }
}
