import { requirePermission } from './permissions'
import { isNative } from './shell'

export interface Position {
  latitude: number
  longitude: number
}

const OPTIONS = { timeout: 10_000, maximumAge: 60_000 }

const locateInBrowser = () =>
  new Promise<{ coords: Position }>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, OPTIONS),
  )

async function locateInShell() {
  await requirePermission('location')
  return (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(OPTIONS)
}

/** The device's position; in GCJ-02, as Chinese maps and the shop's stores have it, unless asked otherwise. */
export async function getLocation(type: 'gcj02' | 'wgs84' = 'gcj02'): Promise<Position> {
  const { coords } = await (isNative ? locateInShell() : locateInBrowser()).catch(() => {
    throw { msg: '定位失败，请检查定位权限' }
  })
  if (type === 'wgs84') return { latitude: coords.latitude, longitude: coords.longitude }

  const { default: gcoord } = await import('gcoord')
  const point: [number, number] = [coords.longitude, coords.latitude]
  const [longitude, latitude] = gcoord.transform(point, gcoord.WGS84, gcoord.GCJ02)
  return { latitude: Number(latitude.toFixed(6)), longitude: Number(longitude.toFixed(6)) }
}
