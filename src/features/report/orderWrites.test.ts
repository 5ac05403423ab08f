/*
 * Checks that useTarget finds its row by id in whatever list is current.
 */
import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { useTarget } from './orderWrites'

test('a dialog outlasts a reload, but does not open again when an order that had left comes back', async () => {
  const orders = ref([{ id: 7 }])
  const target = useTarget(() => orders.value)
  target.value = orders.value[0]
  // Both changes fall within one tick, so the watcher never sees the row missing.
  orders.value = []
  orders.value = [{ id: 7 }]
  await nextTick()
  expect(target.value).toEqual({ id: 7 })

  orders.value = []
  // Here the watcher runs while the row is gone, and clears the id.
  await nextTick()
  orders.value = [{ id: 7 }]
  expect(target.value).toBeUndefined()
})
