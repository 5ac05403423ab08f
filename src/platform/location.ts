import { requirePermission } from './permissions'
import { shell } from './shell'

export interface Position {
  latitude: number
  longitude: number
}

const OPTIONS = { timeout: 10_000, maximumAge: 60_000 }

const locateInBrowser = () =>
  new Promise<{ coords: Position }>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, OPTIONS),
  )

/** The plugin would need Google Play services, which most phones in China lack. The web view does not. */
async function locateOnAndroid() {
  await requirePermission('location')
  return locateInBrowser()
}

async function locateOnIos() {
  const { Geolocation } = await import('@capacitor/geolocation')
  // Asked first, so that the time spent on the system's question does not count.
  await Geolocation.requestPermissions()
  return new Promise<{ coords: Position }>((resolve, reject) => {
    // The plugin ignores its `timeout` here.
    setTimeout(reject, OPTIONS.timeout)
    Geolocation.getCurrentPosition(OPTIONS).then(resolve, reject)
  })
}

const locate = { web: locateInBrowser, android: locateOnAndroid, ios: locateOnIos }[shell]

/** The device's position; in GCJ-02, as Chinese maps and the shop's stores have it, unless asked otherwise. */
export async function getLocation(type: 'gcj02' | 'wgs84' = 'gcj02'): Promise<Position> {
  const { coords } = await locate().catch(() => {
    throw { msg: '定位失败，请检查定位权限' }
  })
  if (type === 'wgs84') return { latitude: coords.latitude, longitude: coords.longitude }

  const { default: gcoord } = await import('gcoord')
  const point: [number, number] = [coords.longitude, coords.latitude]
  const [longitude, latitude] = gcoord.transform(point, gcoord.WGS84, gcoord.GCJ02)
  return { latitude: Number(latitude.toFixed(6)), longitude: Number(longitude.toFixed(6)) }
}
