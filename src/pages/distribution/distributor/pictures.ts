import { cssPicture, staticImage } from '@/utils/serverUrl'

export const promoterPicture = (name: string) => staticImage(`promoter/promoter_${name}.png`)

/** A style that stretches one of the landing's pictures behind an element. */
export const groundOf = (name: string) => ({
  backgroundImage: cssPicture(promoterPicture(name)),
  backgroundSize: '100% 100%',
})
