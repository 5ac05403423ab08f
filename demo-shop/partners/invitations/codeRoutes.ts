/*
 * Takes an invitation from code to binding: a user gets a code and a link, an entered code leads
 * to the inviter, the inviter's details are shown, and confirming binds the caller. Until then
 * nothing is stored. Whether a binding is allowed is decided by bind in the invitation state, not
 * by these handlers.
 */
import type { getMyInviteCode } from '@/api/partners/distribution'
import type * as api from '@/api/partners/invitation'
import { userById } from '../../account/users/state'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { bind, findUser, inviteesOf } from './state'

/**
 * uidIn searches links for this spread_uid parameter, so the two must be renamed together.
 */
const invitePath = (uid: number) => `/pages/distribution/invite_confirm/index?spread_uid=${uid}`

/** The uid in an invite code, in a link or by itself. */
const uidIn = (entry: string) => Number(/(?:^(?:HL)?|[?&](?:spread_uid|spid)=)(\d+)(?:$|&)/i.exec(entry)?.[1])

export const inviteCodeRoutes = [
  get<typeof getMyInviteCode>('invite/my_code', ({ shop, uid }) => {
    // The code pads the uid to four digits, so 7 becomes HL0007, while longer uids stay whole.
    const { avatar, nickname, spread_uid, can_spread } = userById(shop, uid)
    return {
      ...{ avatar, nickname },
      can_invite: can_spread,
      code: `HL${String(uid).padStart(4, '0')}`,
      invite_path: invitePath(uid),
      invite_url: shop.url(invitePath(uid)),
      spread_uid: uid,
      invitee_count: inviteesOf(shop, uid).length,
      has_inviter: spread_uid > 0,
      attention: '好友确认邀请后即成为你的成员，TA 在商城下单，你可获得推广佣金。',
    }
  }),

  post<typeof api.parseInviteCode>('invite/parse', (call) => {
    // HL0007, 7 and a link with spread_uid=7 all lead to uid 7. Other text becomes NaN, which
    // equals no uid, so it ends in the same refusal as an unknown user.
    const { uid } = findUser(call.shop, uidIn(call.text('code'))) ?? refuse('邀请码无效')
    return { invite_path: invitePath(uid), spread_uid: uid }
  }),

  get<typeof api.getInviteInfo>('invite/info/:inviter', (call) => {
    const inviter = findUser(call.shop, call.number('inviter'))
    if (!inviter) return { info: [] }
    const { uid, avatar, nickname, phone } = inviter
    // A visitor who is not found counts as having no inviter. When the page is about inviter 5, an
    // upper of 3 sets bound and an upper of 5 sets already_mine; visitors who open their own
    // invitation get is_self and never bound.
    const upper = findUser(call.shop, call.visitor)?.spread_uid ?? 0
    return {
      info: { uid, avatar, nickname, phone: phone.replace(/^(\d{3})\d{4}/, '$1****') },
      attention: '确认后，将由 TA 为你提供选品与售后服务',
      bound: Number(upper > 0 && upper !== uid && call.visitor !== uid),
      already_mine: Number(upper === uid),
      is_self: Number(call.visitor === uid),
    }
  }),

  post<typeof api.confirmInvite>('invite/confirm', (call) => {
    const inviter = findUser(call.shop, call.number('spread_uid')) ?? refuse('邀请人不存在')
    // bind replaces an earlier inviter, but refuses the user's own invitation and that of anybody
    // below the user.
    bind(call.shop, userById(call.shop, call.uid), inviter)
    return { msg: `已加入${inviter.nickname}的团队` }
  }),

  // An invitation leaves no trace until it is confirmed.
  post<typeof api.cancelInvite>('invite/cancel', () => null),
]
