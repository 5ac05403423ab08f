/*
 * Works out what a product screen shows of its data: the pictures, and how long a purchase stays
 * valid.
 */
import type { ProductDetailInfo } from '@/api/goods'
import type { SelectedSku } from '@/features/sku/types'
import { listOf, parseJson, toNumber } from '@/utils/values'

/** Activity goods may carry their pictures in `images`, or have only the one. */
export function productPictures({ slider_image, images, image }: Partial<ProductDetailInfo>): string[] {
  // The order is the priority: `images`, parsed when it comes as JSON text, counts only while
  // `slider_image` gives an empty list.
  const lists = [
    listOf(slider_image),
    listOf(typeof images === 'string' ? parseJson<string[]>(images) : images),
  ]
  return lists.find((list) => list.length) ?? (image ? [image] : [])
}

export function validityText({ write_valid, write_days, section_time }: Partial<SelectedSku>): string {
  if (toNumber(write_valid) === 1) return '永久有效'
  return toNumber(write_valid) === 2 ? `购买后${toNumber(write_days)}天内有效` : (section_time ?? '')
}
