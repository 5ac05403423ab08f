/*
 * Walks the region picker through a small made-up tree and checks what it submits, shows and
 * requests. `openPicker` mounts it already displayed and returns helpers that tap by label and
 * read texts. The mocked `getRegions` answers from `REGIONS`, and single tests override its next
 * reply to make it fail, come back empty or hang. Loaded levels are cached outside the component,
 * so every test starts with an empty cache.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { getRegions, type Region } from '@/api/content/site'
import { regionCache } from '@/composables/useRegionWalk'
import AreaWindow from './AreaWindow.vue'

vi.mock('@/api/content/site', () => ({ getRegions: vi.fn() }))

/**
 * The digits of an id spell its path: 111 lies under 11, that under 1, and top regions get parent
 * 0. The number of digits is the level. An empty `children` says that there may be more below,
 * while leaving it out marks the end of a walk.
 */
const region = (id: number, label: string, children?: []): Region => ({
  id,
  pid: Math.floor(id / 10),
  label,
  level: String(id).length,
  children,
})
const REGIONS = [
  region(1, '浙江', []),
  region(2, '澳门'),
  region(11, '杭州', []),
  region(12, '宁波', []),
  region(111, '西湖', []),
  region(121, '海曙'),
  region(1111, '灵隐', []),
]
const replyFor = (pid: unknown) => ({
  status: 200,
  msg: '',
  data: REGIONS.filter((each) => each.pid === pid),
})

beforeEach(() => {
  // Without this, levels loaded by one test would be missing from the requests counted in the
  // next.
  regionCache.clear()
  vi.mocked(getRegions)
    .mockReset()
    .mockImplementation(async (pid) => replyFor(pid))
})

async function openPicker(cityShow?: number) {
  const picker = mount(AreaWindow, { props: { display: true, cityShow } })
  await flushPromises()
  const texts = (selector: string) => picker.findAll(selector).map((each) => each.text())
  // Looks the labels up again for each tap, since the options change with every level. An unknown
  // label makes the tap throw.
  const tap = async (role: 'option' | 'tab', ...labels: string[]) => {
    for (const label of labels) {
      await picker.findAll(`[role=${role}]`)[texts(`[role=${role}]`).indexOf(label)]!.trigger('click')
      await flushPromises()
    }
  }
  // `pop` takes the newest submission out of the list it gets, so ask once per submission and keep
  // the result.
  const submitted = () => picker.emitted<[Region[]]>('submit')?.pop()?.[0]
  return { picker, texts, tap, submitted }
}

it('walks from province to street, changes the city, and asks for no level twice', async () => {
  const { picker, texts, tap, submitted } = await openPicker()
  await tap('option', '浙江', '杭州', '西湖', '灵隐')
  const address = submitted()!
  expect(address.map(({ id }) => id)).toEqual([1, 11, 111, 1111])
  expect(picker.emitted('changeClose')).toHaveLength(1)

  // Plays the parent's part: it closes the picker and hands the submitted address back before
  // opening it again.
  await picker.setProps({ display: false, address })
  await picker.setProps({ display: true })
  await tap('tab', '杭州')
  expect(texts('[role=option][aria-selected=true]')).toEqual(['杭州'])
  await tap('option', '宁波')
  expect(texts('[role=tab]')).toEqual(['浙江', '宁波', '请选择'])
  await tap('option', '海曙')

  expect(submitted()!.map(({ id }) => id)).toEqual([1, 12, 121])
  // Going back to the cities asks for nothing, so only 12 is added. Neither 海曙, which has no
  // children, nor the street 灵隐 leads to a request.
  expect(vi.mocked(getRegions).mock.calls.flat()).toEqual([0, 1, 11, 111, 12])
})

it('ends at the depth asked for, and forgets an unfinished walk', async () => {
  const { picker, texts, tap, submitted } = await openPicker(1)
  await tap('option', '浙江')
  await picker.setProps({ display: false })
  await picker.setProps({ display: true })
  expect(texts('[role=tab]')).toEqual(['请选择'])
  await tap('option', '浙江', '杭州')
  expect(submitted()).toHaveLength(2)
})

it('takes back a region whose children could not be loaded', async () => {
  const { texts, tap, submitted } = await openPicker()
  await tap('option', '浙江')
  // Set only now, because the override serves the very next request: the provinces and the cities
  // of 浙江 have been answered already.
  vi.mocked(getRegions).mockRejectedValueOnce('请求失败')
  await tap('option', '杭州')
  expect(texts('[role=tab]')).toEqual(['浙江', '请选择'])
  await tap('option', '宁波', '海曙')
  expect(submitted()!.map(({ label }) => label)).toEqual(['浙江', '宁波', '海曙'])
})

it('ends at a region whose next level turns out to be empty', async () => {
  const { tap, submitted } = await openPicker()
  await tap('option', '浙江')
  // 杭州 announces children, but the reply holds none, so the walk has to end there and submit two
  // regions.
  vi.mocked(getRegions).mockResolvedValueOnce({ ...replyFor(11), data: [] })
  await tap('option', '杭州')
  expect(submitted()!.map(({ label }) => label)).toEqual(['浙江', '杭州'])
})

it('ignores regions while a level loads, and drops a level no longer wanted', async () => {
  const { texts, tap, submitted } = await openPicker()
  let answer = () => {}
  // Keeps the cities of 浙江 pending until `answer` is called. Meanwhile 澳门 is tapped, which has no
  // children and would be submitted at once if the tap counted.
  vi.mocked(getRegions).mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(replyFor(1)))))
  await tap('option', '浙江', '澳门')
  expect(submitted()).toBeUndefined()
  await tap('tab', '浙江')
  // The reply comes after the user has gone back to the provinces, and must not replace them.
  answer()
  await flushPromises()
  expect(texts('[role=option]')).toEqual(['浙江', '澳门'])
})
