import { computed, reactive, ref, shallowRef } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { getDiyPage, type DiyBlock, type DiyPage } from '@/api/content/diy'
import { useLatest } from '@/composables/useLatest'
import { useScrolledPast } from '@/composables/useScrolledPast'
import { withLoading } from '@/platform/feedback'
import { useWindowTitle } from '@/platform/windowTitle'
import { toastFailure } from '@/services/tips'
import { isOn, toNumber } from '@/utils/values'
import { HOME_BLOCKS, SPECIAL_BLOCKS } from '../blockNames'
import { FIRST_TABS, provideHost, type TabChoice, type TabHeader } from '../host'
import { byTimestamp, visibleBlocks } from '../ordering'
import { preloadBlocks } from '../registry'
import { backdropOf, PLAIN_BACKDROP } from './backdrop'
import { currentDesign, type DesignSlot } from './storedDesign'
import { useCategoryGoods } from './useCategoryGoods'
import { useEntryStore } from './useEntryStore'
import { useTopBlocks } from './useTopBlocks'

export interface ShopFrontOptions extends DesignSlot {
  special?: boolean
  /** The window's title until the design brings its own. */
  title?: string
  onApplied?: () => unknown
  /** The server has no such design. */
  onMissing?: () => unknown
  onFailure?: (rejection: unknown) => unknown
  onStoreLookedUp?: () => unknown
}

const CATEGORY_TAB = 1

/** What the home and special pages share: a stored design, its header tabs and the entry store. */
export function useShopFront({ special = false, ...options }: ShopFrontOptions) {
  const names = special ? SPECIAL_BLOCKS : HOME_BLOCKS
  const blocksOf = (design: DiyPage | null) => visibleBlocks(design, special ? 'number' : 'text')

  // Designs and micro pages fill the same list, so they outdate each other.
  const latest = useLatest()
  const { topBlocks, take: takeTopBlock, ...pinning } = useTopBlocks(special)
  const { resolve: resolveStore, ...entryStore } = useEntryStore(options.onStoreLookedUp)
  const category = useCategoryGoods()
  const blocks = shallowRef<DiyBlock[]>([])
  const backdrop = ref(PLAIN_BACKDROP)
  const title = ref(options.title)
  const visible = ref(true)
  const applied = ref(false)
  const tabClick = shallowRef(FIRST_TABS)
  const lastHeader = ref<TabHeader>()

  /** Waits for the blocks' code too, so that the page appears in one piece. */
  async function readyToDraw(fetching: Promise<DiyPage | null>) {
    const design = await fetching
    await preloadBlocks()
    return design
  }

  function apply(design: DiyPage) {
    const list = blocksOf(design)
    list.forEach(takeTopBlock)
    blocks.value = byTimestamp(list)
    backdrop.value = backdropOf(design, backdrop.value)
    visible.value = isOn(design.is_show ?? true)
    title.value = design.title
    tabClick.value = FIRST_TABS
    lastHeader.value = undefined
    applied.value = true
    category.close()
    options.onApplied?.()
    void resolveStore()
  }

  async function load() {
    const fetching = readyToDraw(currentDesign(options))
    void preloadBlocks()
    await latest
      .run(fetching, (design) => (design ? apply(design) : options.onMissing?.()))
      .catch((rejection) => options.onFailure?.(rejection))
  }

  function showMicroPage(id: Id) {
    category.close()
    const fetching = readyToDraw(getDiyPage(id).then(({ data }) => recordOrNull(data)))
    return withLoading(
      '加载中...',
      latest.run(fetching, (design) => (blocks.value = blocksOf(design))),
    )
  }

  function bindSortId(tab: TabChoice, header: TabHeader, index: number) {
    tabClick.value = { ...tabClick.value, [header]: index }
    lastHeader.value = header
    blocks.value = []
    latest.cancel()
    const showing =
      toNumber(tab.type) === CATEGORY_TAB ? category.open(tab.classPage) : showMicroPage(tab.microPage)
    showing.catch(toastFailure)
  }

  provideHost({
    special,
    isScrolled: useScrolledPast(10),
    tabClick,
    lastHeader,
    bindSortId,
    ...pinning,
    ...entryStore,
  })
  useWindowTitle(() => title.value)
  void load()

  return reactive({
    names,
    topBlocks,
    blocks,
    category,
    visible,
    applied,
    loading: computed(() => latest.pending),
    background: computed(() => `${backdrop.value.picture} ${backdrop.value.color}`),
    load,
  })
}

export type ShopFront = ReturnType<typeof useShopFront>
