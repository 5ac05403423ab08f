import type { Position } from '../location'
import { sendHttp } from '../network'
import { withQuery } from '../query'

export interface Place extends Position {
  name: string
  /** From the province down, as far as it is known. */
  address: string
}

/** AMap writes an empty text as `[]`. */
type Text = string | []
type Poi = Partial<Record<'name' | 'location' | 'address' | 'pname' | 'cityname' | 'adname', Text>>

const key = import.meta.env.VITE_AMAP_KEY
export const hasMapKey = Boolean(key)

const serviceUrl = (path: string, query: object) =>
  withQuery(`https://restapi.amap.com/v3/${path}`, { key, ...query })
const pointOf = ({ longitude, latitude }: Position) => `${longitude},${latitude}`

function placeOf({ name, location, pname, cityname, adname, address }: Poi): Place {
  const [longitude = NaN, latitude = NaN] = String(location).split(',').map(Number)
  const parts = [pname === cityname ? '' : pname, cityname, adname, address]
  return { name: String(name ?? ''), address: parts.join(''), latitude, longitude }
}

/** The places that match a keyword; without one, the places around a position. */
export async function findPlaces(keywords: string, near?: Position): Promise<Place[]> {
  const location = near && pointOf(near)
  const url = serviceUrl(keywords ? 'place/text' : 'place/around', { keywords, location, extensions: 'all' })
  const reply: { status: string; pois?: Poi[] } = JSON.parse(
    await sendHttp({ url, method: 'GET', headers: {} }),
  )
  if (reply.status !== '1') throw new Error('The map service refused the search')
  return (reply.pois ?? []).map(placeOf).filter((place) => place.latitude && place.longitude)
}

export const mapPicture = (position: Position): string =>
  serviceUrl('staticmap', { zoom: 15, size: '750*400', markers: `mid,,:${pointOf(position)}` })
