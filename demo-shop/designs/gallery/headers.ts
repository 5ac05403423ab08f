/*
 * Returns an empty block list without reading the shop's state.
 */
import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../../core/shop'

export const headerGallery: (shop: Shop) => DiyBlock[] = () => []
