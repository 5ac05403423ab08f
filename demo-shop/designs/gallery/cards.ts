/*
 * Yields no blocks: each call returns a new empty array.
 */
import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../../core/shop'

export const cardGallery: (shop: Shop) => DiyBlock[] = () => []
