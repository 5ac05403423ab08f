import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { NO_AUTH, READS, request } from '@/api/client/request'
import type { Paging } from '@/api/client/types'
import { toast } from '@/platform/feedback/state'
import { announceLateWrite } from './lateWrites'
import { usePagedList } from './usePagedList'
import { useResource } from './useResource'

vi.mock('@/platform/network', () => ({ sendHttp: async () => '{"status":200}' }))

/** A list whose requests the test answers by hand. */
function manualList(options?: { silent: boolean }) {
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
    { limit: 2, ...options },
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

/** Pages of two out of a list that the test changes. */
function liveList(ids: number[], { counts = false } = {}) {
  const stored = ids.map((id) => ({ id }))
  const asked: number[] = []
  const list = usePagedList(
    async ({ page }) => {
      asked.push(page)
      const served = stored.slice(page * 2 - 2, page * 2).map((row) => ({ ...row }))
      return { data: { list: served, count: stored.length } }
    },
    { limit: 2, rows: (data) => data.list, count: counts ? (data) => data.count : undefined },
  )
  return { list, stored, asked, shown: () => list.rows.map(({ id }) => id) }
}

test('rows that a write has taken off the list hide none of the later ones', async () => {
  const { list, stored, asked, shown } = liveList([1, 2, 3, 4, 5, 6, 7])
  await flushPromises()
  await request.post('price', {}, { ...NO_AUTH, ...READS })
  await list.loadMore()
  stored.splice(0, 3)
  await request.post('ship', {}, NO_AUTH)
  await list.loadMore()
  expect(shown()).toEqual([1, 2, 3, 4, 5, 6, 7])
  expect(asked).toEqual([1, 2, 3, 2, 1])
})

test('a total that has shrunk tells of rows that others took off, and a row that joins comes once', async () => {
  const { list, stored, shown } = liveList([1, 2, 3, 4, 5, 6], { counts: true })
  await flushPromises()
  stored.shift()
  await list.loadMore()
  expect(shown()).toEqual([1, 2, 3, 4, 5])
  stored.unshift({ id: 9 })
  await list.loadMore()
  expect(shown()).toEqual([1, 2, 3, 4, 5, 6])
})

test('a row that was changed here outlasts an older copy of its page', async () => {
  const { list, stored, shown } = liveList([1, 2, 3, 4, 5])
  await flushPromises()
  await request.post('like', {}, NO_AUTH)
  const next = list.loadMore()
  Object.assign(list.rows[1]!, { isLiked: true })
  await next
  expect(shown()).toEqual([1, 2, 3, 4])
  expect(list.rows[1]).toMatchObject({ isLiked: true })

  stored.unshift({ id: 9 })
  await list.refreshFirstPage()
  expect(shown(), 'a new row pushes another off page 1, but not out of the list').toEqual([9, 1, 2, 3, 4])
})

test('news that can’t be had leaves ready rows ready, but not those that may be outdated', async () => {
  const { list, asked } = manualList()
  await asked[0]!.answer(['a', 'b'])
  void list.refresh()
  expect(list.ready).toBe(false)
  await asked[1]!.fail()
  expect(list).toMatchObject({ rows: ['a', 'b'], ready: true, failure: '' })

  void list.refresh()
  void list.loadMore()
  await asked[2]!.fail()
  expect(asked[3]?.page, 'reached meanwhile').toBe(2)
  await asked[3]!.answer(['c', 'd'])
  expect(list.rows).toEqual(['a', 'b', 'c', 'd'])

  void list.renew()
  await asked[4]!.fail()
  void list.refresh()
  await asked[6]!.fail()
  expect(list.ready).toBe(false)
})

test('news that comes to nothing does not hide that the first load is missing', async () => {
  const load = vi.fn(() => new Promise(() => {}))
  const order = useResource(load, { silent: true })
  load.mockRejectedValueOnce('服务繁忙')
  await order.refresh()
  expect(order).toMatchObject({ ready: false, failure: '服务繁忙' })
})

test('the next page follows a list that is loaded anew when its end is reached', async () => {
  const { list, asked } = manualList()
  await asked[0]!.answer(['a', 'b'])
  void list.reload()
  void list.loadMore()
  await asked[1]!.answer(['a', 'b'])
  expect(asked[2]?.page, 'reached meanwhile').toBe(2)
  void list.renew()
  await asked[3]!.answer(['a', 'b'])
  expect(asked[4]?.page, 'reached before').toBe(2)
  await asked[4]!.answer(['c', 'd'])
  void list.reload()
  await asked[5]!.answer(['a', 'b'])
  expect([list.rows, asked.length]).toEqual([['a', 'b'], 6])
})

test('after a write elsewhere, all that has been read is renewed in its place', async () => {
  const { list, stored, asked, shown } = liveList([1, 2, 3, 4, 5])
  await flushPromises()
  await list.loadMore()
  stored.splice(1, 1)
  announceLateWrite()
  await nextTick()
  expect([shown(), list.ready]).toEqual([[1, 2, 3, 4], false])
  await flushPromises()
  expect([shown(), list.ready, asked]).toEqual([[1, 3, 4, 5], true, [1, 2, 1, 2]])

  announceLateWrite()
  await nextTick()
  await list.reset()
  expect(list.ready).toBe(true)
})

test('a renewal that was asked for tells why it failed, also in a silent list', async () => {
  const { list, asked } = manualList({ silent: true })
  await asked[0]!.answer(['a', 'b'])
  toast.value = undefined
  announceLateWrite()
  await nextTick()
  await asked[1]!.fail()
  expect(toast.value).toBeUndefined()
  void list.renew(true)
  await asked[2]!.fail()
  expect(toast.value).toMatchObject({ title: '服务繁忙' })
  expect(list).toMatchObject({ rows: ['a', 'b'], ready: false })
})

test('a first load that was still out when a write elsewhere ended is made again', async () => {
  const { list, asked } = manualList()
  const load = vi.fn(async () => '已发货')
  load.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 0, '待发货')))
  const order = useResource(load)
  await request.post('ship', {}, NO_AUTH)
  announceLateWrite()
  await nextTick()
  await asked[0]!.answer(['old'])
  await asked[1]?.answer(['new'])
  expect([list.rows, order.data]).toEqual([['new'], '已发货'])

  void list.reset()
  announceLateWrite()
  await nextTick()
  expect(asked, 'one sent since then stands').toHaveLength(3)
})

test('the later pages keep to what page 1 was asked for', async () => {
  const keyword = ref('茶')
  const asked: unknown[] = []
  const list = usePagedList(
    async ({ page, search }: Paging & { search: string }) => (
      asked.push([page, search]),
      { data: ['a', 'b'] }
    ),
    { limit: 2, query: () => ({ search: keyword.value }) },
  )
  await flushPromises()
  keyword.value = '茶叶'
  await list.loadMore()
  await list.reset()
  expect(asked).toEqual([
    [1, '茶'],
    [2, '茶'],
    [1, '茶叶'],
  ])
})
