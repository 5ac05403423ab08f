/*
 * Gives an empty list of blocks, whichever shop is passed.
 */
import type { DiyBlock } from '@/api/diy'
import type { Shop } from '../../core/shop'

export const activityGallery: (shop: Shop) => DiyBlock[] = () => []
