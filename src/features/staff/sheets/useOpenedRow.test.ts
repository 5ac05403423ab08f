/*
 * Drives `useOpenedRow` with a small reactive object as its list. Each change is followed by a
 * tick, because the watchers do not run synchronously.
 */
import { expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { useOpenedRow } from './useOpenedRow'

test('an opened row takes its new figures, and the drawers close when the list comes back without it', async () => {
  const list = reactive({ ready: false, rows: [{ uid: 7, now_money: '500.00' }] })
  const close = vi.fn()
  const opened = useOpenedRow(list, ({ uid }) => uid, close)
  opened.value = list.rows[0]
  Object.assign(list, { ready: true, rows: [{ uid: 7, now_money: '550.00' }] })
  await nextTick()
  expect(opened.value).toMatchObject({ now_money: '550.00' })

  // Not ready and empty means still loading, so the missing row counts as gone only once `ready`
  // is true again.
  Object.assign(list, { ready: false, rows: [] })
  await nextTick()
  expect(close).not.toHaveBeenCalled()
  Object.assign(list, { ready: true, rows: [{ uid: 8 }] })
  await nextTick()
  expect(close).toHaveBeenCalledOnce()
})
