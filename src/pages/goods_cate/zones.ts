import type { ZoneSource } from '@/api/goods'
import { asZone, HAND_OFF_KEY } from '@/features/goods/zones'
import { storage } from '@/platform/storage'

export const ZONES = {
  supplier: { title: '批发专区', subtitle: '只看供应商商品·按供应商拆单发货' },
  platform: { title: '零售专区', subtitle: '只看总部商品' },
}

/** The zone that the link asks for, else the one the goods list handed over. The hand-off serves one load only. */
export function takeZone(asked: string): ZoneSource {
  const zone = asked || storage.get(HAND_OFF_KEY)
  storage.remove(HAND_OFF_KEY)
  return asZone(zone)
}
