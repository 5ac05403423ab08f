import { computed, onMounted, onScopeDispose, ref } from 'vue'
import { getGeoAddress } from '@/api/account/address'
import type { Id } from '@/api/client/types'
import { useLatest } from '@/composables/useLatest'
import { getLocation, type Position } from '@/platform/location'
import { chooseLocation as chooseOnMap } from '@/platform/maps'
import { JumpPath } from '@/services/links'
import { savePosition } from '@/services/position'
import { addressInfo as parseAddress } from '@/utils/addressInfo'
import { globalBus } from '@/utils/event_hub'
import { useHost } from './host'

declare module '@/utils/event_hub' {
  interface GlobalEvents {
    /** The store chooser's answer. */
    activeHome: [store: { id: Id }]
  }
}

const NO_PLACE = '选择地址'
const SHORT_PLACE_LENGTH = 8

type Region = { city?: string; district?: string } | null | undefined

/**
 * The workings of a header's selector, which chooses a store (`fixConfig` 0) or a place (1).
 * `addressInfos` names the place in full, `addressInfo` in short.
 */
export function useLocation(fixConfig: () => number) {
  const host = useHost()
  const naming = useLatest()
  const addressInfos = ref(NO_PLACE)
  const addressInfo = computed(() => addressInfos.value.slice(0, SHORT_PLACE_LENGTH))
  let picked = false

  function namePlace(region: Region) {
    addressInfos.value = `${region?.city ?? ''}${region?.district ?? ''}` || NO_PLACE
  }

  function getGeocoderCity({ latitude, longitude }: Position) {
    const lookup = getGeoAddress({ lat: latitude, long: longitude })
    naming.run(lookup, ({ data }) => namePlace(data?.address_component)).catch(() => {})
  }

  async function selfLocation() {
    const position = await getLocation().catch(() => undefined)
    if (!position) return
    savePosition(position)
    // A slow position must not undo the place that the shopper has picked meanwhile.
    if (picked) return
    getGeocoderCity(position)
    host.locationTap(position)
  }

  async function choosePlace() {
    const place = await chooseOnMap()
    if (!place) return console.debug('[location] 取消选择地址')
    picked = true
    naming.cancel()
    namePlace(parseAddress(place.address))
    host.locationTap({ latitude: place.latitude, longitude: place.longitude })
  }

  function chooseStore() {
    const storeId = encodeURIComponent(host.storeInfor.storeId)
    if (host.belongIndex)
      JumpPath(`/pages/store/list/index?type=1&isCollage=2&is_select=1&storeId=${storeId}`)
  }

  // Only the header mounted last hears the store chooser.
  const takeStore = ({ id }: { id: Id }) => host.storeTap(id)
  onMounted(() => {
    globalBus.$off('activeHome')
    globalBus.$on('activeHome', takeStore)
  })
  onScopeDispose(() => globalBus.$off('activeHome', takeStore))

  return {
    addressInfo,
    addressInfos,
    selfLocation,
    chooseLocation: () => (fixConfig() ? choosePlace() : chooseStore()),
  }
}
