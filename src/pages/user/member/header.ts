import type { UserInfo } from '@/api/account/user'
import { cssPicture, staticImage } from '@/utils/serverUrl'
import type { Asset } from './assets'

/** What each of the five headers is given. */
export interface HeaderProps {
  userInfo: Partial<UserInfo>
  /** Show the user's id in place of the phone. */
  perShowType: boolean
  property: Asset[]
}

/** The style that lays one of the server's pictures under an element. */
export const ground = (picture: string) => ({ backgroundImage: cssPicture(staticImage(picture)) })
