import type { ZoneSource } from '@/api/goods'

/** Under this storage key the goods list hands its zone over to the category page. */
export const HAND_OFF_KEY = 'qk_cate_zone'

export const asZone = (source: unknown): ZoneSource =>
  source === 'supplier' || source === 'platform' ? source : ''

const EMPTY_TITLES: Record<ZoneSource, string> = {
  '': '暂无商品，去看点别的吧～',
  supplier: '批发专区暂无供应商商品',
  platform: '零售专区暂无商品',
}

export const emptyListTitle = (zone: ZoneSource) => EMPTY_TITLES[zone]
