import type { ZoneSource } from '@/api/goods'
import { storage } from '@/platform/storage'

export const ZONES = {
  supplier: {
    title: '批发专区',
    subtitle: '只看供应商商品·按供应商拆单发货',
    emptyTitle: '批发专区暂无供应商商品',
  },
  platform: { title: '零售专区', subtitle: '只看总部商品', emptyTitle: '零售专区暂无商品' },
}

const HAND_OFF_KEY = 'qk_cate_zone'

/** The zone that the link asks for, else the one the goods list handed over. The hand-off serves one load only. */
export function takeZone(asked: string): ZoneSource {
  const zone = asked || storage.get(HAND_OFF_KEY)
  storage.remove(HAND_OFF_KEY)
  return zone === 'supplier' || zone === 'platform' ? zone : ''
}
