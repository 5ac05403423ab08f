/*
 * Serves the signed-on user's own profile and the two ways to leave, logging out and closing the
 * account. The handlers change the stored user in place, so the next `userRecord` shows the edit.
 */
import type { cancelUser, editUserInfo, getUserInfo, logout, UserEdit } from '@/api/account/user'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { userRecord } from './record'
import { revokeTokens, userById } from './state'

export const userRoutes = [
  get<typeof getUserInfo>('user', (call) => userRecord(call.shop, call.uid)),

  post<typeof editUserInfo>('user/edit', (call) => {
    const user = userById(call.shop, call.uid)
    // Extra fields that were not sent keep their stored value, while an empty list clears them.
    const { avatar, nickname, extend_info = user.extend_info } = call.input<UserEdit>()
    if (!nickname) refuse('请输入昵称')
    Object.assign(user, { avatar, nickname, extend_info })
    call.msg = '修改成功'
  }),

  get<typeof logout>('logout', (call) => {
    // Ends this login only; the user's tokens on other devices stay valid.
    if (call.uid) call.shop.tokens.delete(call.token)
  }),

  get<typeof cancelUser>('cancel/user', (call) => {
    // The record stays, as orders and reviews point to it, but nothing signs on to it any more.
    const user = userById(call.shop, call.uid)
    Object.assign(user, { nickname: '已注销用户', phone: '', password: '', openIds: [], spread_uid: 0 })
    // The emptied fields only stop new sign-ons, so the tokens already issued must go too.
    revokeTokens(call.shop, user.uid)
    call.msg = '注销成功'
  }),
]
