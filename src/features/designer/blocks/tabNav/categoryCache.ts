import { getCategoryList, getCategoryVersion, type CategoryNode } from '@/api/goods/category'
import { storage } from '@/platform/storage'
import { listOf, parseJson } from '@/utils/values'

async function loadTree(): Promise<CategoryNode[]> {
  const tree = listOf((await getCategoryList()).data)
  storage.set('category', JSON.stringify(tree))
  return tree
}

/** The category tree: the stored one, for as long as the server's version is the stored version. */
export async function currentCategories(): Promise<CategoryNode[]> {
  const stored = parseJson<CategoryNode[]>(storage.get('category'))
  if (!Array.isArray(stored)) return loadTree()

  const version = (await getCategoryVersion()).data?.version
  if (version === storage.get('categoryVersion')) return stored
  const tree = await loadTree()
  // Only now, or the old tree would pass as current after a failed load.
  storage.set('categoryVersion', version)
  return tree
}
