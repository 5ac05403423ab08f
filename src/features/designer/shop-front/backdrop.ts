import type { DiyPage } from '@/api/content/diy'
import { cssPicture } from '@/utils/serverUrl'
import { isOn, toNumber } from '@/utils/values'

/** The two layers of a page's background, each as a part of the `background` shorthand. */
interface Backdrop {
  color: string
  picture: string
}

export const PLAIN_BACKDROP: Backdrop = { color: 'var(--page)', picture: '' }

const DRAWN_ONCE = '100% auto no-repeat'
const FILLS: Record<number, string> = { 1: '100% auto repeat-y', 2: '100% 100% no-repeat' }

/** A layer that the design switches off stays as an earlier design left it. */
export function backdropOf(design: DiyPage, earlier: Backdrop): Backdrop {
  const { color, picture } = earlier
  const address = cssPicture(design.bg_pic)
  const designed = address ? `${address} top / ${FILLS[toNumber(design.bg_tab_val)] ?? DRAWN_ONCE}` : ''
  return {
    color: isOn(design.is_bg_color) ? design.color_picker || PLAIN_BACKDROP.color : color,
    picture: isOn(design.is_bg_pic) ? designed : picture,
  }
}
