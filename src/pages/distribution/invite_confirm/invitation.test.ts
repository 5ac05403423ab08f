import { expect, it } from 'vitest'
import type { InviteInfo } from '@/api/partners/invitation'
import { confirmText, maskUid, readInvitation } from './invitation'

const info = { uid: 3 }

it.each([
  [{ info, is_self: 1, already_mine: 1 }, '这是你自己的邀请码', false],
  [{ info, already_mine: '1' }, '已确认绑定', false],
  [{ info: [] }, '邀请人不存在', false],
  [{ info: { uid: '' } }, '邀请人不存在', false],
  [{ info, bound: 1, is_self: '0', already_mine: '0' }, '确认', true],
])('the invitation %j offers %s', (reply, text, canConfirm) => {
  const invitation = readInvitation(reply as InviteInfo)
  expect([confirmText(invitation, true), invitation.canConfirm]).toEqual([text, canConfirm])
})

it('masks a uid down to its last two digits', () =>
  expect([7, 12, 123, '12345'].map((uid) => maskUid(uid))).toEqual(['7', '12', '*23', '***45']))
