import { recordOrNull } from '@/api/client/reply'
import type { SalonEvent, SalonSignup } from '@/api/marketing/salon'
import type { Tone } from '@/components/figures/tones'
import { toastFailure } from '@/services/tips'
import { parseJson, toNumber } from '@/utils/values'

export const NO_EVENTS_PICTURE = '/statics/images/noActivity.gif'

export const toastLoadFailure = (rejection: unknown) => toastFailure(rejection, '加载失败')

/** How the lists of events and of sign-ups are paged. */
export const salonPaging = <Row extends object>() => ({
  limit: 10,
  rows: ({ list }: { list: Row[] }) => list,
  onError: toastLoadFailure,
})

const STATE_TONES = new Map<string, Tone>([
  ['报名中', 'warning'],
  ['报名未开始', 'info'],
])

export const stateTone = ({ status_text }: SalonEvent): Tone => STATE_TONES.get(status_text) ?? 'neutral'

export const hasQuota = ({ quota }: SalonEvent) => toNumber(quota) > 0

export function ownSignup({ signup_info }: SalonEvent): SalonSignup | null {
  const signup = recordOrNull(signup_info)
  return signup && Object.keys(signup).length ? signup : null
}

/** The paths in `slider_image`; nothing when it is neither a list nor a list as JSON text. */
export function listedPictures({ slider_image }: Pick<SalonEvent, 'slider_image'>): string[] | undefined {
  const list = typeof slider_image === 'string' ? parseJson(slider_image) : slider_image
  return Array.isArray(list) ? list.filter((path) => path && typeof path === 'string') : undefined
}

/** The pictures of the details page: the gallery, else the cover. */
export function galleryOf(event: Pick<SalonEvent, 'slider_image' | 'image'>): string[] {
  const listed = listedPictures(event)
  return listed?.length ? listed : [event.image].filter(Boolean)
}
