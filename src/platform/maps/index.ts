import { handToSystem } from '../outside'
import { showOverlay } from '../overlay'
import { withQuery } from '../query'
import { shell } from '../shell'
import type { Place } from './amap'

export type { Place }

/** A GCJ-02 position, as the server sends it. */
export interface MapTarget {
  latitude: number | string | null | undefined
  longitude: number | string | null | undefined
  name?: string
  address?: string
  /** The zoom level, where the map accepts one. */
  scale?: number
}

/** Shows a place in the device's map. False, and nothing happens, when it has no position. */
export function openLocation({ name = '', address = '', scale = 16, ...target }: MapTarget): boolean {
  const [latitude, longitude] = [Number(target.latitude), Number(target.longitude)]
  if (!latitude || !longitude) return false

  const point = `${latitude},${longitude}`
  const label = `${name} ${address}`.trim()
  const links = {
    android: withQuery(`geo:${point}`, { z: scale, q: `${point}(${label})` }),
    ios: withQuery('https://maps.apple.com/', { ll: point, z: scale, q: label }),
    web: withQuery('https://uri.amap.com/marker', { position: `${longitude},${latitude}`, name: label }),
  }
  handToSystem(links[shell])
  return true
}

/** Lets the user choose a place, in GCJ-02. Resolves with nothing when they cancel. */
export const chooseLocation = () => showOverlay<Place>(() => import('./PlaceChooser.vue'))
