import { computed, ref, shallowRef } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { getRegions, type Region } from '@/api/content/site'
import { toNumber } from '@/utils/values'

/** The regions under each parent id, kept for as long as the app runs. */
export const regionCache = new Map<number, Region[]>()

/** The `selectedIndex` while the next level is being chosen rather than a chosen one changed. */
export const NEXT_LEVEL = -1

/** Walks the region tree level by level, down to level `cityShow` + 1. */
export function useRegionWalk(cityShow: () => number) {
  const addressList = shallowRef<Region[]>([])
  const selectedArr = shallowRef<Region[]>([])
  const selectedIndex = ref(NEXT_LEVEL)
  const is_loading = ref(false)

  let latestLoad = 0
  /** The choice that the listed regions belong to. A failed load goes back to it. */
  let listedFor = { regions: selectedArr.value, index: NEXT_LEVEL }

  const leadsDeeper = (region: Region) =>
    Boolean(region.children) && Number(addressList.value[0]?.level) < cityShow() + 1

  const offersNextLevel = computed(() => {
    const last = selectedArr.value[selectedArr.value.length - 1]
    return !last || leadsDeeper(last)
  })

  /** Lists the regions under a parent. True when there turn out to be none. */
  async function load(parentId: number): Promise<boolean> {
    const pid = toNumber(parentId)
    const thisLoad = ++latestLoad
    let regions = regionCache.get(pid)
    if (!regions) {
      is_loading.value = true
      regions = await fetchLevel(pid)
      if (thisLoad !== latestLoad) return false
    }
    is_loading.value = false
    if (regions) {
      addressList.value = regions
      listedFor = { regions: selectedArr.value, index: selectedIndex.value }
    } else {
      selectedArr.value = listedFor.regions
      selectedIndex.value = listedFor.index
    }
    return regions?.length === 0
  }

  function select(regions: readonly Region[]) {
    selectedArr.value = [...regions]
    selectedIndex.value = NEXT_LEVEL
    listedFor = { regions: selectedArr.value, index: NEXT_LEVEL }
  }

  /** Drops an unfinished walk, and the reply that it may be waiting for. */
  function reset(regions: readonly Region[]) {
    latestLoad++
    is_loading.value = false
    addressList.value = []
    select(regions)
  }

  function openTab(index: number) {
    if (index === selectedIndex.value) return
    selectedIndex.value = index
    const chosen = selectedArr.value
    load((index === NEXT_LEVEL ? chosen[chosen.length - 1]?.id : chosen[index]?.pid) ?? 0)
  }

  /** Takes a listed region. True when that completes the choice. */
  async function choose(region: Region): Promise<boolean> {
    if (is_loading.value) return false
    const kept = selectedIndex.value === NEXT_LEVEL ? selectedArr.value.length : selectedIndex.value
    selectedArr.value = [...selectedArr.value.slice(0, toNumber(region.pid) ? kept : 0), region]
    selectedIndex.value = NEXT_LEVEL
    return !leadsDeeper(region) || load(region.id)
  }

  return {
    addressList,
    selectedArr,
    selectedIndex,
    is_loading,
    offersNextLevel,
    load,
    select,
    reset,
    openTab,
    choose,
  }
}

async function fetchLevel(pid: number): Promise<Region[] | undefined> {
  try {
    const regions = recordsOf((await getRegions(pid)).data)
    if (regions.length) regionCache.set(pid, regions)
    return regions
  } catch {
    return undefined
  }
}
