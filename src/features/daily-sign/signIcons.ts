/*
 * Names the sign-in pictures: two go through `staticImage`, one is a plain path.
 */
import { staticImage } from '@/utils/serverUrl'

export const POINTS_ICON = staticImage('home/sign-icon-01.png')
export const EXPERIENCE_ICON = staticImage('home/sign-icon-02.png')
export const SIGNED_MARK = '/pages/mine/static/signed.png'
