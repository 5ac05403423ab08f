import { openLocation, type MapTarget } from '@/platform/maps'
import { Tips } from '@/services/tips'

/** Shows a store or a return address on the map, or says that it has no position. */
export function showOnMap(place: MapTarget): void {
  if (!openLocation({ scale: 8, ...place })) void Tips('缺少经纬度信息无法查看地图！')
}
