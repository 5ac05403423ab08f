import { expect, it, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { currentCategories } from './categoryCache'

const server = vi.hoisted(() => ({ getCategoryList: vi.fn(), getCategoryVersion: vi.fn() }))
vi.mock('@/api/goods/category', () => server)

it('serves the stored tree from the third start, and never as current after a failed load', async () => {
  server.getCategoryList.mockResolvedValue({ data: [{ id: 1 }] })
  server.getCategoryVersion.mockResolvedValue({ data: { version: 7 } })
  for (const [loads, version] of [
    [1, undefined],
    [2, 7],
    [2, 7],
  ] as const) {
    expect(await currentCategories()).toEqual([{ id: 1 }])
    expect(server.getCategoryList).toHaveBeenCalledTimes(loads)
    expect(storage.get('categoryVersion')).toBe(version)
  }
  expect(storage.get('category')).toBe('[{"id":1}]')

  server.getCategoryVersion.mockResolvedValue({ data: { version: '7' } })
  server.getCategoryList.mockResolvedValue({ data: [{ id: 2 }] }).mockRejectedValueOnce('服务繁忙')
  await expect(currentCategories()).rejects.toBe('服务繁忙')
  expect(await currentCategories()).toEqual([{ id: 2 }])
})
