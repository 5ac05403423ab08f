/*
 * Shows a rich text and three videos that share one clip. A poster's position is also its scale,
 * so reordering the posters changes which picture goes with which scale.
 */
import type { DiyBlock } from '@/api/content/diy'
import { CLIP } from '../../../clip/routes'
import type { Shop } from '../../../core/shop'
import { richText } from '../brand'
import { block, choice, image } from '../settings'

export const contentGallery = (shop: Shop): DiyBlock[] => [
  richText('<h3>图文内容</h3><p>文字、图片和表格，都可以写在这里。</p>'),
  ...['fresh', 'fruit', 'seafood'].map((poster, scale) =>
    block('videos', {
      videoConfig: image(shop, CLIP),
      imgConfig: image(shop, `/uploads/banners/${poster}.png`),
      scaleConfig: choice(scale),
    }),
  ),
]
