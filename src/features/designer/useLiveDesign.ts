import { reactive, ref, shallowRef } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { Id, Numeric } from '@/api/client/types'
import { getDiyPage, getDiyVersion, type DiyBlock } from '@/api/content/diy'
import { useLatest } from '@/composables/useLatest'
import { onPageReturn, onPullDown } from '@/platform/navigation'
import { byTimestamp, visibleBlocks } from './ordering'
import { preloadBlocks } from './registry'

/**
 * A design that is held in memory only. It is fetched at once, on a pull-down, and when the page
 * returns to find a new version. A failure keeps the blocks and says nothing.
 */
export function useLiveDesign(pageId: Id | Promise<Id>) {
  const latest = useLatest()
  const blocks = shallowRef<DiyBlock[]>([])
  /** True until the first reply or failure. */
  const loading = ref(true)
  let version: Numeric = ''

  async function fetchDesign() {
    const design = recordOrNull((await getDiyPage(await pageId)).data)
    const list = byTimestamp(visibleBlocks(design, 'map'))
    await preloadBlocks()
    return { list, version: design?.version ?? '' }
  }

  async function load() {
    await latest
      .run(fetchDesign(), (fresh) => {
        blocks.value = fresh.list
        version = fresh.version
      })
      .catch(() => {})
    if (!latest.pending) loading.value = false
  }

  async function checkVersion() {
    if (!version) return
    const reply = await getDiyVersion(await pageId).catch(() => undefined)
    if (reply?.data?.version && reply.data.version !== version) await load()
  }

  void load()
  onPullDown(load)
  onPageReturn(checkVersion)
  return reactive({ blocks, loading })
}
