import type { HeldCard } from '@/api/wallet/cardPack'
import { isKind } from '@/features/goods/productTypes'
import { cssPicture, staticImage } from '@/utils/serverUrl'
import { toNumber } from '@/utils/values'

type Card = Partial<HeldCard>

const STANDARD_COVER = 'card_cover_image'

export const isInUse = (card: Card) => toNumber(card.status) === 1
export const isExpired = (card: Card) => toNumber(card.status) === 2
export const usesLeft = (card: Card) => toNumber(card.write_surplus_times)

/** A card that can still be used does not even offer to be deleted. */
export const offersDelete = (card: Card) => isExpired(card) || usesLeft(card) <= 0

/** The background of a card. Service cards all share one picture. */
export function coverStyle(card: Card) {
  if (isKind(card, 'timesCard')) return { backgroundImage: cssPicture(staticImage(`${STANDARD_COVER}.png`)) }
  if (toNumber(card.card_cover) === 1) return { backgroundImage: cssPicture(card.card_cover_image) }
  return { backgroundColor: card.card_cover_color }
}

/** The merchant chose the picture, so white text may not stand out on it. */
export const hasOwnCover = (card: Card) =>
  isKind(card, 'cardItem') &&
  toNumber(card.card_cover) === 1 &&
  !card.card_cover_image?.includes(STANDARD_COVER)

export function validityLine(
  { write_valid, write_start, write_end }: Card,
  place: 'list' | 'detail',
): string {
  const end = write_end ?? ''
  const lines: Record<number, string> = {
    1: '有效期：永久有效',
    2: place === 'list' ? `有效期至：${end}` : `有效期至: ${end}`,
    3: `有效期：${write_start ?? ''}至${end}`,
  }
  return lines[toNumber(write_valid)] ?? ''
}
