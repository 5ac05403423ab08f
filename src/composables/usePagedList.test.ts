import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { toast } from '@/platform/feedback/state'
import { usePagedList } from './usePagedList'

/** A list whose requests the test answers by hand. */
function manualList() {
  const asked: { page: number; answer(rows: unknown): Promise<unknown>; fail(): Promise<unknown> }[] = []
  const list = usePagedList<string>(
    ({ page }) =>
      new Promise((resolve, reject) =>
        asked.push({
          page,
          answer: (rows) => (resolve({ data: rows as string[] }), flushPromises()),
          fail: () => (reject('服务繁忙'), flushPromises()),
        }),
      ),
    { limit: 2 },
  )
  return { list, asked }
}

test('pages one request at a time, repeats a failed page, and ends on a short one', async () => {
  const { list, asked } = manualList()
  void list.loadMore()
  await asked[0]!.answer(['a', 'b'])
  void list.loadMore()
  await asked[1]!.fail()
  expect([list.loading, toast.value?.title]).toEqual([false, '服务繁忙'])
  void list.loadMore()
  await asked[2]!.answer(['c'])
  void list.loadMore()
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2])
  expect(list).toMatchObject({ rows: ['a', 'b', 'c'], finished: true, failure: '' })
})

test('a null row is left out, and does not end the list', async () => {
  const { list, asked } = manualList()
  await asked[0]!.answer([null, 'a'])
  expect(list).toMatchObject({ rows: ['a'], finished: false })
})

test('a reset loads at once and drops the reply in flight', async () => {
  const { list, asked } = manualList()
  void list.reset()
  await asked[0]!.answer(['old', 'old'])
  expect(list).toMatchObject({ rows: [], loading: true })
  await asked[1]!.answer(['new'])
  expect(list).toMatchObject({ rows: ['new'], loading: false })
})

test('a reload keeps the rows until page 1 is back, and a reply without rows is an empty list', async () => {
  const { list, asked } = manualList()
  await asked[0]!.answer(['a', 'b'])
  void list.reload()
  expect(list.rows).toEqual(['a', 'b'])
  await asked[1]!.answer(null)
  expect(list.empty).toBe(true)
})

test('a counted list ends at its count, even on a full page', async () => {
  const list = usePagedList(async () => ({ data: { list: ['a', 'b'], count: '4' } }), {
    limit: 2,
    rows: (data) => data.list,
    count: (data) => data.count,
  })
  await flushPromises()
  expect(list.finished).toBe(false)
  await list.loadMore()
  expect(list.finished).toBe(true)
})
