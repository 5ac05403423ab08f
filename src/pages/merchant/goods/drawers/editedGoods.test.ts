/*
 * Checks that `useSpecDraft` merges a replaced goods row into the draft of an open drawer.
 */
import { expect, test } from 'vitest'
import { nextTick, reactive } from 'vue'
import { staffCalls } from '@/api/staff'
import { useSpecDraft } from './editedGoods'

test('a drawer that opened on an outdated row takes over its new figures, but for what was typed', async () => {
  const goods = (price: string, stock: number) => ({
    id: 1,
    spec_type: 0,
    attr_value: { unique: 'a', price, cost: '5.00', stock },
  })
  const props = reactive({ visible: true, goodsInfo: goods('12.00', 3) })
  const { spec } = useSpecDraft(props, () => staffCalls(0))
  spec.value!.cost = '6'
  props.goodsInfo = goods('15.00', 8)
  // The draft is renewed by a watcher, which has not run yet when the assignment returns.
  await nextTick()
  // Only the cost was typed, so 6 outlives the row's 5.00.
  expect(spec.value).toMatchObject({ price: '15.00', cost: '6', stock: 8 })
})
