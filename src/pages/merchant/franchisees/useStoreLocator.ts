import { ref } from 'vue'
import { getCityList, getGeoAddress } from '@/api/account/address'
import { recordsOf } from '@/api/client/reply'
import type { Region } from '@/api/content/site'
import { useAction } from '@/composables/useAction'
import { useLatest } from '@/composables/useLatest'
import { chooseLocation, type Place } from '@/platform/maps'
import { Tips } from '@/services/tips'
import { regionNames, type StorePlace } from './storeForm'

interface Found {
  regions: Region[]
  detail?: string
}

const NOTHING: Found = { regions: [] }

/** What the chooser calls the user's own position. It is no street address. */
const HERE = '当前位置'

const regionsNamed = async (names: string[]) => recordsOf((await getCityList(names.join('/'))).data)

/** Asks for all the regions that the address names, then for ever fewer. */
async function byAddress(address: string): Promise<Found> {
  for (const names = regionNames(address); names.length; names.pop()) {
    const regions = await regionsNamed(names).catch(() => [])
    if (regions.length) return { regions }
  }
  return NOTHING
}

async function byGeocoder({ latitude, longitude }: Place): Promise<Found> {
  try {
    const { data } = await getGeoAddress({ lat: String(latitude), long: String(longitude) })
    const { province, city, district } = data.address_component ?? {}
    if (!province) return NOTHING
    const names = [province, city, district, data.address_reference?.town?.title]
    const regions = await regionsNamed(names.filter((name): name is string => Boolean(name)))
    return { regions, detail: data.formatted_addresses?.recommend }
  } catch {
    return NOTHING
  }
}

/** Sets a store's region and street address: from a point on the map, or by hand in the region picker. */
export function useStoreLocator(draft: () => { form: { detail: string }; place: StorePlace }) {
  const pickerOpen = ref(false)
  const refining = useLatest()

  function take(found: Found) {
    const { form, place } = draft()
    const last = found.regions[found.regions.length - 1]
    if (last) Object.assign(place, { addressInfo: found.regions, city_id: last.id || place.city_id })
    if (found.detail) form.detail = found.detail
  }

  function askForRegion(reason: string) {
    void Tips(reason)
    pickerOpen.value = true
  }

  /** Nothing covers the form meanwhile, so a street address that is typed or corrected stays. */
  function refine(point: Place) {
    const { form } = draft()
    const { detail } = form
    return refining.run(byGeocoder(point), (found) =>
      take(form.detail === detail ? found : { regions: found.regions }),
    )
  }

  async function lookUp(point: Place) {
    const { form, place } = draft()
    refining.cancel()
    Object.assign(place, { latitude: point.latitude, longitude: point.longitude })
    form.detail = (point.name !== HERE && point.name) || point.address || form.detail

    // Without a map service a point has no address, and only the geocoder can place it.
    const found = await (point.address ? byAddress(point.address) : byGeocoder(point))
    take(found)
    if (!found.regions.length) askForRegion('该地址未在地区库中，请手动选择门店地址')
    else if (point.address) void refine(point)
  }

  const settleOn = useAction(lookUp, { loading: '正在识别地址' })
  const locate = useAction(
    async () => {
      const point = await chooseLocation()
      if (point) await settleOn(point)
    },
    { onError: () => askForRegion('定位不可用，请手动选择门店地址') },
  )

  function pickByHand(regions: Region[]) {
    refining.cancel()
    Object.assign(draft().place, { addressInfo: regions, latitude: '', longitude: '' })
  }

  return { pickerOpen, locate, pickByHand }
}
